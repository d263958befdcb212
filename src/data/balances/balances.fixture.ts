/*
 * Builds wire answers for tests from fixed defaults. The functions that make one entry let the
 * test replace members by a shallow merge, and the answer functions wrap given entries in totals
 * and paging data. The nested constants are shared between all results, so a test must replace
 * them and not modify them in place.
 */
import type * as wire from './balances.wire';

// Answers for tests, with the members that a mapping needs.

const amounts: wire.Amounts = { amount: 2, value: 100, allocation: 50 };
const totals: wire.Totals = { valueByBaseBasket: 100, valueByBtc: 1, amount: 2 };

/**
 * The figures fit together: 2 units at 50 are worth 100, cost 2 × 45 = 90 and so gain 10. A change
 * replaces whole members, so a new `asset` or `synced` must be given in full, and related figures
 * do not follow.
 */
export const balance = (change: Partial<wire.Balance> = {}): wire.Balance => ({
  asset: { id: 'btc', basketId: 1, ticker: 'BTC', basketType: 'crypto', isFavorite: false, isSpam: false },
  calculated: amounts,
  synced: amounts,
  differenceAmount: 0,
  changes: { oneDay: 1, oneWeek: 1, oneMonth: 1, sixMonths: 1, oneYear: 1 },
  price: 50,
  gain: 10,
  overallCost: 90,
  unitCost: 45,
  ...change,
});

/**
 * `total` follows the entries passed in, while the page size stays 6 and one mismatch is reported
 * unless the test says otherwise.
 */
export const balancesAnswer = (
  data: wire.Balance[],
  widgets: wire.BalanceWidget[] = [],
  mismatchedBalance = 1,
): wire.BalancesAnswer => ({
  data,
  widgets,
  totalBalanceSynced: totals,
  totalBalanceCalculated: totals,
  summarizedDifferenceValue: 0,
  summarizedDifferenceAmount: 0,
  meta: { page: 1, pageSize: 6, total: data.length, filters: { issues: { mismatchedBalance } } },
});

/**
 * Describes the last page: with 10 per page and 11 in total, page 2 holds one entry. These numbers
 * stay the same whatever `data` contains.
 */
export const groupedAnswer = (data: wire.GroupedBalancesAnswer['data']): wire.GroupedBalancesAnswer => ({
  data,
  widgets: [],
  totalBalanceSynced: totals,
  meta: { page: 2, pageSize: 10, total: 11 },
});

const floorPriceAsset = { id: 'eth', name: 'Ether', image: 'eth.png', ticker: 'ETH' };

export const nft = (change: Partial<wire.Nft> = {}): wire.Nft => ({
  assetId: 'ape-1',
  basketId: 5,
  name: 'Ape',
  identifier: '1',
  blockchainId: 1,
  blockchainImage: 'chain.png',
  isFavorite: false,
  widget: { id: 3, name: 'Ledger', image: 'ledger.png' },
  floorPrice: 1,
  floorValue: 2000,
  floorPriceAsset,
  mediaType: 'image',
  mediaUrl: 'ape.png',
  ...change,
});

/**
 * Matches the NFT above through `basketId` 5: two items at a floor price of 1 make 2, and at a
 * floor value of 2000 make 4000.
 */
export const nftCollection = (change: Partial<wire.NftCollection> = {}): wire.NftCollection => ({
  basketId: 5,
  name: 'Apes',
  image: 'apes.png',
  blockchainId: 1,
  blockchainImage: 'chain.png',
  isFavorite: false,
  itemCount: 2,
  integrationCount: 1,
  collectionPrice: 2,
  collectionValue: 4000,
  floorPrice: 1,
  floorPriceAsset,
  ...change,
});
