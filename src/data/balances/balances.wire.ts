/*
 * Declares the JSON shapes that the balance, asset, group and NFT endpoints take and give. They
 * exist for the compiler alone, so nothing checks an answer against them at run time. Optional
 * members mostly allow `null` too, so readers have to cope with both. Balances refer to their
 * integration or group by id, and the answer lists those once in `widgets`, where the mapping has
 * to look them up.
 */
import type { GroupType, IntegrationType } from '../integrations/integrations.wire';
import type { Asset, HoldingAsset, Meta, SortDir, TaxConfig } from '../shared.wire';

// Holdings

export interface Amounts {
  amount: number;
  value: number;
  allocation: number;
}

/**
 * The member names also serve as sort keys in `BalanceQuery`, so a new period here widens the
 * allowed `sortKey` values as well.
 */
export interface Changes {
  oneDay: number;
  oneWeek: number;
  oneMonth: number;
  sixMonths: number;
  oneYear: number;
}

/**
 * JSON has no notation for infinity, so that case needs a flag next to the number.
 */
export interface PercentGain {
  value: number;
  isInfinite: boolean;
}

/**
 * `calculated` and `synced` are two views of the same holding, and the difference members belong
 * to that pair. Just `differenceAmount` is certain to be there; the value may be missing.
 */
export interface Balance {
  asset: HoldingAsset;
  widgetId?: number | null;
  /** Counts when `widgetId` is absent or 0. */
  groupId?: number | null;
  /** From the transactions. */
  calculated: Amounts;
  /** As the source reports it. */
  synced: Amounts;
  differenceAmount: number;
  differenceValue?: number | null;
  changes: Changes;
  price: number;
  gain: number;
  overallCost: number;
  unitCost: number;
  performance?: PercentGain | null;
}

export interface IntegrationWidget {
  id: number;
  name: string;
  image: string;
  type: IntegrationType;
  groupName?: string | null;
  product?: string | null;
}

/**
 * Carries complete balances, which have ids of their own to resolve.
 */
export interface GroupWidget {
  id: number;
  name: string;
  image: string;
  type: GroupType;
  /** The balances of its members. */
  widgets: Balance[];
}

/**
 * Both kinds have a `type`, but from different sets. The member `widgets` exists on the group
 * alone, so testing for that key narrows the union.
 */
export type BalanceWidget = IntegrationWidget | GroupWidget;

export interface Totals {
  valueByBaseBasket: number;
  valueByBtc: number;
  amount: number;
}

/**
 * Paging and `isAboveThreshold` are required; every other member may be left out.
 */
export interface BalanceQuery {
  page: number;
  pageSize: number;
  isFavorite?: boolean | null;
  hasMismatch?: boolean | null;
  q?: string | null;
  isAboveThreshold: boolean;
  /**
   * The template type expands to `changes.oneDay`, `changes.oneWeek` and so on, one for each
   * member of `Changes`.
   */
  sortKey?: 'value' | 'name' | 'performance' | `changes.${keyof Changes}` | null;
  sortDir?: SortDir | null;
  /** One asset across integrations. */
  assetId?: string | null;
  /** One integration across assets. */
  widgetId?: number | null;
  returnGroups?: boolean | null;
  isSpam?: boolean | null;
  includeChildMismatches?: boolean | null;
}

/**
 * Leaves out `groupId` because the presence of that key marks a group in the mixed list. A plain
 * entry that carried it, even as `null`, would be taken for a group.
 */
export type HoldingEntry = Omit<Balance, 'groupId'>;

/** Told apart by the key `groupId`, whatever its value. */
export interface HoldingGroupEntry {
  groupId: number;
  groupName: string;
  isFavorite: boolean;
  balances: Balance[];
  /**
   * Has no `amount`, unlike `Amounts`, so code that handles entries and groups alike cannot read
   * one here.
   */
  synced: { value: number; allocation: number };
  gain: number;
  overallCost: number;
  performance?: PercentGain | null;
}

/** Every `widgetId` or `groupId` of a balance, also of one inside a group, stands in `widgets`. */
export interface GroupedBalancesAnswer {
  data: (HoldingEntry | HoldingGroupEntry)[];
  widgets: BalanceWidget[];
  totalBalanceSynced: Totals;
  meta: Meta;
}

/** Every `widgetId` or `groupId` of a balance stands in `widgets`. */
export interface BalancesAnswer {
  data: Balance[];
  widgets: BalanceWidget[];
  totalBalanceSynced: Totals;
  totalBalanceCalculated: Totals;
  summarizedDifferenceValue: number;
  summarizedDifferenceAmount: number;
  /**
   * `filters` and `issues` can each be missing or `null`, so the count needs optional chaining at
   * both levels and a decision for the case without a number.
   */
  meta: Meta & { filters?: { issues?: { mismatchedBalance: number } | null } | null };
}

/**
 * The literal type rules out a second page; what lies beyond the first is covered by
 * `otherBalance` in the answer.
 */
export interface BalanceAllocationQuery {
  page: 1;
  pageSize: number;
}

export interface BalanceAllocation {
  asset: HoldingAsset;
  amount: number;
  value: number;
  changes: Changes;
  allocation: number;
}

export interface BalanceAllocationAnswer {
  data: BalanceAllocation[];
  meta: Meta;
  /**
   * Like `Totals` but without `amount`, so the two types are not interchangeable.
   */
  totalBalanceValue: { valueByBaseBasket: number; valueByBtc: number };
  /** Sum of the rest. */
  otherBalance?: { value: number; allocation: number } | null;
}

export interface OverallBalanceAnswer {
  overallByBtc: number;
  overallByBaseBasket: number;
}

/** One asset, or all of the integration. */
export interface FixMismatchBody {
  widgetId: number;
  assetId?: string | null;
}

// Assets

export interface AssetSearchQuery {
  q?: string | null;
  limit?: number | null;
  own?: boolean | null;
  ownBalances?: boolean | null;
  includeNftAssets?: boolean | null;
  excludeFiat?: boolean | null;
}

export interface AssetSearchAnswer {
  assets: HoldingAsset[];
}

export interface SpamBody {
  assetIds: string[];
}

export interface FiatBasket {
  id: number;
  ticker: string;
  name: string;
  image: string;
  taxConfig?: TaxConfig | null;
}

export interface FiatBasketsAnswer {
  baskets: FiatBasket[];
}

// Groups of holdings

export interface BalanceGroup {
  id: number;
  name: string;
  assets?: HoldingAsset[] | null;
}

export interface BalanceGroupsAnswer {
  data: BalanceGroup[];
}

/**
 * Takes a first asset along with the name, which fits the rule that a group without members does
 * not last.
 */
export interface CreateBalanceGroupBody {
  name: string;
  assetId: string;
}

/**
 * Besides the id, a request carries what it wants to change: a favourite toggle sends `groupId`
 * and `isFavorite` alone. To add `eth` to a group of `btc`, `assetIds` has to be `['btc', 'eth']`,
 * as `['eth']` would drop `btc`.
 */
export interface UpdateBalanceGroupBody {
  isFavorite?: boolean | null;
  name?: string | null;
  groupId: number;
  /** The complete new list; [] ends the group. */
  assetIds?: string[] | null;
}

// NFTs

export type FloorPriceAsset = Pick<Asset, 'id' | 'name' | 'image' | 'ticker'>;

export interface NftCollectionsQuery {
  isFavorite?: boolean | null;
  sortDir?: SortDir | null;
  page: number;
  pageSize: number;
  sortKey?: 'collectionValue' | 'name' | 'floorValue' | null;
  q?: string | null;
  /**
   * Either `true` or left out; the type does not allow `false`.
   */
  isHidden?: true | null;
}

/** Prices are in units of `floorPriceAsset`, values in the reporting currency. */
export interface NftCollection {
  basketId: number;
  name: string;
  image: string;
  blockchainId: number;
  blockchainImage: string;
  isFavorite: boolean;
  itemCount: number;
  integrationCount: number;
  collectionPrice: number;
  collectionValue: number;
  floorPrice: number;
  floorPriceAsset: FloorPriceAsset;
}

export interface NftCollectionsAnswer {
  data: NftCollection[];
  meta: Meta;
}

/** Without `basketId` the gallery of all. */
export interface NftsQuery {
  basketId?: number | null;
  sortDir?: SortDir | null;
  sortKey?: 'floorValue' | 'name' | null;
  page: number;
  pageSize: number;
  q?: string | null;
  isFavorite?: boolean | null;
}

/**
 * Follows the same units as the collection: with ETH as the floor price asset, a `floorPrice` of 1
 * can stand beside a `floorValue` of 2000.
 */
export interface Nft {
  assetId: string;
  basketId: number;
  name: string;
  identifier: string;
  blockchainId: number;
  blockchainImage: string;
  isFavorite: boolean;
  /**
   * One NFT sits in exactly one integration, whereas a collection can span several and gives their
   * number.
   */
  widget: { id: number; name: string; image: string };
  floorPrice: number;
  floorValue: number;
  floorPriceAsset: FloorPriceAsset;
  mediaType: 'image' | 'video';
  mediaUrl: string;
  mediaThumbnail?: string | null;
  markets?: { url: string; image: string; name: string }[] | null;
}

export interface NftsAnswer {
  data: Nft[];
  meta: Meta;
}
