import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import type { Id } from '@data/shared.wire';
import type { SaleSelection } from '../tax.wire';

/** Ways in which the server suggests what to sell. */
export enum QuickOptimizerMode {
  MAXIMUM_LOSSES = 'maximumLosses',
  TAX_FREE = 'taxFree',
  EVERYTHING = 'sellEverything',
}

/** What was picked as a whole remembers what it brought: its row can tell another number once the filter changes. */
interface Picked {
  /** Absent where only the server has counted. */
  tranchesCount?: number;
}

/** One purchase may be left out of a sale, or a whole integration: null and an empty set both mean all of it. */
export interface SelectedIntegration extends Picked {
  integrationId: number;
  trancheIds: ReadonlySet<Id> | null;
}

/** Null and an empty map both mean all integrations. */
export interface SelectedAsset extends Picked {
  assetId: string;
  basketId?: number;
  integrations: ReadonlyMap<number, SelectedIntegration> | null;
}

/** What the user would sell. */
export interface QuickOptimizerSelection {
  totalTranchesSold: number;
  /** By both ids of the asset. Unlike further down, null means nothing and an empty map means everything. */
  assets: ReadonlyMap<string, SelectedAsset> | null;
}

export const toSelection = ({ totalTranchesSold, assets }: SaleSelection): QuickOptimizerSelection => ({
  totalTranchesSold,
  assets: toMap(assets, getAssetBasketAssetIdCombined, ({ assetId, basketId, integrations }) => ({
    assetId,
    basketId: basketId ?? undefined,
    integrations: toMap(
      integrations,
      ({ integrationId }) => integrationId,
      ({ integrationId, trancheIds }) => ({ integrationId, trancheIds: trancheIds && new Set(trancheIds) }),
    ),
  })),
});

export const toSaleSelection = ({ totalTranchesSold, assets }: QuickOptimizerSelection): SaleSelection => ({
  totalTranchesSold,
  assets: toList(assets, ({ assetId, basketId, integrations }) => ({
    assetId,
    basketId,
    integrations: toList(integrations, ({ integrationId, trancheIds }) => ({
      integrationId,
      trancheIds: trancheIds && [...trancheIds],
    })),
  })),
});

const toMap = <Entry, Key, Value>(
  entries: readonly Entry[] | null,
  toKey: (entry: Entry) => Key,
  toValue: (entry: Entry) => Value,
): Map<Key, Value> | null => entries && new Map(entries.map(entry => [toKey(entry), toValue(entry)]));

const toList = <Value, Entry>(
  map: ReadonlyMap<unknown, Value> | null,
  toEntry: (value: Value) => Entry,
): Entry[] | null => map && Array.from(map.values(), toEntry);
