/*
 * Folds movements, reported differences and lots into one position per integration and holding
 * asset, then values each at its price for `now`. The three inputs share one map of positions,
 * which are changed in place and must be complete before the pricing loop runs. Rounding happens
 * per position and per lot, and `sumUp` adds those rounded figures instead of pricing again.
 */
import { holdingAssetOf } from './assets';
import type { TaxCategoryKey } from './books';
import { holdingCategory } from './books';
import { groupBy } from './grouping';
import type { LedgerAsset } from './ledger-asset';
import type { Lot } from './lot-book';
import type { Movement } from './movements';
import { cents, splitCents, sumCents, units } from './rounding';
import type { Valuation } from './valuation';

/** By how much the balance that a source reports differs from that of its transactions. */
export interface Difference {
  widgetId: number;
  assetId: string;
  amount: number;
}

export interface ValuedLot extends Lot {
  value: number;
  gain: number;
  category: TaxCategoryKey;
}

/** What one integration holds of one asset: the smallest figure that all sums are made of. */
export interface Position {
  widgetId: number;
  asset: LedgerAsset;
  /** From the transactions. */
  amount: number;
  value: number;
  /** As the source reports it. */
  syncedAmount: number;
  syncedValue: number;
  lots: ValuedLot[];
}

export interface Sums {
  amount: number;
  value: number;
  syncedAmount: number;
  syncedValue: number;
  cost: number;
  gain: number;
}

/**
 * Cost and gain come from the lots, so a position without lots adds to the value but not to the
 * gain. Amounts are added without conversion and mean something only when the positions hold the
 * same asset. An empty list gives zeros.
 */
export function sumUp(positions: Position[]): Sums {
  const lots = positions.flatMap(position => position.lots);
  const amountOf = (pick: (position: Position) => number) =>
    units(positions.reduce((sum, position) => sum + pick(position), 0));
  return {
    amount: amountOf(position => position.amount),
    value: sumCents(positions, position => position.value),
    syncedAmount: amountOf(position => position.syncedAmount),
    syncedValue: sumCents(positions, position => position.syncedValue),
    cost: sumCents(lots, lot => lot.cost),
    gain: sumCents(lots, lot => lot.gain),
  };
}

export function positionsOf(
  movements: Movement[],
  lots: Lot[],
  differences: Difference[],
  valuation: Valuation,
  now: number,
): Position[] {
  const positions = new Map<string, Position>();
  const positionOf = (widgetId: number, assetId: string): Position => {
    const asset = holdingAssetOf(assetId);
    // The key uses the id of the holding asset, not the one passed in, so asset ids that map to
    // the same holding share a position.
    const key = `${widgetId} ${asset.id}`;
    const known = positions.get(key) ?? {
      widgetId,
      asset,
      amount: 0,
      value: 0,
      syncedAmount: 0,
      syncedValue: 0,
      lots: [],
    };
    positions.set(key, known);
    return known;
  };

  for (const { widgetId, assetId, diff } of movements) {
    const position = positionOf(widgetId, assetId);
    position.amount = units(position.amount + diff);
    // Overwritten with each movement, so the differences may be added only after all movements are
    // in; otherwise they would be lost.
    position.syncedAmount = position.amount;
  }
  for (const { widgetId, assetId, amount } of differences) {
    const position = positionOf(widgetId, assetId);
    position.syncedAmount = units(position.syncedAmount + amount);
  }
  // `positionOf` returns the same object for the same key, so the position itself can serve as the
  // group key. It may also add a position for a lot without movements, hence before the loop.
  const lotsOf = groupBy(lots, lot => positionOf(lot.widgetId, lot.assetId));
  for (const position of positions.values()) {
    const price = valuation.price(position.asset.id, now);
    position.value = cents(position.amount * price);
    position.syncedValue = cents(position.syncedAmount * price);
    position.lots = valueLots(lotsOf.get(position) ?? [], position.value, now);
  }
  // A position emptied by its transactions stays while the source still reports a balance.
  return [...positions.values()].filter(position => position.amount !== 0 || position.syncedAmount !== 0);
}

/** The values of the lots add up to that of the position, to the cent. */
function valueLots(lots: Lot[], value: number, now: number): ValuedLot[] {
  // A value of 10 over three equal lots gives 3.33, 3.34 and 3.33.
  const values = splitCents(
    value,
    lots.map(lot => lot.amount),
  );
  return lots.map((lot, index) => {
    const own = values[index] ?? 0;
    return {
      ...lot,
      value: own,
      gain: cents(own - lot.cost),
      category: holdingCategory(lot.acquiredAt, now),
    };
  });
}
