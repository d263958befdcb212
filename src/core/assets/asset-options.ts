import { DsCheckedState } from '@design-system/tokens/tokens';
import type { DropdownOption, FilterOption } from '../filter/filter-option';
import { getInitial } from '../records/initial';
import type { Asset, AssetAvatar } from './asset';
import { getAssetFilterId, getAssetOptionValue } from './asset-identity';
import { mapAssetLabel, withNftIdentifier } from './asset-labels';

type OptionAsset = Pick<Asset, 'assetId' | 'basketId' | 'ticker' | 'name' | 'identifier' | 'type'> &
  Partial<Pick<Asset, 'image' | 'isSpam'>>;

export function mapAssetToDropdownOption(asset: OptionAsset): DropdownOption {
  const { assetId, basketId, type, ticker } = asset;
  return {
    label: mapAssetLabel(asset),
    labelPostfixBadge: asset.isSpam ? 'SPAM' : undefined,
    value: getAssetOptionValue(asset),
    image: asset.image,
    type: assetId ? 'asset' : 'basket',
    asset: { assetId, basketId, type, ticker },
  };
}

export const mapAssetsToDropdownOptions = (assets: readonly Asset[]): DropdownOption[] =>
  assets.map(asset => mapAssetToDropdownOption(asset));

export function mapAssetToAvatar(
  { assetId, basketId, image, ticker }: Pick<Asset, 'assetId' | 'basketId' | 'image' | 'ticker'>,
  fallbackId: string | number,
): AssetAvatar {
  return { id: assetId ?? basketId ?? fallbackId, imageUrl: image, alt: ticker };
}

type FilterableAsset = Omit<Asset, 'isFavorite' | 'isSpam'>;

export function mapAssetsToFilterOptions(assets?: readonly FilterableAsset[] | null): FilterOption[] {
  return (assets ?? []).filter(({ assetId, basketId }) => assetId || basketId).map(toFilterOption);
}

function toFilterOption(asset: FilterableAsset): FilterOption {
  const { name, ticker, type, identifier, image, contractAddress = '' } = asset;
  const label = name ? `${name} (${withNftIdentifier(ticker, type, identifier)})` : ticker;
  return {
    label,
    searchValue: label + contractAddress,
    id: getAssetFilterId(asset),
    state: DsCheckedState.UNCHECKED,
    avatar: image,
    initials: image ? undefined : getInitial(label),
  };
}
