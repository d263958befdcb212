import type { SingleTransaction, TransactionListItem } from '@core/records/transaction';
import { toEnum } from '@core/vocabulary/to-enum';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type {
  TransactionCreateRequest,
  TransactionRequestSide,
  TransactionUpdateRequest,
} from '../form/transaction-requests';

export interface CreateTransactionEvent {
  payload: TransactionCreateRequest;
  /** Whether the user is told by a message; a fix of an issue reports in its own way. */
  showSnackbar: boolean;
}

/**
 * Names what an update changes. A row's label, its notes and the whole transaction are different things: a quick change
 * of one may not hide the outcome of the other, for which an open form may be waiting.
 */
export const getChangedThing = ({ single, linked, isConvert }: TransactionUpdateRequest): string =>
  [linked?.id, single?.id, isConvert, ...Object.keys(single ?? linked?.out ?? {})].join();

/** The row as it reads after an update; other rows stay as they are. */
export function applyUpdate(
  item: TransactionListItem,
  { single, linked }: TransactionUpdateRequest,
): TransactionListItem {
  if (item.single && item.single.id === single?.id) {
    const type = single.type ? toEnum<TransactionTypeEnum>(single.type) : item.single.type;
    return { single: { ...withNotes(item.single, single), type } };
  }
  if (item.linked && item.linked.id === linked?.id) {
    const { out, in: incoming } = item.linked;
    return {
      linked: { ...item.linked, out: withNotes(out, linked.out), in: withNotes(incoming, linked.in) },
    };
  }
  return item;
}

const withNotes = (single: SingleTransaction, { notes }: TransactionRequestSide): SingleTransaction => ({
  ...single,
  notes: notes ?? single.notes,
});
