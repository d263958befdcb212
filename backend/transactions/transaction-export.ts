/*
 * Turns the entries that pass a query's filter into CSV text: a heading line, then one line per
 * record, so that a linked pair takes two lines. Filtering and sorting come from filteredEntries,
 * and no paging is applied.
 */
import { assetById } from '../ledger/assets';
import { isoTime } from '../ledger/days';
import type { Query } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { Leg } from '../ledger/records';
import { filteredEntries } from './transaction-lists';

const HEADER = [
  'Time',
  'Label',
  'Integration',
  'In amount',
  'In asset',
  'Out amount',
  'Out asset',
  'Fee amount',
  'Fee asset',
  'Transaction id',
  'Notes',
];

/** A spreadsheet takes texts that begin like this for formulas, and notes are anybody's text. */
const FORMULA_START = /^[=+\-@\t\r]/;

/**
 * The apostrophe goes in before the quoting and so ends up inside the quotes: =A,1 becomes
 * "'=A,1". Numbers skip the formula test, so a negative one keeps its plain minus sign.
 */
function cell(value: string | number | undefined): string {
  if (typeof value !== 'string') {
    return value === undefined ? '' : String(value);
  }
  const text = FORMULA_START.test(value) ? `'${value}` : value;
  return /[",\n\r]/.test(text) ? `"${text.replaceAll('"', '""')}"` : text;
}

/**
 * An absent leg still fills two cells, or the later columns would slip out from under their
 * headings.
 */
function cellsOf(leg: Leg | undefined): (string | number | undefined)[] {
  return leg ? [leg.amount, assetById(leg.assetId).ticker] : [undefined, undefined];
}

/** One line for each side of a transaction. */
export function exportTransactions(portfolio: Portfolio, query: Query): string {
  const lines = filteredEntries(portfolio, query).flatMap(entry =>
    entry.records.map(record => [
      isoTime(record.time),
      entry.type,
      portfolio.integrations.find(record.widgetId)?.name,
      ...cellsOf(record.in),
      ...cellsOf(record.out),
      ...cellsOf(record.fee),
      record.txId,
      record.notes,
    ]),
  );
  return [HEADER, ...lines].map(line => `${line.map(cell).join(',')}\r\n`).join('');
}
