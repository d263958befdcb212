import type {
  ActivityAnswer,
  ActivityDetail,
  ActivityDetailAnswer,
  ActivityShare,
} from '../../src/data/dashboard/dashboard.wire';
import type { Label } from '../../src/data/transactions/transactions.wire';
import { toHoldingAsset } from '../balances/balance-rows';
import { assetById, holdingAssetOf, toAsset } from '../ledger/assets';
import type { Booking } from '../ledger/books';
import { parseTime } from '../ledger/days';
import { groupBy } from '../ledger/grouping';
import type { Query } from '../ledger/list-query';
import { pageOf, sortBy } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { LedgerEntry } from '../ledger/records';
import { percent, sumCents, units } from '../ledger/rounding';

/** More bars than this would be too thin to read; the rest is one bar. */
const SHOWN_TYPES = 7;

function entriesIn({ figures }: Portfolio, { dateStart, dateEnd }: Query): LedgerEntry[] {
  const start = parseTime(dateStart) ?? -Infinity;
  const end = parseTime(dateEnd) ?? Infinity;
  return figures.countedEntries().filter(({ time }) => time >= start && time <= end);
}

export function countActivity(portfolio: Portfolio, query: Query): ActivityAnswer {
  const entries = entriesIn(portfolio, query);
  const toShare = (count: number): ActivityShare => ({ count, allocation: percent(count, entries.length) });
  const types = sortBy([...groupBy(entries, entry => entry.type)], ([, group]) => group.length);
  const shown = types.length > SHOWN_TYPES + 1 ? types.slice(0, SHOWN_TYPES) : types;
  const others = types.slice(shown.length).reduce((sum, [, group]) => sum + group.length, 0);
  return {
    data: Object.fromEntries(shown.map(([type, group]) => [type, toShare(group.length)])),
    otherTypes: others > 0 ? toShare(others) : null,
  };
}

export function detailActivity(
  portfolio: Portfolio,
  type: Label,
  query: Query,
  origin: string,
): ActivityDetailAnswer {
  const entries = entriesIn(portfolio, query).filter(entry => entry.type === type);
  const bookings = entries.flatMap(entry => portfolio.figures.bookingsOf(entry));
  const rows = type === 'trade' ? tradeRows(portfolio, bookings, origin) : assetRows(bookings, type, origin);
  return {
    ...pageOf(rows, query),
    totalTransactions: entries.length,
    totalValue: sumCents(mainBookings(bookings), booking => booking.value),
  };
}

/** One booking for each entry: what came in, or else what went out. */
function mainBookings(bookings: Booking[]): Booking[] {
  return [...groupBy(bookings, booking => booking.entry).values()].flatMap(
    own => own.find(({ flow }) => flow === 'in') ?? own.find(({ flow }) => flow === 'out') ?? own[0] ?? [],
  );
}

function assetRows(bookings: Booking[], type: Label, origin: string): ActivityDetail[] {
  const groups = groupBy(mainBookings(bookings), ({ leg }) => holdingAssetOf(leg.assetId));
  const rows = [...groups].map(([asset, own]) => ({
    type,
    transactions: own.length,
    value: sumCents(own, booking => booking.value),
    amount: units(own.reduce((sum, { leg }) => sum + leg.amount, 0)),
    asset: toAsset(asset, origin),
  }));
  return sortBy(rows, row => row.value);
}

/** What the trades earned and lost, what was bought and sold for money, and what they cost. */
function tradeRows({ marks }: Portfolio, bookings: Booking[], origin: string): ActivityDetail[] {
  const isMoney = ({ leg }: Booking) => assetById(leg.assetId).type === 'fiat';
  const row = (
    type: ActivityDetail['type'],
    own: Booking[],
    valueOf: (booking: Booking) => number,
  ): ActivityDetail => ({
    type,
    transactions: new Set(own.map(({ entry }) => entry)).size,
    value: sumCents(own, valueOf),
    assets: [...new Set(own.map(({ leg }) => holdingAssetOf(leg.assetId)))].map(asset =>
      toHoldingAsset(asset, marks, origin),
    ),
  });
  const paidWithMoney = new Set(
    bookings.filter(booking => booking.flow === 'out' && isMoney(booking)).map(({ entry }) => entry),
  );
  const soldForMoney = new Set(
    bookings.filter(booking => booking.flow === 'in' && isMoney(booking)).map(({ entry }) => entry),
  );
  const sales = bookings.filter(({ flow }) => flow === 'out');
  return [
    row(
      'gain',
      sales.filter(({ gain }) => gain > 0),
      ({ gain }) => gain,
    ),
    row(
      'loss',
      sales.filter(({ gain }) => gain < 0),
      ({ gain }) => gain,
    ),
    row(
      'buy',
      bookings.filter(({ flow, entry }) => flow === 'in' && paidWithMoney.has(entry)),
      ({ value }) => value,
    ),
    row(
      'sell',
      sales.filter(({ entry }) => soldForMoney.has(entry)),
      ({ value }) => value,
    ),
    row(
      'fee',
      bookings.filter(({ flow }) => flow === 'fee'),
      ({ value }) => value,
    ),
  ];
}
