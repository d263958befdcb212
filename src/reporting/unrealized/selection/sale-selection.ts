import { getAssetBasketAssetIdCombined, getCombinedAssetIntegrationId } from '@core/assets/asset-identity';
import type {
  QuickOptimizerSelection,
  SelectedAsset,
  SelectedIntegration,
} from '@data/tax/optimization/quick-optimizer-selection';
import type { UnrealizedAsset } from '@data/tax/optimization/unrealized';
import type {
  AssetSelectionEvent,
  IntegrationSelectionEvent,
  SelectAllEvent,
  SoldAssetIds,
  TrancheSelectionEvent,
} from './selection-events';

// What would be sold, on three levels. An empty map or set is everything of its level. Null is nothing at the top, and
// everything below it. So nothing that is taken off may leave an empty map behind.
//
// The count tells what is selected: each change adds or takes off only what it changes.

type Selection = QuickOptimizerSelection;
type Assets = NonNullable<Selection['assets']>;
type AssetParts = Pick<SelectedAsset, 'integrations' | 'tranchesCount'>;
type IntegrationIds = Pick<IntegrationSelectionEvent, 'asset' | 'integrationId'>;
/** What the rows tell. */
type RowCounts = Pick<AssetSelectionEvent, 'tranchesCount' | 'integrationTranches'>;

export const NOTHING_SELECTED: Selection = { assets: null, totalTranchesSold: 0 };

export function selectAsset(selection: Selection, event: AssetSelectionEvent): Selection {
  const { asset, isSelected } = event;
  if (!isSelected) return putAsset(selection, asset, null, event);
  if (isWholeAsset(selection, asset)) return selection;
  // Under a filter the row can tell of less than is selected already.
  const tranchesCount = Math.max(event.tranchesCount, countTranches(findAsset(selection, asset), event));
  return putAsset(selection, asset, { integrations: new Map(), tranchesCount }, event);
}

export function selectIntegration(selection: Selection, event: IntegrationSelectionEvent): Selection {
  const { isSelected, integrationId } = event;
  if (!isSelected) return putIntegration(selection, event, null);
  const held = findIntegration(selection, event);
  if (isWholeAsset(selection, event.asset) || isWholeIntegration(held)) return selection;
  const tranchesCount = Math.max(event.tranchesCount, held?.trancheIds?.size ?? 0);
  return putIntegration(selection, event, { integrationId, trancheIds: new Set(), tranchesCount });
}

export function selectTranche(selection: Selection, event: TrancheSelectionEvent): Selection {
  const { isSelected, integrationId, trancheId } = event;
  const held = findIntegration(selection, event);
  if (isSelected && (isWholeAsset(selection, event.asset) || isWholeIntegration(held))) return selection;
  // One of them can't be left out of all: the others go with it. No row offers that.
  const trancheIds = new Set(held?.trancheIds);
  if (isSelected) trancheIds.add(trancheId);
  else trancheIds.delete(trancheId);
  return putIntegration(selection, event, trancheIds.size ? { integrationId, trancheIds } : null);
}

/** Under a filter these are the loaded rows, which is all that can be named. */
export function selectAll({ isSelected, totalTranches, filter, filteredAssets }: SelectAllEvent): Selection {
  if (!isSelected || !filteredAssets.length) return NOTHING_SELECTED;
  const isFiltered = Object.values(filter).some((value?: string | string[]) => value?.length);
  if (!isFiltered) return withCount(new Map(), totalTranches);
  const assets = filteredAssets.map(({ asset, totalTranches: tranchesCount }) =>
    toEntry(asset, { integrations: new Map(), tranchesCount }),
  );
  return withCount(
    new Map(assets),
    filteredAssets.reduce((sum, row) => sum + row.totalTranches, 0),
  );
}

/** What the server has counted. Everything of an empty portfolio is nothing. */
export const takeCounted = ({ assets, totalTranchesSold }: Selection): Selection =>
  assets && (assets.size || totalTranchesSold) ? withCount(assets, totalTranchesSold) : NOTHING_SELECTED;

/**
 * The rows between the one clicked last and this one, both included, get the state of this one. It comes last, since the
 * next range begins there.
 */
export function getRange(
  rows: readonly UnrealizedAsset[],
  anchor: number,
  { isSelected, itemIndex }: Pick<AssetSelectionEvent, 'isSelected' | 'itemIndex'>,
): AssetSelectionEvent[] {
  const first = Math.min(anchor, itemIndex);
  const range = rows
    .slice(first, Math.max(anchor, itemIndex) + 1)
    .map(({ asset: { assetId, basketId }, totalTranches }, index) => ({
      asset: { assetId, basketId },
      isSelected,
      tranchesCount: totalTranches,
      itemIndex: first + index,
    }));
  return anchor > itemIndex ? range.reverse() : range;
}

export const isEverything = ({ assets }: Selection): boolean => assets?.size === 0;

/** All of its integrations are selected, also those that are not loaded: none can be left out by itself. */
export function isWholeAsset(selection: Selection, asset: SoldAssetIds): boolean {
  const held = findAsset(selection, asset);
  return isEverything(selection) || (!!held && !held.integrations?.size);
}

/** The same for its tranches. */
export const isWholeIntegration = (held: SelectedIntegration | undefined): boolean =>
  !!held && !held.trancheIds?.size;

export const isSameSale = (a: Selection, b: Selection): boolean => nameParts(a) === nameParts(b);

function nameParts({ assets }: Selection): string {
  if (!assets) return 'nothing';
  const parts = [...assets.values()].flatMap(({ integrations, ...asset }) => {
    if (!integrations?.size) return getAssetBasketAssetIdCombined(asset);
    return [...integrations.values()].flatMap(({ integrationId, trancheIds }) => {
      const name = getCombinedAssetIntegrationId({ ...asset, integrationId });
      return trancheIds?.size ? Array.from(trancheIds, id => `${name}-${id}`) : name;
    });
  });
  return parts.sort().join();
}

const findAsset = ({ assets }: Selection, asset: SoldAssetIds): SelectedAsset | undefined =>
  assets?.get(getAssetBasketAssetIdCombined(asset));

const findIntegration = (
  selection: Selection,
  { asset, integrationId }: IntegrationIds,
): SelectedIntegration | undefined => findAsset(selection, asset)?.integrations?.get(integrationId);

/** A suggested integration that no loaded row knows counts as one tranche. */
function countTranches(
  held: SelectedAsset | undefined,
  { tranchesCount, integrationTranches }: RowCounts,
): number {
  if (!held) return 0;
  if (!held.integrations?.size) return held.tranchesCount ?? tranchesCount;
  return [...held.integrations.values()].reduce((sum, integration) => {
    if (integration.trancheIds?.size) return sum + integration.trancheIds.size;
    const inRow = integrationTranches?.get(integration.integrationId) ?? 1;
    return sum + (integration.tranchesCount ?? inRow);
  }, 0);
}

/** Without a next one the integration is taken off. */
function putIntegration(
  selection: Selection,
  { asset, integrationId, tranchesCount }: IntegrationIds & RowCounts,
  next: SelectedIntegration | null,
): Selection {
  const integrations = new Map(findAsset(selection, asset)?.integrations);
  if (next) integrations.set(integrationId, next);
  else integrations.delete(integrationId);
  const integrationTranches = new Map([[integrationId, tranchesCount]]);
  return putAsset(selection, asset, integrations.size ? { integrations } : null, {
    tranchesCount,
    integrationTranches,
  });
}

/** Without a next one the asset is taken off. */
function putAsset(
  selection: Selection,
  asset: SoldAssetIds,
  next: AssetParts | null,
  counts: RowCounts,
): Selection {
  const assets = new Map(selection.assets);
  assets.delete(getAssetBasketAssetIdCombined(asset));
  if (next) assets.set(...toEntry(asset, next));
  if (!assets.size) return NOTHING_SELECTED;
  const before = countTranches(findAsset(selection, asset), counts);
  const after = countTranches(findAsset({ ...selection, assets }, asset), counts);
  return withCount(assets, selection.totalTranchesSold + after - before);
}

const toEntry = ({ assetId, basketId }: SoldAssetIds, parts: AssetParts): [string, SelectedAsset] => [
  getAssetBasketAssetIdCombined({ assetId, basketId }),
  { assetId, basketId, ...parts },
];

/** While anything is selected, there is something to sell. */
const withCount = (assets: Assets, count: number): Selection => ({
  assets,
  totalTranchesSold: Math.max(1, count),
});
