/*
 * Builds the answers for the list of holdings and for their allocation. Positions are merged into
 * one row per asset, and the list then puts the rows under the user's groups, filters, sorts and
 * cuts out a page. Single rows and groups travel through these steps in the same wrapper, which
 * carries what filters and sorting need; just its entry reaches the answer. The allocation starts
 * from the same rows but leaves groups and filters aside.
 */
import type {
  Balance,
  BalanceAllocationAnswer,
  Changes,
  GroupedBalancesAnswer,
  HoldingEntry,
  HoldingGroupEntry,
} from '../../src/data/balances/balances.wire';
import { groupBy } from '../ledger/grouping';
import type { Query } from '../ledger/list-query';
import { isOn, matches, pageOf, sortBy, sortDirOf } from '../ledger/list-query';
import type { HoldingGroup } from '../ledger/marks';
import type { Portfolio } from '../ledger/portfolio';
import { sumUp } from '../ledger/positions';
import { cents, percent, sumCents } from '../ledger/rounding';
import { BalanceRows, inBitcoin, performanceOf, totalsOf } from './balance-rows';
import { isFilled, sumRows } from './breakdowns';
import type { Sortable } from './sort-balances';
import { sortableOf, sortKeyOf } from './sort-balances';

interface Listed {
  entry: HoldingEntry | HoldingGroupEntry;
  /**
   * One row for a single holding, all members for a group, so filters can treat both alike.
   */
  rows: Balance[];
  isFavorite: boolean;
  sortable: Sortable;
}

function rowsOf(portfolio: Portfolio, isSpam: boolean, origin: string): Balance[] {
  const { figures } = portfolio;
  const balanceRows = new BalanceRows(portfolio, origin);
  const positions = isSpam ? figures.spamPositions : figures.positions;
  // The same asset held in several integrations has one id, so its positions end up in one row.
  return [...groupBy(positions, position => position.asset.id).values()]
    .filter(isFilled)
    .map(held => balanceRows.row(held, figures.total));
}

/** The holdings, with those that the user put into groups under their group. */
export function listHoldings(portfolio: Portfolio, query: Query, origin: string): GroupedBalancesAnswer {
  const { figures, marks } = portfolio;
  const rows = rowsOf(portfolio, isOn(query.isSpam), origin);
  // Rows without a group share one key here and are spread out again as single items. With A and B
  // in one group and C in none, two items result.
  const items = [...groupBy(rows, row => marks.groupOf(row.asset.id))].flatMap(([group, members]) =>
    group ? [listGroup(group, members, figures.total)] : members.map(listSingle),
  );
  // A group passes when one of its members does, and it then keeps its other members too.
  // Filtering comes before paging, so that meta counts just what was selected.
  const selected = items.filter(
    item =>
      (!isOn(query.isFavorite) || item.isFavorite) &&
      (!isOn(query.hasMismatch) || item.rows.some(row => row.differenceAmount !== 0)) &&
      matches(query.q, item.sortable.name, ...item.rows.flatMap(({ asset }) => [asset.name, asset.ticker])),
  );
  const keyOf = sortKeyOf(query.sortKey);
  const sorted = sortBy(selected, item => keyOf(item.sortable), sortDirOf(query.sortDir));
  const { data, meta } = pageOf(sorted, query);
  return {
    data: data.map(item => item.entry),
    // The rows stand for all integrations together, so they name none.
    widgets: [],
    totalBalanceSynced: totalsOf(portfolio, sumUp(figures.positions), 'synced'),
    meta,
  };
}

function listSingle(row: Balance): Listed {
  return { entry: row, rows: [row], isFavorite: row.asset.isFavorite, sortable: sortableOf(row) };
}

/**
 * The changes of a group are averages weighted by value: members worth 300 and 100 that changed by
 * 10 and 2 give (3000 + 200) / 400 = 8. A group worth 0 gets 0, as the division would give NaN.
 */
function listGroup({ id, name, isFavorite }: HoldingGroup, balances: Balance[], total: number): Listed {
  const { value, gain, overallCost } = sumRows(balances);
  const performance = performanceOf({ cost: overallCost, gain });
  const entry: HoldingGroupEntry = {
    groupId: id,
    groupName: name,
    isFavorite,
    balances,
    synced: { value, allocation: percent(value, total) },
    gain,
    overallCost,
    performance,
  };
  // Each member counts as much as it is worth.
  const changeOf = (period: keyof Changes) =>
    value === 0 ? 0 : balances.reduce((sum, row) => sum + row.changes[period] * row.synced.value, 0) / value;
  // The flag used for filtering is wider than the one in the entry: a favorite member is enough to
  // find the group, while the entry tells whether the group itself was marked.
  return {
    entry,
    rows: balances,
    isFavorite: isFavorite || balances.some(row => row.asset.isFavorite),
    sortable: {
      name,
      value,
      performance: performance.isInfinite ? Infinity : performance.value,
      changes: {
        oneDay: changeOf('oneDay'),
        oneWeek: changeOf('oneWeek'),
        oneMonth: changeOf('oneMonth'),
        sixMonths: changeOf('sixMonths'),
        oneYear: changeOf('oneYear'),
      },
    },
  };
}

/** The most valuable holdings, and what all others are worth together. */
export function allocate(portfolio: Portfolio, query: Query, origin: string): BalanceAllocationAnswer {
  const { total } = portfolio.figures;
  const rows = sortBy(rowsOf(portfolio, false, origin), row => row.synced.value);
  const { data, meta } = pageOf(rows, query);
  // Whatever the total holds beyond the rows of this page: with a total of 1000 and rows of 600
  // and 250, the others are worth 150.
  const others = cents(total - sumCents(data, row => row.synced.value));
  return {
    data: data.map(({ asset, synced, changes }) => ({ asset, ...synced, changes })),
    meta,
    totalBalanceValue: { valueByBaseBasket: total, valueByBtc: inBitcoin(portfolio, total) },
    otherBalance: rows.length > data.length ? { value: others, allocation: percent(others, total) } : null,
  };
}
