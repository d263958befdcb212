import { SharedAssetType } from '../vocabulary/assets';
import type { AssetFilterIds } from './asset';

// An asset goes by three names, which must not be mixed up:
// - its key in maps and keyed state, of both ids;
// - its filter id, which also stands in page addresses: the basket for what is traded, the asset for an NFT;
// - its value in dropdowns, the bare id that forms send.

interface AssetIds {
  assetId?: string | null;
  basketId?: number | null;
}

export interface AssetIdentity extends AssetIds {
  type?: `${SharedAssetType}`;
}

/** A coin has an asset id for each chain it lives on, and one basket for all of them. That of an NFT is its collection. */
export const getCoinBasket = (asset: AssetIdentity | null | undefined): number | null =>
  asset?.type === SharedAssetType.Nft ? null : (asset?.basketId ?? null);

/** Whether two records name one asset, on whatever chain. Without ids there is nothing to be the same. */
export function isSameAsset(
  first: AssetIdentity | null | undefined,
  second: AssetIdentity | null | undefined,
): boolean {
  if (!first || !second) return false;
  if (first.assetId && first.assetId === second.assetId) return true;
  const coin = getCoinBasket(first);
  return !!coin && coin === getCoinBasket(second);
}

export function getAssetBasketAssetIdCombined({ assetId, basketId }: AssetIds): string {
  return `${basketId ?? ''}${assetId ?? ''}`;
}

/** Key of one asset within one integration. */
export function getCombinedAssetIntegrationId({
  integrationId,
  ...asset
}: AssetIds & { integrationId: number | string }): string {
  return `${getAssetBasketAssetIdCombined(asset)}-${integrationId}`;
}

export function getAssetFilterId({ assetId, basketId, type }: AssetIdentity): string {
  return type !== SharedAssetType.Nft && basketId ? `basket_${basketId}` : `asset_${assetId ?? ''}`;
}

/** Sorts filter ids for a request. They may come from an address, so what is none is skipped. */
export function splitAssetFilterIds(filterIds?: string | readonly string[] | null): AssetFilterIds {
  if (!filterIds?.length) return {};
  const assetIds: string[] = [];
  const basketIds: number[] = [];
  for (const filterId of [filterIds].flat()) {
    const [kind, id, ...rest] = filterId.split('_');
    if (!id || rest.length) continue;
    if (kind === 'asset') assetIds.push(id);
    if (kind === 'basket' && !Number.isNaN(Number(id))) basketIds.push(Number(id));
  }
  return { assetIds, basketIds };
}

/** -1 stands for an asset without any id. */
export function getAssetOptionValue({ assetId, basketId }: AssetIds): string | number {
  return assetId || basketId || -1;
}
