import type { TaxAsset, Unrealized } from '../../src/data/tax/tax.wire';
import { findAsset, holdingAssetOf, toAsset } from '../ledger/assets';
import type { TaxCategoryKey } from '../ledger/books';
import { groupBy } from '../ledger/grouping';
import type { LedgerAsset } from '../ledger/ledger-asset';
import { pageOf } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { ValuedLot } from '../ledger/positions';
import { sumCents, units } from '../ledger/rounding';

export interface HeldLot extends ValuedLot {
  asset: LedgerAsset;
}

/** A filter of the optimiser: one value may stand without a list. */
type Choice = string | string[] | null | undefined;

export function allows(choice: Choice, value: string): boolean {
  const wanted = typeof choice === 'string' ? [choice] : (choice ?? []);
  return wanted.length === 0 || wanted.includes(value);
}

/**
 * Every lot that could be sold. The reporting currency has no gains, so it is none of them. Lots come out of a
 * calculation: before the first one there are none.
 */
export function heldLots({ figures, calculations }: Portfolio, categories?: Choice): HeldLot[] {
  if (calculations.overall.successes === 0) return [];
  return figures.positions
    .filter(({ asset }) => asset.id !== figures.currency)
    .flatMap(({ asset, lots }) => lots.map(lot => ({ ...lot, asset })))
    .filter(lot => allows(categories, lot.category));
}

export function lotsOfAsset(lots: HeldLot[], assetId: string): HeldLot[] {
  const asset = findAsset(assetId) && holdingAssetOf(assetId);
  return lots.filter(lot => lot.asset === asset);
}

export function sumLots(lots: HeldLot[]): Unrealized {
  return {
    balance: units(lots.reduce((sum, lot) => sum + lot.amount, 0)),
    costBase: sumCents(lots, lot => lot.cost),
    marketValue: sumCents(lots, lot => lot.value),
    gainLoss: sumCents(lots, lot => lot.gain),
  };
}

/**
 * Losses and gains that a sale could still realize in a category. An asset counts with all its lots of the
 * category together, as the list of assets shows it.
 */
export function lossesAndGains(lots: HeldLot[], category: TaxCategoryKey): { losses: number; gains: number } {
  const own = lots.filter(lot => lot.category === category);
  const results = [...groupBy(own, lot => lot.asset).values()].map(group => sumLots(group).gainLoss);
  return {
    losses: sumCents(results, result => Math.min(0, result)),
    gains: sumCents(results, result => Math.max(0, result)),
  };
}

export function toTaxAsset(asset: LedgerAsset, origin: string): TaxAsset {
  const { id, basketId, ticker, name, type, identifier } = asset;
  return {
    assetId: id,
    basketId,
    ticker,
    name: identifier ? `${name} #${identifier}` : name,
    type,
    image: toAsset(asset, origin).image,
  };
}

/** Pages of the optimiser also say how many there are. */
export function taxPageOf<T>(items: T[], pagination: { page: number; pageSize: number }) {
  const { data, meta } = pageOf(items, pagination);
  return { data, meta: { ...meta, totalPages: Math.max(1, Math.ceil(meta.total / meta.pageSize)) } };
}
