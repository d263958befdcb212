import type { SingleTransaction, TransactionIssue, TransactionListItem } from '../records/transaction';
import type { IssueTarget, IssueTransactionType } from '../vocabulary/transaction-issues';
import { TransactionTypeDirection } from '../vocabulary/transaction-labels';

/** True when it holds for the single or, in a linked item, for both sides. */
const everySide = (item: TransactionListItem, test: (single: SingleTransaction) => boolean): boolean =>
  item.linked ? test(item.linked.in) && test(item.linked.out) : test(item.single);

export const isExcluded = (item: TransactionListItem): boolean => everySide(item, side => side.isExcluded);

export const isIncluded = (item: TransactionListItem): boolean => !isExcluded(item);

export const isTransactionSpam = (item: TransactionListItem): boolean => everySide(item, side => side.isSpam);

/** Whether the user changed something that can be reset; pairs have nothing to reset. */
export const isEdited = ({ single }: TransactionListItem): boolean =>
  !!single && (!!single.editedAt || single.hasUserType || single.hasUserNotes);

export const getTransactionId = (item: TransactionListItem): string => (item.linked ?? item.single).id;

export function getTransactionAssetIds({ single, linked }: TransactionListItem): string[] {
  const sides = linked ? [linked.in, linked.out] : [single];
  const ids = sides.flatMap(({ incoming, outgoing }) => [incoming?.asset.assetId, outgoing?.asset.assetId]);
  return [...new Set(ids.filter(id => id !== undefined))];
}

/** Direction of a transaction or of a form's value, by the legs it has. */
export function getFormDirection(value: {
  outgoing?: unknown;
  incoming?: unknown;
}): TransactionTypeDirection {
  if (!value.outgoing) return TransactionTypeDirection.Inflow;
  return value.incoming ? TransactionTypeDirection.InAndOutflow : TransactionTypeDirection.Outflow;
}

export const getIssuesToShow = (
  target: IssueTarget,
  transactionType: IssueTransactionType,
  issues: readonly TransactionIssue[] | null | undefined,
): TransactionIssue[] =>
  issues?.filter(issue => issue.target === target && issue.transactionType.includes(transactionType)) ?? [];
