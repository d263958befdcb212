import type { SingleTransaction, TransactionLeg, TransactionListItem } from '@core/records/transaction';
import { getFormDirection, getTransactionId } from '@core/transactions/transaction-item';
import type { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';

/** What the row of a single transaction and that of a pair have in common. */
export interface TransactionEntry {
  /** Of a pair the two single ids, joined by ":". */
  id: string;
  item: TransactionListItem;
  /** One, or both of a pair: the outgoing one first. */
  sides: readonly SingleTransaction[];
  outgoing?: TransactionLeg;
  incoming?: TransactionLeg;
  /** None, one, or one of each side of a pair. */
  fees: readonly TransactionLeg[];
  direction: TransactionTypeDirection;
  /** What the user reads and edits as one text. */
  notes: string;
}

export function toEntry(item: TransactionListItem): TransactionEntry {
  const sides = item.linked ? [item.linked.out, item.linked.in] : [item.single];
  const outgoing = sides.find(side => side.outgoing)?.outgoing;
  const incoming = [...sides].reverse().find(side => side.incoming)?.incoming;
  return {
    id: getTransactionId(item),
    item,
    sides,
    outgoing,
    incoming,
    fees: sides.flatMap(({ fee }) => fee ?? []),
    direction: getFormDirection({ outgoing, incoming }),
    notes: getNotes(item),
  };
}

/** The two sides of a pair can have different notes from the time before they were joined: none may get lost. */
export function getNotes({ single, linked }: TransactionListItem): string {
  if (single) return single.notes;
  const notes = [linked.out.notes, linked.in.notes].filter(Boolean);
  return [...new Set(notes)].join('\n');
}

/** The change that writes the whole text, to both sides of a pair. */
export const toNotesUpdate = (
  { single, linked }: TransactionListItem,
  notes: string,
): TransactionUpdateRequest =>
  single
    ? { single: { id: single.id, notes } }
    : { linked: { id: linked.id, out: { notes }, in: { notes } } };

/** Notes are saved by the way, while people go on with something else. */
export function isNotesUpdate(request: unknown): boolean {
  const { single, linked } = request as TransactionUpdateRequest;
  const side = single ?? linked?.out;
  return !!side && Object.keys(side).every(member => member === 'id' || member === 'notes');
}
