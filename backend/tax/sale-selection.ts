import type { QuickOptimizerMode, SaleSelection } from '../../src/data/tax/tax.wire';
import type { LedgerAsset } from '../ledger/assets';
import { groupBy } from '../ledger/grouping';
import type { HeldLot } from './unrealized';
import { lotsOfAsset, sumLots } from './unrealized';

/** What a mode of the quick optimizer would sell. */
export function suggestSale(lots: HeldLot[], mode: QuickOptimizerMode): SaleSelection {
  if (mode === 'sellEverything') {
    return { totalTranchesSold: lots.length, assets: lots.length > 0 ? [] : null };
  }
  const wanted = mode === 'taxFree' ? lots.filter(lot => lot.category === 'long') : losingLots(lots);
  return { totalTranchesSold: wanted.length, assets: wanted.length > 0 ? selectionOf(wanted, lots) : null };
}

/** All short-term lots of the assets that lose with them. */
function losingLots(lots: HeldLot[]): HeldLot[] {
  const short = lots.filter(lot => lot.category === 'short');
  return [...groupBy(short, lot => lot.asset).values()].filter(own => sumLots(own).gainLoss < 0).flat();
}

/** An empty list stands for all of its level, so that the client shows it as selected as a whole. */
function selectionOf(wanted: HeldLot[], lots: HeldLot[]): SaleSelection['assets'] {
  return [...groupBy(wanted, lot => lot.asset)].map(([asset, own]) => {
    const all = lotsOfAsset(lots, asset.id);
    const { id: assetId, basketId } = asset;
    if (own.length === all.length) {
      return { assetId, basketId, integrations: [] };
    }
    const integrations = [...groupBy(own, lot => lot.widgetId)].map(([integrationId, sold]) => {
      const isWhole = sold.length === all.filter(lot => lot.widgetId === integrationId).length;
      return { integrationId, trancheIds: isWhole ? [] : sold.map(lot => lot.id) };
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
