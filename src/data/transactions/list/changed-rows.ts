import type { SingleTransaction, TransactionLeg, TransactionListItem } from '@core/records/transaction';
import { getTransactionId } from '@core/transactions/transaction-item';
import { toEnum } from '@core/vocabulary/to-enum';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { LinkedTransactionType } from '@core/vocabulary/transaction-labels';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { TransactionRequestSide, TransactionUpdateRequest } from '../form/transaction-requests';
import type { LinkTransactionsRequest, TransactionRelabelRequest } from './transaction-requests';

/**
 * The rows as they read after a change, as far as that can be told without the server. Applied twice it changes nothing
 * more; rows that it doesn't name stay the same objects.
 */
export type RowsChange = (rows: readonly TransactionListItem[]) => readonly TransactionListItem[];

/** Nothing can be told of a single that becomes a pair. */
export const updated = ({ single, linked, isConvert }: TransactionUpdateRequest): RowsChange =>
  changeRows(item => {
    if (isConvert) return item;
    if (item.single && item.single.id === single?.id) return { single: withSide(item.single, single) };
    if (item.linked && item.linked.id === linked?.id) {
      const { out, in: incoming } = item.linked;
      return {
        linked: { ...item.linked, out: withSide(out, linked.out), in: withSide(incoming, linked.in) },
      };
    }
    return item;
  });

export const relabeled = ({ transactionIds, type }: TransactionRelabelRequest): RowsChange =>
  changeRows(item =>
    item.single && transactionIds.includes(item.single.id)
      ? { single: withSide(item.single, { type }) }
      : item,
  );

export const excluded = (ids: readonly string[], isExcluded: boolean): RowsChange =>
  changeRows(item => {
    if (!ids.includes(getTransactionId(item))) return item;
    const mark = (single: SingleTransaction) => ({ ...single, isExcluded });
    if (item.single) return { single: mark(item.single) };
    return { linked: { ...item.linked, out: mark(item.linked.out), in: mark(item.linked.in) } };
  });

export const deleted =
  (ids: readonly string[]): RowsChange =>
  rows =>
    rows.filter(item => !ids.includes(getTransactionId(item)));

/** The pair stands where its first single stood. */
export function merged({ transactionIdA, transactionIdB, linkedType }: LinkTransactionsRequest): RowsChange {
  const ids = [transactionIdA, transactionIdB];
  return rows => {
    const [first, second] = rows.flatMap(({ single }) => (single && ids.includes(single.id) ? single : []));
    if (!first || !second) return rows;
    const [out, incoming] = first.outgoing ? [first, second] : [second, first];
    const type = toEnum<LinkedTransactionType>(linkedType ?? LinkedTransactionType.Transfer);
    const linked = { id: `${out.id}:${incoming.id}`, type, isAutoLinked: false, out, in: incoming };
    return rows.flatMap(item => {
      if (item.single === first) return { linked };
      return item.single === second ? [] : item;
    });
  };
}

/** Takes the ids of the singles. */
export const unmerged =
  (ids: readonly string[]): RowsChange =>
  rows =>
    rows.flatMap((item): TransactionListItem | TransactionListItem[] =>
      item.linked && ids.includes(item.linked.out.id)
        ? [{ single: item.linked.out }, { single: item.linked.in }]
        : item,
    );

/** These are about the label of before. */
const LABEL_ISSUES = [IssueType.UnlinkedInflow, IssueType.UnlinkedOutflow, IssueType.UnsupportedLabel];

const changeRows =
  (change: (item: TransactionListItem) => TransactionListItem): RowsChange =>
  rows => {
    const changedRows = rows.map(change);
    return changedRows.some((item, index) => item !== rows[index]) ? changedRows : rows;
  };

/** What is absent stays as it is. */
function withSide(single: SingleTransaction, side: TransactionRequestSide): SingleTransaction {
  const { notes, timestamp, type } = side;
  const isRelabeled = !!type && type !== single.type.valueOf();
  return {
    ...single,
    issues: isRelabeled ? single.issues?.filter(issue => !LABEL_ISSUES.includes(issue.type)) : single.issues,
    ...(notes != null && { notes, hasUserNotes: !!notes }),
    ...(timestamp && { timestamp: new Date(timestamp) }),
    ...(type && { type: toEnum<TransactionTypeEnum>(type) }),
    incoming: withLeg(single.incoming, side.inAmount, side.inAssetId),
    outgoing: withLeg(single.outgoing, side.outAmount, side.outAssetId),
    fee: withLeg(single.fee, side.feeAmount, side.feeAssetId),
  };
}

/** Another asset can't be described before the server does. */
function withLeg(
  leg: TransactionLeg | undefined,
  amount: number | null | undefined,
  assetId: string | null | undefined,
): TransactionLeg | undefined {
  if (amount === null) return undefined;
  const isSame = !assetId || assetId === leg?.asset.assetId;
  return leg && isSame && amount !== undefined ? { ...leg, amount } : leg;
}
