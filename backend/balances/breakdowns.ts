/*
 * Builds the flat list of balances, for one asset, one integration or everything. `Breakdown`
 * first picks the positions that the query asks for, then makes rows of them and describes the
 * integrations and groups they belong to. `listBalances` filters, sorts and pages these rows, but
 * takes the totals from the picked positions, so searching or turning pages does not alter them.
 * `isFilled` and `sumRows` are shared with other lists.
 */
import type { Balance, BalancesAnswer, BalanceWidget } from '../../src/data/balances/balances.wire';
import { groupPicture, integrationPicture } from '../integrations/integration-places';
import { holdingAssetOf } from '../ledger/assets';
import { groupBy } from '../ledger/grouping';
import type { IntegrationGroupRecord } from '../ledger/integration-store';
import type { Query } from '../ledger/list-query';
import { isOn, matches, pageOf } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { Position } from '../ledger/positions';
import { sumUp } from '../ledger/positions';
import { cents, sumCents, units } from '../ledger/rounding';
import { BalanceRows, totalsOf } from './balance-rows';
import { sortBalances } from './sort-balances';

type Positions = [Position, ...Position[]];

/** The flat list: one asset across integrations, one integration across assets, or all assets. */
export function listBalances(portfolio: Portfolio, query: Query, origin: string): BalancesAnswer {
  const breakdown = new Breakdown(portfolio, query, origin);
  const all = breakdown.rows();
  // Taken before the filters for text and favourites, so the mismatch count and the summed
  // differences stay the same while the user searches.
  const mismatched = all.filter(row => row.differenceAmount !== 0);
  const rows = (isOn(query.hasMismatch) ? mismatched : all).filter(
    ({ asset }) =>
      matches(query.q, asset.name, asset.ticker) && (!isOn(query.isFavorite) || asset.isFavorite),
  );
  const { data, meta } = pageOf(sortBalances(rows, query), query);
  // From all picked positions, not from `data`, which is one page only.
  const sums = sumUp(breakdown.positions);
  return {
    data,
    widgets: breakdown.widgets(),
    totalBalanceSynced: totalsOf(portfolio, sums, 'synced'),
    totalBalanceCalculated: totalsOf(portfolio, sums, 'calculated'),
    summarizedDifferenceValue: sumCents(mismatched, row => row.differenceValue ?? 0),
    summarizedDifferenceAmount: units(mismatched.reduce((sum, row) => sum + row.differenceAmount, 0)),
    meta: { ...meta, filters: { issues: { mismatchedBalance: mismatched.length } } },
  };
}

class Breakdown {
  readonly positions: Position[];
  private readonly balanceRows: BalanceRows;
  private readonly total: number;

  constructor(
    private readonly portfolio: Portfolio,
    private readonly query: Query,
    private readonly origin: string,
  ) {
    const { figures } = portfolio;
    // `isAsked` already works here, because `query` and `portfolio` are assigned as parameter
    // properties before the constructor's body runs. Spam and normal positions are never mixed in
    // one list.
    this.positions = (isOn(query.isSpam) ? figures.spamPositions : figures.positions).filter(position =>
      this.isAsked(position),
    );
    this.balanceRows = new BalanceRows(portfolio, origin);
    // The shares of the rows are counted of the picked positions, not of the whole portfolio:
    // within a breakdown of 200, a part worth 50 has 25 percent.
    this.total = sumCents(this.positions, position => position.syncedValue);
  }

  rows(): Balance[] {
    const { assetId, widgetId, returnGroups } = this.query;
    // With neither an asset nor an integration asked for, positions of the same asset merge across
    // integrations.
    if (!assetId && !widgetId) {
      return this.rowsBy(position => position.asset.id);
    }
    if (!isOn(returnGroups)) {
      return this.positions.map(position => this.widgetRow(position));
    }
    // Positions outside any group share the key undefined and are split into single rows again. Of
    // three positions with two in one group, two rows remain: the group's and a single one. A
    // group's row carries `groupId` where a single one carries `widgetId`.
    return [...groupBy(this.positions, position => this.groupOf(position))].flatMap(([group, positions]) =>
      group && isFilled(positions)
        ? { ...this.balanceRows.row(positions, this.total), groupId: group.id }
        : positions.map(position => this.widgetRow(position)),
    );
  }

  /** Every integration and group that a row names; a group with the rows of its members. */
  widgets(): BalanceWidget[] {
    const { integrations } = this.portfolio;
    // All groups are listed, also those without a picked position; their `widgets` are then empty.
    // The comparison is by identity, so `groupOf` has to return the same records as `groups()`.
    const groups = integrations.groups().map(group => ({
      id: group.id,
      name: group.name,
      image: groupPicture(group, this.origin),
      type: group.type,
      widgets: this.positions
        .filter(position => this.groupOf(position) === group)
        .map(position => this.widgetRow(position)),
    }));
    // Integrations within a group are listed here as well, with the name of that group.
    const singles = integrations.all().map(each => ({
      id: each.id,
      name: each.name,
      image: integrationPicture(each, this.origin),
      type: each.type,
      groupName: integrations.groupOf(each.id)?.name ?? null,
      ...(each.product && { product: each.product }),
    }));
    return [...singles, ...groups];
  }

  private isAsked({ asset, widgetId }: Position): boolean {
    const { query } = this;
    const { integrations } = this.portfolio;
    // Without a `widgetId` this is NaN, which does no harm, as the condition below then lets every
    // integration pass.
    const wanted = Number(query.widgetId);
    // A function, so that the parent is looked up only when the integration itself does not match.
    const isWallet = () =>
      isOn(query.includeChildMismatches) && integrations.find(widgetId)?.parentId === wanted;
    // The wanted id may name an integration, the parent of one if child mismatches are included,
    // or a group. Both conditions must hold, so an asset and an integration together narrow the
    // list to their common positions.
    return (
      (!query.assetId || asset.id === holdingAssetOf(query.assetId).id) &&
      (!query.widgetId || widgetId === wanted || isWallet() || integrations.groupOf(widgetId)?.id === wanted)
    );
  }

  private rowsBy(keyOf: (position: Position) => string): Balance[] {
    // `isFilled` is there for the type: `row` takes only lists known to have a first position.
    return [...groupBy(this.positions, keyOf).values()]
      .filter(isFilled)
      .map(positions => this.balanceRows.row(positions, this.total));
  }

  private widgetRow(position: Position): Balance {
    // A row of a single position can name its integration; a merged one could not.
    return { ...this.balanceRows.row([position], this.total), widgetId: position.widgetId };
  }

  private groupOf({ widgetId }: Position): IntegrationGroupRecord | undefined {
    return this.portfolio.integrations.groupOf(widgetId);
  }
}

export function isFilled(positions: Position[]): positions is Positions {
  return positions.length > 0;
}

/** The sum of the rows, for groups of holdings. */
export function sumRows(rows: Balance[]): Pick<Balance, 'gain' | 'overallCost'> & { value: number } {
  // Values are the synced ones, the same basis as the shares of the rows.
  return {
    value: sumCents(rows, row => row.synced.value),
    gain: cents(sumCents(rows, row => row.gain)),
    overallCost: sumCents(rows, row => row.overallCost),
  };
}
