import { splitAssetFilterIds } from '@core/assets/asset-identity';
import { parseOptionalServerTime } from '@core/dates/dates';
import type { SortingDirection } from '@core/vocabulary/sorting';
import { toEnum } from '@core/vocabulary/to-enum';
import { toTaxCategory } from '../categories/tax-category-mapping';
import type * as wire from '../tax.wire';
import { toOptimizationAsset } from './optimization-asset';
import type {
  UnrealizedAsset,
  UnrealizedAssetIntegration,
  UnrealizedAssetQuery,
  UnrealizedPageMeta,
  UnrealizedTranche,
} from './unrealized';

/** An empty list would filter everything away, so it stays out like a missing value. */
export function toAssetsBody(query: UnrealizedAssetQuery): wire.UnrealizedAssetsBody {
  const { page, pageSize, sortKey, sortDir, filter } = query;
  const { assetIds, basketIds } = splitAssetFilterIds(filter.asset);
  return {
    pagination: { page, pageSize, sortKey, sortDir },
    filter: {
      assetIds: assetIds?.length ? assetIds : undefined,
      basketIds: basketIds?.length ? basketIds : undefined,
      taxCategories: filter.taxCategories?.length ? filter.taxCategories : undefined,
      performanceTypes: filter.performanceType?.length ? filter.performanceType : undefined,
    },
  };
}

export const toUnrealizedAsset = (row: wire.UnrealizedAsset): UnrealizedAsset => ({
  ...toFigures(row),
  asset: toOptimizationAsset(row.asset),
  totalTranches: row.totalTranches,
});

export const toUnrealizedIntegration = (row: wire.UnrealizedIntegration): UnrealizedAssetIntegration => {
  const { name, img, integrationId } = row.integration;
  return {
    ...toFigures(row),
    integration: { name, img: { url: img.url, alttag: img.alttag }, integrationId },
    totalTranches: row.totalTranches,
  };
};

export const toUnrealizedTranche = (row: wire.UnrealizedTranche): UnrealizedTranche => ({
  ...toFigures(row),
  id: row.id,
  acquisitionDate: parseOptionalServerTime(row.acquisitionDate),
  taxCategory: toTaxCategory(row.taxCategory),
  transactionId: row.transactionId,
  costBasisMethod: row.costBasisMethod ?? undefined,
  acquisitionTimeStart: parseOptionalServerTime(row.acquisitionTimeStart),
  acquisitionTimeEnd: parseOptionalServerTime(row.acquisitionTimeEnd),
});

export const toUnrealizedPageMeta = (meta: wire.UnrealizedAssetsAnswer['meta']): UnrealizedPageMeta => ({
  page: meta.page,
  pageSize: meta.pageSize,
  sortDir: toEnum<SortingDirection>(meta.sortDir),
  sortKey: meta.sortKey,
  total: meta.total,
  totalPages: meta.totalPages,
});

const toFigures = ({ balance, costBase, marketValue, gainLoss }: wire.Unrealized): wire.Unrealized => ({
  balance,
  costBase,
  marketValue,
  gainLoss,
});
