/*
 * Derives from a selection what the card can offer: kinds of merge, a common label and the entries
 * of the menu. Nothing is changed or sent here; the results are plain data and filtered lists.
 * Merging needs exactly two single transactions, relabeling two or more whose labels share one
 * direction. A menu entry needs every selected item to allow it.
 */
import type { TransactionListItem } from '@core/records/transaction';
import {
  getFormDirection,
  getTransactionId,
  isEdited,
  isExcluded,
  isIncluded,
} from '@core/transactions/transaction-item';
import { mapTransactionToLinkCandidate } from '@core/transactions/transaction-link-candidate';
import { isFromSyncedSource } from '@core/transactions/transaction-source';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { LinkedTransactionType, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';
import { getValidLinkedTypes } from './linked-types';
import { TransactionSnackbarAction } from './transaction-snackbar-ref';

/**
 * Each item holds a single transaction or a linked pair, and the code here tells them apart by
 * whether single is set.
 */
type Selection = readonly TransactionListItem[];

/** Which labels a selection can get, as one transaction or each of its own. */
export interface SelectionOffer {
  /** The selection that it is made for. */
  ids: readonly string[];
  /** As what two single transactions can be merged, best first. */
  linkedTypes: readonly LinkedTransactionType[];
  /** Of the labels that all of them can get. */
  relabelDirection: TransactionTypeDirection | null;
  /** The label that all of them have. */
  commonType: TransactionTypeEnum | null;
}

export function getSelectionOffer(selection: Selection): SelectionOffer {
  // Linked pairs drop out here, which makes this list shorter than the selection. The comparison
  // of the two lengths below relies on that.
  const singles = selection.flatMap(({ single }) => single ?? []);
  const [first, second] = singles;
  const types = new Set(singles.map(({ type }) => type));
  // A type without a known label adds undefined. If that is the sole entry, relabelDirection still
  // ends up as null.
  const directions = new Set([...types].map(type => findTransactionLabel(type)?.direction));
  const [direction] = directions;
  // A receipt and two withdrawals have two directions and cannot be relabeled together; three
  // receipts have one and can.
  const isRelabelable =
    singles.length > 1 &&
    singles.length === selection.length &&
    directions.size === 1 &&
    direction !== TransactionTypeDirection.InAndOutflow;
  // Has to stay plain data, as the card compares offers by their JSON text. Next to a linked pair,
  // commonType speaks for the singles alone, but relabelDirection is null then.
  return {
    ids: selection.map(getTransactionId),
    linkedTypes:
      selection.length === 2 && first && second
        ? getValidLinkedTypes(mapTransactionToLinkCandidate(first), mapTransactionToLinkCandidate(second))
        : [],
    relabelDirection: (isRelabelable && direction) || null,
    commonType: (types.size === 1 && singles[0]?.type) || null,
  };
}

const { EXCLUDE, INCLUDE, MARK_AS_SPAM, DELETE, RESET } = TransactionSnackbarAction;

/**
 * Leads from the id of a menu entry to the message that the card sends. The keys are also the ids
 * allowed in ACTIONS.
 */
export const SELECTION_ACTIONS = {
  exclude: EXCLUDE,
  include: INCLUDE,
  addToSpam: MARK_AS_SPAM,
  delete: DELETE,
  reset: RESET,
} as const;

interface SelectionAction extends RowMenuEntry<keyof typeof SELECTION_ACTIONS> {
  isPossible: (item: TransactionListItem) => boolean;
}

/**
 * Filtering keeps this order, so it is the order of the menu too. With one item included and
 * another excluded, neither of the first two entries remains.
 */
const ACTIONS: readonly SelectionAction[] = [
  {
    id: 'exclude',
    label: 'transactions.list.snackBar.hover.exclude',
    icon: DsIconType.MINUS_CIRCLE,
    isPossible: isIncluded,
  },
  {
    id: 'include',
    label: 'transactions.list.snackBar.hover.include',
    icon: DsIconType.PLUS_CIRCLE,
    isPossible: isExcluded,
  },
  {
    id: 'addToSpam',
    label: 'transactions.list.actionBar.hover.addToSpam',
    icon: DsIconType.EYE_OFF,
    // Of a purchase it would mark the money as well.
    isPossible: ({ single }) =>
      !!single?.incoming && getFormDirection(single) === TransactionTypeDirection.Inflow,
  },
  {
    id: 'delete',
    label: 'transactions.list.snackBar.hover.delete',
    icon: DsIconType.TRASH,
    isPossible: isFromSyncedSource,
  },
  {
    id: 'reset',
    label: 'transactions.list.snackBar.hover.reset',
    icon: DsIconType.REPLY,
    isPossible: isEdited,
  },
];

/** What can be done with every one of them. */
export const getSelectionActions = (selection: Selection): readonly SelectionAction[] =>
  ACTIONS.filter(({ isPossible }) => selection.every(isPossible));
