import type { TransactionDepot, TransactionIssue } from '@core/records/transaction';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { TransactionListView } from '@data/store/global-store';
import type { TransactionCreateRequest } from '@data/transactions/form/transaction-requests';
import type { AssetValueLeg, AssetValueTransaction } from '../values/asset-value-transaction';
import { findIssueLeg } from './issue-leg';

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

export const toMissingHistoryEntries = (
  transaction: AssetValueTransaction,
  { target, missingHistory = [] }: TransactionIssue,
): MissingHistoryEntry[] =>
  missingHistory.map(({ assetId, missingAmount }) => {
    const found = findIssueLeg(transaction, target, assetId);
    // An asset that the server did not describe has no ticker: its id stands for nothing.
    if (!found?.leg.asset.ticker) return { missingAmount, leg: null };
    const { leg: asset, side } = found;
    return { missingAmount, leg: { asset, depot: side.depot, timestamp: side.timestamp } };
  });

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
