/*
 * Builds complete records from a few defaults, with the caller's changes spread last so that they
 * win. Nested objects are replaced whole, not merged: a changed synced must bring all its fields.
 * A holding takes its asset id and image from the ticker, so BTC becomes btc and btc.png. A heldBy
 * record is a Bitcoin holding plus a widget whose id is the length of its name, so Ledger gets 6,
 * and names of equal length share an id.
 */
import type { Asset } from '@core/assets/asset';
import { SharedAssetType } from '@core/vocabulary/assets';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';

// Records for tests and component samples.

export const holding = (
  asset: Partial<Asset> & Pick<Asset, 'ticker'>,
  change: Partial<AssetBalance> = {},
): AssetBalance => ({
  asset: {
    assetId: asset.ticker.toLowerCase(),
    basketId: 1,
    image: `/cdn/images/coins/${asset.ticker.toLowerCase()}.png`,
    type: SharedAssetType.Crypto,
    isFavorite: false,
    isSpam: false,
    ...asset,
  },
  calculated: { amount: 0.4182, value: 28914.07, allocation: 47.93 },
  synced: { amount: 0.4182, value: 28914.07, allocation: 47.93 },
  differenceAmount: 0,
  differenceValue: 0,
  changes: { oneDay: 0.4, oneWeek: 2.31, oneMonth: -4.2, sixMonths: 18.6, oneYear: 41 },
  price: 69139.33,
  gain: 8120.44,
  overallCost: 20793.63,
  unitCost: 49721.74,
  performance: { value: 39.05, isInfinite: false },
  ...change,
});

/**
 * The totals are fixed and aren't summed from the balances, so pass both where they have to agree.
 */
export const holdingGroup = (change: Partial<BalanceGroupItem> = {}): BalanceGroupItem => ({
  groupId: 7,
  groupName: 'Savings',
  image: '/cdn/images/groups/manualGroup.svg',
  isFavorite: false,
  balances: [],
  synced: { value: 9118.8, allocation: 15.12 },
  overallCost: 7084.69,
  gain: 2034.11,
  performance: { value: 28.71, isInfinite: false },
  ...change,
});

/** Where a holding is held. */
export const heldBy = (name: string, change: Partial<AssetBalance> = {}, groupName?: string): AssetBalance =>
  holding(
    { ticker: 'BTC', name: 'Bitcoin' },
    {
      widget: {
        id: name.length,
        name,
        img: { url: '/cdn/images/coins/sol.png', alttag: name },
        type: SharedIntegrationType.EXCHANGE,
        groupName,
      },
      ...change,
    },
  );

/**
 * Stands for a load that ended well. The total follows the data, while itemsCount stays 0 unless
 * it is given.
 */
export const detailOf = (
  data: readonly AssetBalance[],
  change: Partial<BalanceDetail> = {},
): BalanceDetail => ({
  data,
  meta: { page: 1, pageSize: 6, total: data.length },
  itemsCount: 0,
  query: { pagination: { page: 1, size: 6, items: 0 } },
  loading: false,
  reloading: false,
  error: null,
  isOutdated: false,
  isLoaded: true,
  ...change,
});
