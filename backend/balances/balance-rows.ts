/*
 * Turns ledger positions into the rows and totals that the balance calls send. `BalanceRows`
 * merges positions of one asset into a row, with the amounts worked out from transactions beside
 * those reported by the source. The smaller functions supply its parts, such as asset details and
 * performance, and also serve other lists. Nothing is stored here; each row is counted anew from
 * the portfolio's figures and marks.
 */
import type { Balance, Changes, PercentGain, Totals } from '../../src/data/balances/balances.wire';
import type { HoldingAsset } from '../../src/data/shared.wire';
import { toAsset } from '../ledger/assets';
import { DAY } from '../ledger/days';
import type { Figures } from '../ledger/figures';
import type { LedgerAsset } from '../ledger/ledger-asset';
import type { Marks } from '../ledger/marks';
import type { Portfolio } from '../ledger/portfolio';
import type { Position, Sums } from '../ledger/positions';
import { sumUp } from '../ledger/positions';
import { cents, percent, units } from '../ledger/rounding';

const CHANGE_DAYS: Record<keyof Changes, number> = {
  oneDay: 1,
  oneWeek: 7,
  oneMonth: 30,
  sixMonths: 182,
  oneYear: 365,
};

export function toHoldingAsset(asset: LedgerAsset, marks: Marks, origin: string): HoldingAsset {
  return {
    ...toAsset(asset, origin),
    assetId: asset.id,
    taxConfig: { default: { type: asset.type } },
    isFavorite: marks.isFavorite(asset.id),
    isSpam: marks.isSpam(asset.id),
  };
}

/** How much the price of an asset moved, in percent. */
function priceChanges(figures: Figures, assetId: string): Changes {
  const today = figures.price(assetId);
  const since = (days: number) => {
    // The change is measured against the older price: from 80 to 100 is 25 percent, not 20.
    const then = figures.price(assetId, figures.now - days * DAY);
    return percent(today - then, then);
  };
  return {
    oneDay: since(CHANGE_DAYS.oneDay),
    oneWeek: since(CHANGE_DAYS.oneWeek),
    oneMonth: since(CHANGE_DAYS.oneMonth),
    sixMonths: since(CHANGE_DAYS.sixMonths),
    oneYear: since(CHANGE_DAYS.oneYear),
  };
}

/** What cost nothing and is worth something has gained without end. */
export function performanceOf({ cost, gain }: Pick<Sums, 'cost' | 'gain'>): PercentGain {
  // A gain of 50 on a cost of 200 is 25 percent. With no cost there is nothing to divide by: a
  // gain sets `isInfinite`, and no gain leaves plain 0.
  return cost > 0 ? { value: percent(gain, cost), isInfinite: false } : { value: 0, isInfinite: gain > 0 };
}

/** Rows of the holdings and of their breakdowns: some positions of one asset, as one. */
export class BalanceRows {
  constructor(
    private readonly portfolio: Portfolio,
    private readonly origin: string,
  ) {}

  /** `total` is what the shares of the rows are counted of. */
  row(positions: [Position, ...Position[]], total: number): Balance {
    const { figures, marks } = this.portfolio;
    // The first position names the asset for the whole row, so callers must pass positions of one
    // asset only, and at least one, as the tuple type demands.
    const { asset } = positions[0];
    const sums = sumUp(positions);
    // The unit cost is spread over the lots: a cost of 300 on lots of 2 and 1 gives 100 each.
    // Without lots it is 0 instead of a division by zero.
    const lotAmount = units(positions.flatMap(({ lots }) => lots).reduce((sum, lot) => sum + lot.amount, 0));
    // Differences are synced minus calculated: 0.5 reported against 0.498 worked out gives 0.002,
    // and a negative one means the source reports less. Both allocations share the same `total`.
    return {
      asset: toHoldingAsset(asset, marks, this.origin),
      calculated: { amount: sums.amount, value: sums.value, allocation: percent(sums.value, total) },
      synced: {
        amount: sums.syncedAmount,
        value: sums.syncedValue,
        allocation: percent(sums.syncedValue, total),
      },
      differenceAmount: units(sums.syncedAmount - sums.amount),
      differenceValue: cents(sums.syncedValue - sums.value),
      changes: priceChanges(figures, asset.id),
      price: figures.price(asset.id),
      gain: sums.gain,
      overallCost: sums.cost,
      unitCost: lotAmount > 0 ? units(sums.cost / lotAmount) : 0,
      performance: performanceOf(sums),
    };
  }
}

export function totalsOf(portfolio: Portfolio, sums: Sums, kind: 'calculated' | 'synced'): Totals {
  const value = kind === 'synced' ? sums.syncedValue : sums.value;
  return {
    valueByBaseBasket: value,
    valueByBtc: inBitcoin(portfolio, value),
    amount: kind === 'synced' ? sums.syncedAmount : sums.amount,
  };
}

export function inBitcoin({ figures }: Portfolio, value: number): number {
  // A value of 30,000 at a bitcoin price of 60,000 is 0.5.
  return units(value / figures.price('btc'));
}
