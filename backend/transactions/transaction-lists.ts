/*
 * Builds the answers for the transactions list, the ledger list and the issue count, and gives the
 * export its entries. Both lists filter first, then sort, then cut out a page, and only the rows
 * of that page are turned into views. The meta part repeats the sort key and direction and, on
 * request, tells how many entries each kind of issue would leave.
 */
import type {
  IssueCountAnswer,
  IssueType,
  LedgerAnswer,
  ListParts,
  TransactionsAnswer,
} from '../../src/data/transactions/transactions.wire';
import type { Booking } from '../ledger/books';
import { isoTime } from '../ledger/days';
import type { Query } from '../ledger/list-query';
import { isOn, pageOf, sortBy, sortDirOf } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { LedgerEntry } from '../ledger/records';
import { sumCents } from '../ledger/rounding';
import { TransactionFilter } from './transaction-filter';
import { taxFigures, TransactionViews } from './transaction-views';

/**
 * The list and the export both take their entries from here, so the same query gives them the same
 * entries in the same order.
 */
export function filteredEntries(portfolio: Portfolio, query: Query): LedgerEntry[] {
  const filter = new TransactionFilter(portfolio, query);
  const entries = portfolio.figures.entries.filter(entry => filter.accepts(entry));
  return sorted(portfolio, entries, entry => entry, query);
}

export function listTransactions(portfolio: Portfolio, query: Query, origin: string): TransactionsAnswer {
  const views = new TransactionViews(portfolio, origin);
  const entries = filteredEntries(portfolio, query);
  const { data, meta } = pageOf(entries, query);
  return {
    data: data.map(entry => views.entry(entry)),
    ...views.parts(data),
    meta: { ...meta, ...sortMeta(query), ...issueFilters(portfolio, query) },
  };
}

export function listLedger(portfolio: Portfolio, query: Query, origin: string): LedgerAnswer {
  const views = new TransactionViews(portfolio, origin);
  const filter = new TransactionFilter(portfolio, query);
  // Each entry is tested once, and its movements then need only a lookup in the set and the leg
  // test. A movement is judged by itself, so one leg of an entry can show here while its other
  // legs don't.
  const accepted = new Set(portfolio.figures.entries.filter(entry => filter.acceptsApartFromLegs(entry)));
  const movements = portfolio.figures.movements.filter(
    movement => accepted.has(movement.entry) && filter.acceptsLeg(movement),
  );
  // The default sort uses the movement's own time. The other keys belong to the entry, so the
  // movements of one entry tie on them.
  const { data, meta } = pageOf(
    sorted(
      portfolio,
      movements,
      movement => movement.entry,
      query,
      movement => movement.time,
    ),
    query,
  );
  return {
    data: data.map(({ id, flow, diff, balance, time, assetId, widgetId, entry }) => ({
      id,
      flow,
      diff,
      balance,
      timestamp: isoTime(time),
      assetId,
      widgetId,
      transactionId: entry.id,
      transaction: views.entry(entry),
    })),
    ...views.parts(data.map(movement => movement.entry)),
    meta: { ...meta, ...sortMeta(query), ...issueFilters(portfolio, query) },
  };
}

/** Counts what the list shows when no filter is set. */
export function countIssues({ figures }: Portfolio): IssueCountAnswer {
  // Spam is left out of both counts, and an entry with several issues counts once.
  const entries = figures.entries.filter(entry => !figures.isSpam(entry));
  return {
    data: {
      transactionsWithIssues: entries.filter(entry => figures.issuesOf(entry).length > 0).length,
      totalNumberOfTransactions: entries.length,
    },
  };
}

function sortMeta(query: Query): Pick<ListParts['meta'], 'sortKey' | 'sortDir'> {
  return { sortKey: query.sortKey ?? 'timestamp', sortDir: sortDirOf(query.sortDir) };
}

/** How many transactions each kind of issue would leave: whatever kinds are chosen, the others can join them. */
function issueFilters(portfolio: Portfolio, query: Query): Pick<ListParts['meta'], 'filters'> {
  if (!isOn(query.returnFilters)) {
    return {};
  }
  const { figures } = portfolio;
  // Only the issues filter is lifted; the other filters still apply to the counts.
  const filter = new TransactionFilter(portfolio, { ...query, issues: undefined });
  const issues: Partial<Record<IssueType, number>> = {};
  for (const entry of figures.entries) {
    // The set makes an entry that has the same kind of issue twice add only one, as it is one row
    // of the list.
    const types = new Set(figures.issuesOf(entry).map(issue => issue.type));
    for (const type of types.size > 0 && filter.accepts(entry) ? types : []) {
      issues[type] = (issues[type] ?? 0) + 1;
    }
  }
  return { filters: { issues } };
}

/**
 * A sort key that isn't among the cases falls back to the time.
 */
function sorted<T>(
  { figures }: Portfolio,
  items: T[],
  entryOf: (item: T) => LedgerEntry,
  query: Query,
  timeOf: (item: T) => number = item => entryOf(item).time,
): T[] {
  const figuresOf = (entry: LedgerEntry) => taxFigures(figures.bookingsOf(entry));
  const keyOf = (item: T): number => {
    const entry = entryOf(item);
    switch (query.sortKey) {
      case 'totalGain': {
        const { outGain, feeGain } = figuresOf(entry);
        return outGain + feeGain;
      }
      case 'value': {
        const valueOf = (side: Booking['flow']) =>
          sumCents(figures.bookingsOf(entry), ({ flow, value }) => (flow === side ? value : 0));
        // An entry with both sides is worth the larger one, not their sum: 100 in and 98 out sort
        // as 100. Fees don't count.
        return Math.max(valueOf('in'), valueOf('out'));
      }
      case 'costBasis':
        // Despite its name, outValue holds the summed cost of the outgoing bookings.
        return figuresOf(entry).outValue;
      case 'importedAt':
        // A linked pair counts from the later import of its two records.
        return Math.max(...entry.records.map(record => record.importedAt));
      default:
        return timeOf(item);
    }
  };
  const sortDir = sortDirOf(query.sortDir);
  // Of equal rows the later one comes first too, so that the balances of a ledger read in one direction.
  return sortBy(sortDir === 'DESC' ? [...items].reverse() : items, keyOf, sortDir);
}
