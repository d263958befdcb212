/*
 * Turns integration and group records into the answers the calls send, adding balances,
 * transaction counts and sync state. The constructor indexes positions and entries by place once,
 * and the views then gather the places they need from those two maps. A place is an integration or
 * one of its wallets, and an integration's figures cover both. An instance keeps the figures it
 * was built from, so a new one is needed to see later changes.
 */
import type {
  Integration,
  IntegrationChild,
  IntegrationDetail,
  IntegrationGroup,
} from '../../src/data/integrations/integrations.wire';
import { toAsset } from '../ledger/assets';
import { isoTime } from '../ledger/days';
import { groupBy } from '../ledger/grouping';
import type { IntegrationGroupRecord, IntegrationRecord } from '../ledger/integration-store';
import type { Portfolio } from '../ledger/portfolio';
import type { Position } from '../ledger/positions';
import { sumUp } from '../ledger/positions';
import type { LedgerEntry } from '../ledger/records';
import { cents, sumCents } from '../ledger/rounding';
import { explorerLinks, groupPicture, integrationPicture, placeOf } from './integration-places';

const ETHEREUM_BLOCK_MS = 12_000;
/** What exchanges call the wallet that stands under the integration's own id. */
export const MAIN_WALLET = 'Spot';

/**
 * Asks only for the type, so createIntegration can use it before there is a record.
 */
export function isSynced({ type }: Pick<IntegrationRecord, 'type'>): boolean {
  return type === 'exchange' || type === 'blockchain';
}

/** Integrations as answers hold them, with the figures of the portfolio. */
export class IntegrationViews {
  private readonly positions: Map<number, Position[]>;
  /** The transactions of each place, spam left out, the oldest first. */
  private readonly entries = new Map<number, LedgerEntry[]>();

  constructor(
    private readonly portfolio: Portfolio,
    private readonly origin: string,
  ) {
    const { figures } = portfolio;
    this.positions = groupBy(figures.positions, position => position.widgetId);
    for (const entry of figures.entries.filter(each => !figures.isSpam(each))) {
      // The Set keeps an entry with several records in one place from being listed there twice.
      for (const widgetId of new Set(entry.records.map(record => record.widgetId))) {
        // Entries are appended in the order the figures give them, which is what keeps each list
        // oldest first and lets at(-1) be the latest.
        this.entries.set(widgetId, [...(this.entries.get(widgetId) ?? []), entry]);
      }
    }
  }

  integration(record: IntegrationRecord): Integration {
    const { portfolio } = this;
    const wallets = portfolio.integrations.walletsOf(record.id);
    const places = [record, ...wallets].map(each => each.id);
    const positions = this.positionsOf(places);
    const { value, syncedValue } = sumUp(positions);
    // Amounts are compared position by position, so opposite errors don't cancel. One asset worth
    // 50 too much and another worth 50 too little give a valueDifference of 0 but two mismatches.
    const mismatches = positions.filter(position => position.amount !== position.syncedAmount);
    const entries = this.entriesOf(places);
    const latest = entries.at(-1)?.time;
    const crawledAt = record.lastSyncedAt === undefined ? null : isoTime(record.lastSyncedAt);
    // The height is worked out from the time of the last sync, not read from a chain: 120,000 ms
    // gives 10. Integrations without a chain or a sync get null.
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
      ...(wallets.length > 0 && { children: this.childrenOf(record, wallets) }),
    };
  }

  /**
   * The integration's view plus its access data. Credentials leave only in masked form, and the
   * sign-in link is sent only when the access has an end.
   */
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
    const { integrations } = this.portfolio;
    // Transactions are gathered anew over all places instead of adding up the widgets' counts,
    // which would count shared entries twice. Values can be added, as each position belongs to one
    // place.
    const places = members.flatMap(({ id }) => [id, ...integrations.walletsOf(id).map(each => each.id)]);
    const entries = this.entriesOf(places);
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
      assets: this.assetsOf(this.positionsOf(places)),
      widgets,
    };
  }

  private childrenOf(main: IntegrationRecord, wallets: IntegrationRecord[]): IntegrationChild[] {
    // The default fills in for a place without a product, which gives the main integration its
    // wallet name.
    return [main, ...wallets].map(({ id, name, product = MAIN_WALLET }) => ({ id, name, product }));
  }

  private positionsOf(places: number[]): Position[] {
    return places.flatMap(id => this.positions.get(id) ?? []);
  }

  private entriesOf(places: number[]): LedgerEntry[] {
    const entries = places.flatMap(id => this.entries.get(id) ?? []);
    // A transaction between two places is in both lists as the same object, so a Set removes the
    // repeat. Joined lists are no longer in order and have to be sorted; a single list already is.
    return places.length > 1 ? [...new Set(entries)].sort((a, b) => a.time - b.time) : entries;
  }

  /** The most valuable first. */
  private assetsOf(positions: Position[]) {
    // Copied first, because sort works in place and would reorder the caller's positions.
    const assets = [...positions]
      .sort((a, b) => b.syncedValue - a.syncedValue)
      .map(position => position.asset);
    // A Set keeps the first occurrence, so an asset ranks by its largest single position and not
    // by its total: two positions of 60 stand behind one of 100.
    return [...new Set(assets)].map(asset => toAsset(asset, this.origin));
  }
}

/**
 * Keeps the first three characters and adds twelve stars whatever the length: "abcdefgh" becomes
 * "abc************". An empty or missing credential gives null, which shows that none is stored.
 */
function masked(credential: string | null | undefined): string | null {
  return credential ? `${credential.slice(0, 3)}${'*'.repeat(12)}` : null;
}
