/*
 * Decides which entries the menu of a transaction row holds and which action of the list each id
 * stands for. getItemActions checks the state of the item and returns the entries in a fixed
 * order, with ids that are keys of ITEM_ACTIONS, so a picked entry can be looked up there. A
 * single transaction and a linked pair go through the same checks, with the outgoing half
 * answering for the pair where one value is needed.
 */
import type { TransactionListItem } from '@core/records/transaction';
import { getFormDirection, isEdited, isExcluded } from '@core/transactions/transaction-item';
import { isFromSyncedSource } from '@core/transactions/transaction-source';
import { TransactionTypeDirection, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { ServiceSource } from '@core/vocabulary/transactions';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from '@ui/table/row-menu/row-menu.component';

/** What the entries of a row's menu ask the list to do. */
export const ITEM_ACTIONS = {
  /** A link. */
  external: null,
  edit: TransactionActionType.EDIT,
  copy: TransactionActionType.COPY,
  removeFromSpam: TransactionActionType.REMOVE_FROM_SPAM,
  updateValue: TransactionActionType.UPDATE_ASSETS,
  unmerge: TransactionActionType.UNLINK,
  reset: TransactionActionType.RESET,
  exclude: TransactionActionType.EXCLUDE,
  include: TransactionActionType.INCLUDE,
  delete: TransactionActionType.DELETE,
  addToSpam: TransactionActionType.ADD_TO_SPAM,
};

/**
 * Taken from the keys, so a menu entry whose id is not in ITEM_ACTIONS does not compile.
 */
export type ItemActionId = keyof typeof ITEM_ACTIONS;

function isUnmergeable({ single, linked }: TransactionListItem): boolean {
  // A pair that was already linked when it was created cannot be taken apart. Only the outgoing
  // half is asked for this.
  if (linked) return !linked.out.linkedOnCreate;
  // Both conditions must hold: a trade from another source stays whole, and so does a deposit on a
  // chain.
  return single.serviceSource === ServiceSource.BLOCKCHAIN && single.type === TransactionTypeEnum.Trade;
}

/** The menu of a row. Spam can only be looked at and taken back. */
export function getItemActions({
  item,
  isSpam,
}: {
  item: TransactionListItem;
  isSpam: boolean;
}): RowMenuEntry<ItemActionId>[] {
  const { single, linked } = item;
  const { explorerLink } = single ?? linked.out;
  // False for pairs, which have no single, so they are not offered addToSpam.
  const isIncoming = !!single && getFormDirection(single) === TransactionTypeDirection.Inflow;
  // Gives a list of one entry or of none, so that spreading it adds the entry or leaves no gap.
  // The id is also the last part of the translation key: 'edit' is labelled by
  // transactions.list.actionBar.hover.edit.
  const entry = <Id extends string>(id: Id, icon: DsIconType, isShown: boolean, link?: string) =>
    isShown ? [{ id, label: `transactions.list.actionBar.hover.${id}`, icon, link }] : [];
  // The order of these lines is the order of the menu. Only external and removeFromSpam can appear
  // for spam, so a spam item with a link gets exactly these two. exclude and include rest on
  // opposite answers of isExcluded and do not appear together.
  return [
    ...entry('edit', DsIconType.PENCIL, !isSpam),
    ...entry('external', DsIconType.EXTERNAL_LINK, !!explorerLink, explorerLink),
    ...entry('removeFromSpam', DsIconType.EYE, isSpam),
    ...entry('updateValue', DsIconType.CASH, !isSpam),
    ...entry('unmerge', DsIconType.SCISSORS, !isSpam && isUnmergeable(item)),
    ...entry('reset', DsIconType.REPLY, !isSpam && isEdited(item)),
    ...entry('exclude', DsIconType.MINUS_CIRCLE, !isSpam && !isExcluded(item)),
    ...entry('include', DsIconType.PLUS_CIRCLE, !isSpam && isExcluded(item)),
    ...entry('copy', DsIconType.DUPLICATE, !isSpam),
    ...entry('delete', DsIconType.TRASH, !isSpam && isFromSyncedSource(item)),
    ...entry('addToSpam', DsIconType.EYE_OFF, !isSpam && isIncoming),
  ];
}
