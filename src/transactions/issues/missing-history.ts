import type { LedgerItem } from '@core/records/ledger-item';
import type { TransactionDepot, TransactionIssue } from '@core/records/transaction';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { LedgerFlow } from '@core/vocabulary/transactions';
import type { TransactionListView } from '@data/store/global-store';
import type { TransactionCreateRequest } from '@data/transactions/form/transaction-requests';
import type { AssetValueLeg, AssetValueTransaction } from '../values/asset-value-transaction';
import type { IssueLeg } from './issue-leg';
import { findIssueLegs } from './issue-leg';

const SECOND_MS = 1000;

/** The leg that lacks history: what it moved, where and when. */
export interface MissingHistoryLeg {
  asset: AssetValueLeg;
  depot: TransactionDepot;
  timestamp: Date;
}

export interface MissingHistoryEntry {
  missingAmount: number;
  /** Without it nobody knows what to balance, and where. */
  leg: MissingHistoryLeg | null;
}

/** Whether only the ledger of the transaction tells which of its sides lacks what it paid. */
export const needsLedger = (
  transaction: AssetValueTransaction,
  { target, missingHistory = [] }: TransactionIssue,
): boolean => missingHistory.some(({ assetId }) => findIssueLegs(transaction, target, assetId).length > 1);

export function toMissingHistoryEntries(
  transaction: AssetValueTransaction,
  { target, missingHistory = [] }: TransactionIssue,
  ledger: readonly LedgerItem[] = [],
): MissingHistoryEntry[] {
  const found = new Set<AssetValueLeg>();
  return missingHistory.map(({ assetId, missingAmount }) => {
    const legs = findIssueLegs(transaction, target, assetId);
    const left = legs.filter(({ leg }) => !found.has(leg));
    const own = legs.length > 1 ? findShortLeg(left, missingAmount, ledger) : legs[0];
    // An asset that the server did not describe has no ticker: its id stands for nothing.
    if (!own?.leg.asset.ticker) return { missingAmount, leg: null };
    const { leg: asset, side } = own;
    found.add(asset);
    return { missingAmount, leg: { asset, depot: side.depot, timestamp: side.timestamp } };
  });
}

/** Of the fees that their integrations lacked, the one whose shortfall is nearest to the amount. */
function findShortLeg(
  legs: readonly IssueLeg[],
  missingAmount: number,
  ledger: readonly LedgerItem[],
): IssueLeg | undefined {
  const getDistance = (each: IssueLeg) => Math.abs(getShortfall(each, ledger) - missingAmount);
  return legs
    .filter(each => getShortfall(each, ledger) > 0)
    .sort((a, b) => getDistance(a) - getDistance(b))[0];
}

/** The balance can have been below zero before: a fee lacks no more than it took. */
const getShortfall = ({ leg, side }: IssueLeg, ledger: readonly LedgerItem[]): number =>
  Math.max(
    0,
    ...ledger
      .filter(
        ({ flow, asset, integration }) =>
          flow === LedgerFlow.FEE &&
          asset.assetId === leg.asset.assetId &&
          integration.widgetId === side.depot.widgetId,
      )
      .map(({ diff, balance }) => Math.min(-diff, -balance)),
  );

/** Brings in what is missing, right before it is needed. */
export const toBalancingTransaction = (
  { asset, depot, timestamp }: MissingHistoryLeg,
  missingAmount: number,
): TransactionCreateRequest => ({
  single: {
    widgetId: String(depot.widgetId),
    inAmount: missingAmount,
    inAssetId: asset.asset.assetId,
    type: TransactionTypeEnum.AutoBalancingIn,
    timestamp: new Date(timestamp.getTime() - SECOND_MS).toISOString(),
  },
});

/** The ledger of the asset in that integration, where its balance falls below zero. */
export const toLedgerView = ({ asset: { asset }, depot }: MissingHistoryLeg): TransactionListView => ({
  filter: {
    asset: [asset.basketId ? `basket_${asset.basketId}` : `asset_${asset.assetId}`],
    assetType: [asset.type],
    issue: [IssueType.MissingHistory],
    integration: [String(depot.widgetId)],
  },
  isLedgerMode: true,
});
