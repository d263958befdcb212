import type { SingleTransaction, TransactionListItem } from '@core/records/transaction';
import { getNotes, toNotesUpdate } from './transaction-entry';

const side = (id: string, notes: string) => ({ id, notes }) as SingleTransaction;
const pair = (out: string, into: string) =>
  ({ linked: { id: '1:2', out: side('1', out), in: side('2', into) } }) as TransactionListItem;

it.each([
  ['', '', ''],
  ['Rent', 'Rent', 'Rent'],
  ['Rent', 'May', 'Rent\nMay'],
  ['', 'May', 'May'],
])('of a pair with the notes "%s" and "%s" shows "%s"', (out, into, shown) =>
  expect(getNotes(pair(out, into))).toBe(shown),
);

it('writes the whole text to both sides', () =>
  expect(toNotesUpdate(pair('Rent', 'May'), 'Rent, May')).toEqual({
    linked: { id: '1:2', out: { notes: 'Rent, May' }, in: { notes: 'Rent, May' } },
  }));
