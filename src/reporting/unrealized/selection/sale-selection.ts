import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import type { Id } from '@data/shared.wire';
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

export const NOTHING_SELECTED: Selection = { assets: null, totalTranchesSold: 0 };

const ALL = 'all';

export function selectAsset(selection: Selection, event: AssetSelectionEvent): Selection {
  const { asset, isSelected, tranchesCount } = event;
  const held = selection.assets?.get(getAssetBasketAssetIdCombined(asset));
  const heldCount = held ? countTranches(held, event) : 0;
  if (!isSelected) return putAsset(selection, asset, null, -heldCount);
  return isEverything(selection)
    ? selection
    : putAsset(selection, asset, new Map(), Math.max(0, tranchesCount - heldCount));
}

export function selectIntegration(selection: Selection, event: IntegrationSelectionEvent): Selection {
  const { isSelected, tranchesCount } = event;
  const held = getHeldTranches(selection, event);
  const heldCount = held === ALL ? tranchesCount : held.size;
  if (!isSelected) return putIntegration(selection, event, new Set(), -heldCount);
  return held === ALL
    ? selection
    : putIntegration(selection, event, ALL, Math.max(0, tranchesCount - heldCount));
}

export function selectTranche(selection: Selection, event: TrancheSelectionEvent): Selection {
  const { isSelected, trancheId, tranchesCount } = event;
  const held = getHeldTranches(selection, event);
  if (held === ALL) {
    // One of them can't be left out of all: the others go with it. No row offers that.
    return isSelected ? selection : putIntegration(selection, event, new Set(), -tranchesCount);
  }
  if (held.has(trancheId) === isSelected) return selection;
  const tranches = new Set(held);
  if (isSelected) tranches.add(trancheId);
  else tranches.delete(trancheId);
  return putIntegration(selection, event, tranches, isSelected ? tranchesCount : -tranchesCount);
}

/** Under a filter these are the loaded rows, which is all that can be named. */
export function selectAll({ isSelected, totalTranches, filter, filteredAssets }: SelectAllEvent): Selection {
  if (!isSelected || !filteredAssets.length) return NOTHING_SELECTED;
  const isFiltered = Object.values(filter).some((value?: string | string[]) => value?.length);
  if (!isFiltered) return withCount(new Map(), totalTranches);
  const assets = filteredAssets.map(({ asset }) => toEntry(asset, new Map()));
  return withCount(
    new Map(assets),
    filteredAssets.reduce((sum, row) => sum + row.totalTranches, 0),
  );
}

/** What the server has counted. Everything of an empty portfolio is nothing. */
export const takeCounted = ({ assets, totalTranchesSold }: Selection): Selection =>
  assets && (assets.size || totalTranchesSold) ? withCount(assets, totalTranchesSold) : NOTHING_SELECTED;

/** The rows between the one changed last and this one, both included, get the state of this one. */
export function getRange(
  rows: readonly UnrealizedAsset[],
  anchor: number,
  { isSelected, itemIndex }: Pick<AssetSelectionEvent, 'isSelected' | 'itemIndex'>,
): AssetSelectionEvent[] {
  const first = Math.min(anchor, itemIndex);
  return rows
    .slice(first, Math.max(anchor, itemIndex) + 1)
    .map(({ asset: { assetId, basketId }, totalTranches }, index) => ({
      asset: { assetId, basketId },
      isSelected,
      tranchesCount: totalTranches,
      itemIndex: first + index,
    }));
}

export const isEverything = ({ assets }: Selection): boolean => assets?.size === 0;

function getHeldTranches(
  selection: Selection,
  { asset, integrationId }: Pick<IntegrationSelectionEvent, 'asset' | 'integrationId'>,
): ReadonlySet<Id> | typeof ALL {
  if (isEverything(selection)) return ALL;
  const held = selection.assets?.get(getAssetBasketAssetIdCombined(asset));
  if (!held) return new Set();
  if (!held.integrations?.size) return ALL;
  const integration = held.integrations.get(integrationId);
  if (!integration) return new Set();
  return integration.trancheIds?.size ? integration.trancheIds : ALL;
}

/** A suggested integration that no loaded row knows counts as one tranche. */
function countTranches(
  { integrations }: SelectedAsset,
  { tranchesCount, integrationTranches }: AssetSelectionEvent,
): number {
  if (!integrations?.size) return tranchesCount;
  return [...integrations.values()].reduce((sum, { integrationId, trancheIds }) => {
    if (trancheIds?.size) return sum + trancheIds.size;
    return sum + (integrationTranches?.get(integrationId) ?? 1);
  }, 0);
}

function putIntegration(
  selection: Selection,
  { asset, integrationId }: Pick<IntegrationSelectionEvent, 'asset' | 'integrationId'>,
  tranches: ReadonlySet<Id> | typeof ALL,
  difference: number,
): Selection {
  const held = selection.assets?.get(getAssetBasketAssetIdCombined(asset));
  const integrations = new Map<number, SelectedIntegration>(held?.integrations);
  if (tranches === ALL) integrations.set(integrationId, { integrationId, trancheIds: new Set() });
  else if (tranches.size) integrations.set(integrationId, { integrationId, trancheIds: tranches });
  else integrations.delete(integrationId);
  return putAsset(selection, asset, integrations.size ? integrations : null, difference);
}

/** Without integrations the asset is taken off. */
function putAsset(
  selection: Selection,
  asset: SoldAssetIds,
  integrations: SelectedAsset['integrations'],
  difference: number,
): Selection {
  const assets = new Map(selection.assets);
  const [key, entry] = toEntry(asset, integrations);
  if (integrations) assets.set(key, entry);
  else assets.delete(key);
  return assets.size ? withCount(assets, selection.totalTranchesSold + difference) : NOTHING_SELECTED;
}

const toEntry = (
  { assetId, basketId }: SoldAssetIds,
  integrations: SelectedAsset['integrations'],
): [string, SelectedAsset] => [
  getAssetBasketAssetIdCombined({ assetId, basketId }),
  { assetId, basketId, integrations },
];

/** While anything is selected, there is something to sell. */
const withCount = (assets: Assets, count: number): Selection => ({
  assets,
  totalTranchesSold: Math.max(1, count),
});
