import type {
  Integration,
  IntegrationDetail,
  IntegrationGroup,
} from '../../src/data/integrations/integrations.wire';
import { toAsset } from '../ledger/assets';
import { isoTime } from '../ledger/days';
import type { IntegrationGroupRecord, IntegrationRecord } from '../ledger/integration-store';
import type { Portfolio } from '../ledger/portfolio';
import type { Position } from '../ledger/positions';
import { sumUp } from '../ledger/positions';
import { cents, sumCents } from '../ledger/rounding';
import { explorerLinks, groupPicture, integrationPicture, placeOf } from './integration-places';

const ETHEREUM_BLOCK_MS = 12_000;

export function isSynced({ type }: Pick<IntegrationRecord, 'type'>): boolean {
  return type === 'exchange' || type === 'blockchain';
}

/** Integrations as answers hold them, with the figures of the portfolio. */
export class IntegrationViews {
  constructor(
    private readonly portfolio: Portfolio,
    private readonly origin: string,
  ) {}

  integration(record: IntegrationRecord): Integration {
    const { portfolio } = this;
    const positions = this.positionsOf(record.id);
    const { value, syncedValue } = sumUp(positions);
    const mismatches = positions.filter(position => position.amount !== position.syncedAmount);
    const entries = this.entriesOf(record.id);
    const latest = entries.at(-1)?.time;
    const crawledAt = record.lastSyncedAt === undefined ? null : isoTime(record.lastSyncedAt);
    const block =
      record.blockchainId && record.lastSyncedAt && Math.floor(record.lastSyncedAt / ETHEREUM_BLOCK_MS);
    return {
      id: record.id,
      name: record.name,
      image: integrationPicture(record, this.origin),
      createdAt: isoTime(record.createdAt),
      type: record.type,
      exchangeId: record.exchangeId ?? null,
      blockchainId: record.blockchainId ?? null,
      error: record.error ?? null,
      transactionCount: entries.length,
      valueSynced: syncedValue,
      valueDifference: cents(syncedValue - value),
      mismatchedBalancesCount: mismatches.length,
      isSyncing: portfolio.isSyncing(record.id),
      canSync: isSynced(record),
      syncDisabled: record.syncDisabled,
      isUnderMaintenance: false,
      hasMismatch: mismatches.length > 0,
      isFavorite: record.isFavorite,
      isDeactivated: record.isDeactivated,
      importFromDate: record.importFromDate === undefined ? null : isoTime(record.importFromDate),
      latestTransactionTimestamp: latest === undefined ? null : isoTime(latest),
      lastImportAt: record.lastImportAt === undefined ? null : isoTime(record.lastImportAt),
      balancesLastCrawledAt: crawledAt,
      transactionsLastCrawledAt: crawledAt,
      lastBalanceBlockHeight: block ?? null,
      lastTransactionBlockHeight: block ?? null,
      explorerLinkWallet: explorerLinks(record).explorerLinkWallet ?? null,
      helpcenterId: placeOf(record)?.helpcenterId ?? null,
      assets: this.assetsOf(positions),
    };
  }

  detail(record: IntegrationRecord, reauthLink: string): IntegrationDetail {
    const { key, secret, customerId, passphrase } = record.credentials ?? {};
    return {
      ...this.integration(record),
      exchangeApiKey: masked(key),
      exchangeApiSecret: masked(secret),
      exchangeApiCustom: masked(customerId),
      exchangeApiPassphrase: masked(passphrase),
      walletAddress: record.address ?? null,
      ssoInfo: record.accessEndsAt ? { authExpiryDate: isoTime(record.accessEndsAt), reauthLink } : null,
    };
  }

  group(group: IntegrationGroupRecord, members: IntegrationRecord[]): IntegrationGroup {
    const widgets = members.map(member => this.integration(member));
    const memberIds = members.map(member => member.id);
    const entries = this.portfolio.figures.entries.filter(
      entry =>
        !this.portfolio.figures.isSpam(entry) &&
        entry.records.some(record => memberIds.includes(record.widgetId)),
    );
    const latest = entries.at(-1)?.time;
    return {
      id: group.id,
      name: group.name,
      type: group.type,
      groupTypeId: group.groupTypeId ?? null,
      image: groupPicture(group, this.origin),
      // A transfer between two members is one transaction.
      transactionCount: entries.length,
      valueSynced: sumCents(widgets, widget => widget.valueSynced ?? 0),
      latestTransactionTimestamp: latest === undefined ? null : isoTime(latest),
      hasMismatch: widgets.some(widget => widget.hasMismatch),
      isFavorite: group.isFavorite,
      assets: this.assetsOf(memberIds.flatMap(id => this.positionsOf(id))),
      widgets,
    };
  }

  private positionsOf(widgetId: number): Position[] {
    return this.portfolio.figures.positions.filter(position => position.widgetId === widgetId);
  }

  private entriesOf(widgetId: number) {
    const { figures } = this.portfolio;
    return figures.entries.filter(
      entry => !figures.isSpam(entry) && entry.records.some(record => record.widgetId === widgetId),
    );
  }

  /** The most valuable first. */
  private assetsOf(positions: Position[]) {
    const assets = [...positions]
      .sort((a, b) => b.syncedValue - a.syncedValue)
      .map(position => position.asset);
    return [...new Set(assets)].map(asset => toAsset(asset, this.origin));
  }
}

function masked(credential: string | null | undefined): string | null {
  return credential ? `${credential.slice(0, 3)}${'*'.repeat(12)}` : null;
}
