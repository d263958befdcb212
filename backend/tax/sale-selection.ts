import type { QuickOptimizerMode, SaleSelection } from '../../src/data/tax/tax.wire';
import { groupBy } from '../ledger/grouping';
import type { LedgerAsset } from '../ledger/ledger-asset';
import type { HeldLot } from './unrealized';
import { lotsOfAsset, sumLots } from './unrealized';

/** What a mode of the quick optimizer would sell. */
export function suggestSale(lots: HeldLot[], mode: QuickOptimizerMode): SaleSelection {
  if (mode === 'sellEverything') {
    return { totalTranchesSold: lots.length, assets: lots.length > 0 ? [] : null };
  }
  const isTaxFree = mode === 'taxFree';
  const wanted = isTaxFree ? lots.filter(lot => lot.category === 'long') : losingLots(lots);
  const assets = wanted.length > 0 ? selectionOf(wanted, lots, isTaxFree ? null : []) : null;
  return { totalTranchesSold: wanted.length, assets };
}

/** All short-term lots of the assets that lose with them. */
function losingLots(lots: HeldLot[]): HeldLot[] {
  const short = lots.filter(lot => lot.category === 'short');
  return [...groupBy(short, lot => lot.asset).values()].filter(own => sumLots(own).gainLoss < 0).flat();
}

/**
 * `all` stands for the whole of a level, so that the client shows it as selected as a whole. Below the assets
 * null and an empty list both do.
 */
function selectionOf(wanted: HeldLot[], lots: HeldLot[], all: null | never[]): SaleSelection['assets'] {
  return [...groupBy(wanted, lot => lot.asset)].map(([asset, own]) => {
    const held = lotsOfAsset(lots, asset.id);
    const { id: assetId, basketId } = asset;
    if (own.length === held.length) {
      return { assetId, basketId, integrations: all };
    }
    const integrations = [...groupBy(own, lot => lot.widgetId)].map(([integrationId, sold]) => {
      const isWhole = sold.length === held.filter(lot => lot.widgetId === integrationId).length;
      return { integrationId, trancheIds: isWhole ? all : sold.map(lot => lot.id) };
    });
    return { assetId, basketId, integrations };
  });
}

/** The lots that a selection means: null for nothing at all, an empty list for everything. */
export function selectedLots(lots: HeldLot[], { assets }: SaleSelection): HeldLot[] {
  if (!assets) {
    return [];
  }
  if (assets.length === 0) {
    return lots;
  }
  const selected = assets.flatMap(({ assetId, integrations }) => {
    const own = lotsOfAsset(lots, assetId);
    if (!integrations?.length) {
      return own;
    }
    return integrations.flatMap(({ integrationId, trancheIds }) =>
      own.filter(
        lot =>
          lot.widgetId === integrationId && (!trancheIds?.length || trancheIds.map(String).includes(lot.id)),
      ),
    );
  });
  return [...new Set(selected)];
}

export function assetsOf(lots: HeldLot[]): LedgerAsset[] {
  return [...new Set(lots.map(lot => lot.asset))];
}
