import type { ImageInfo } from '@core/images/image-info';
import type { PageMeta } from '@core/paging/page-meta';
import type { TaxCategory } from '@core/records/tax-category';
import type { SortingDirection } from '@core/vocabulary/sorting';
import type { Id } from '@data/shared.wire';
import type { OptimizationAsset } from './optimization-asset';

export enum UnrealizedSort {
  GAIN_LOSS_ASC = 'gainLossAsc',
  GAIN_LOSS_DESC = 'gainLossDesc',
}

export enum PerformanceType {
  GAIN = 'gain',
  LOSS = 'loss',
}

/** Filters also come from page addresses, where a list of one is the bare value. */
type OneOrMore<Value> = Value | Value[];

/** What the unrealised gains are filtered by; a member without a value filters nothing. */
export interface UnrealizedFilter {
  /** "asset_" and an asset id, or "basket_" and a basket id. */
  asset?: OneOrMore<string>;
  /** Keys of tax categories. */
  taxCategories?: OneOrMore<string>;
  performanceType?: OneOrMore<`${PerformanceType}`>;
}

export interface UnrealizedAssetQuery {
  page: number;
  pageSize: number;
  sortKey?: 'gainLoss';
  sortDir?: SortingDirection;
  filter: UnrealizedFilter;
}

export interface UnrealizedIntegrationQuery {
  page: number;
  pageSize: number;
  sortKey: string;
  sortDir: SortingDirection;
  assetId: string;
  basketId?: number;
  taxCategories?: UnrealizedFilter['taxCategories'];
}

export interface UnrealizedTrancheQuery {
  page: number;
  pageSize: number;
  assetId: string;
  basketId?: number;
  integrationId: number;
  taxCategories?: UnrealizedFilter['taxCategories'];
}

/** What is still held: its cost against today's value, in the user's currency. */
interface Unrealized {
  balance: number;
  costBase: number;
  marketValue: number;
  gainLoss: number;
}

export interface UnrealizedAsset extends Unrealized {
  asset: OptimizationAsset;
  /** Purchases of which something is left. */
  totalTranches: number;
}

export interface UnrealizedAssetIntegration extends Unrealized {
  integration: { name: string; img: ImageInfo; integrationId: number };
  totalTranches: number;
}

/** What is left of one purchase. */
export interface UnrealizedTranche extends Unrealized {
  id: Id;
  acquisitionDate?: Date;
  taxCategory: TaxCategory;
  transactionId: string;
  costBasisMethod?: string;
  acquisitionTimeStart?: Date;
  acquisitionTimeEnd?: Date;
}

export type UnrealizedPageMeta = Required<PageMeta>;

export interface UnrealizedAssetPage {
  data: UnrealizedAsset[];
  meta: UnrealizedPageMeta;
  /** Of all pages. */
  totalTranches: number;
}

export interface UnrealizedAssetIntegrationPage {
  data: UnrealizedAssetIntegration[];
  meta: PageMeta;
}

export interface UnrealizedTranchePage {
  data: UnrealizedTranche[];
  meta: PageMeta;
}
