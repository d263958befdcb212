import type {
  TransactionAsset,
  TransactionDepot,
  TransactionIssue,
  TransactionLeg,
  TransactionListItem,
} from '@core/records/transaction';
import { getIssuesToShow } from '@core/transactions/transaction-item';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { IssueTarget, IssueTransactionType, IssueType } from '@core/vocabulary/transaction-issues';
import { ServiceSource } from '@core/vocabulary/transactions';
import type { TransactionEntry } from '../entry/transaction-entry';
import { toEntry } from '../entry/transaction-entry';

/** What went out or came in. */
export interface ItemSide {
  leg?: TransactionLeg;
  depot: TransactionDepot;
  /** Says what moved where this side lies outside of the user's integrations. */
  otherAsset?: TransactionAsset;
  taxValue?: number;
  taxGain?: number;
  issues: readonly TransactionIssue[];
}

/** What the row of an entry shows, whatever its shape. */
export interface ItemView extends TransactionEntry {
  isPair: boolean;
  timestamp?: Date;
  /** None for labels of earlier times. */
  label?: TransactionLabel;
  /** Stands in for the label that the transaction still needs. */
  labelIssue?: TransactionIssue;
  issues: readonly TransactionIssue[];
  isCommented: boolean;
  isEdited: boolean;
  isManual: boolean;
  out: ItemSide;
  in: ItemSide;
  fee: Pick<ItemSide, 'taxValue' | 'taxGain' | 'issues'>;
}

const isLabelIssue = ({ type }: TransactionIssue): boolean =>
  type === IssueType.UnlinkedInflow || type === IssueType.UnlinkedOutflow;

export function toItemView(item: TransactionListItem): ItemView {
  const entry = toEntry(item);
  const { sides, outgoing, incoming } = entry;
  const { type, issues } = item.linked ?? item.single;
  const shape = item.linked ? IssueTransactionType.LINKED : IssueTransactionType.SINGLE;
  const issuesOf = (target: IssueTarget) => getIssuesToShow(target, shape, issues);
  const generic = issuesOf(IssueTarget.GENERIC);
  // Both sides of a pair carry the tax figures of the whole pair.
  const { out: first, in: last } = item.linked ?? { out: item.single, in: item.single };
  return {
    ...entry,
    isPair: !!item.linked,
    timestamp: first.timestamp,
    label: findTransactionLabel(type),
    labelIssue: generic.find(isLabelIssue),
    issues: generic.filter(issue => !isLabelIssue(issue)),
    isCommented: sides.some(({ hasUserNotes }) => hasUserNotes),
    isEdited: sides.some(({ editedAt }) => editedAt),
    isManual: sides.some(({ serviceSource }) => serviceSource === ServiceSource.CORE),
    out: {
      leg: outgoing,
      depot: first.depot,
      otherAsset: incoming?.asset,
      taxValue: first.taxOutValue,
      taxGain: first.taxOutGain,
      issues: issuesOf(IssueTarget.OUTGOING),
    },
    in: {
      leg: incoming,
      depot: last.depot,
      otherAsset: outgoing?.asset,
      taxValue: last.taxInValue,
      issues: issuesOf(IssueTarget.INCOMING),
    },
    fee: { taxValue: first.taxFeeValue, taxGain: first.taxFeeGain, issues: issuesOf(IssueTarget.FEE) },
  };
}
