import type { TaxCategory } from '@core/records/tax-category';
import { toTaxCategory } from '../categories/tax-category-mapping';
import type * as wire from '../tax.wire';
import type { OptimizationAsset } from './optimization-asset';
import { toOptimizationAsset } from './optimization-asset';

export enum SummaryTab {
  OPTIMIZABLE_RETURN = 'optimizable-return',
  NON_OPTIMIZABLE_RETURN = 'non-optimizable-return',
}

/** What this year's taxes come to, and what sales could change about it. */
export interface TaxOptimizationSummary {
  harvestableLosses: number;
  optimizableReturn?: OptimizationReturn;
  nonOptimizableReturn?: OptimizationReturn;
  /** Something changed since the last calculation. */
  shouldCalculate: boolean;
}

export interface OptimizationReturn {
  totalReturn: number;
  detailsPerTaxCategory: TaxCategoryReturn[];
}

export interface TaxCategoryReturn {
  taxationStatementType: TaxCategory;
  total: number;
  unrealizedLosses?: number;
  unrealizedGains?: number;
  /** After a simulated sale only, as `soldAssets`. */
  simulatedReturn?: number;
  soldAssets?: OptimizationAsset[];
}

export interface SimulatedSaleDetails {
  soldTranches: { totalTranchesSold: number };
  soldAssets?: OptimizationAsset[];
  salesValue: number;
  postSalesPortfolioValue: number;
}

/** The summary as it would be after a sale. */
export interface SimulatedSaleResult extends TaxOptimizationSummary {
  simulatedSaleDetails: SimulatedSaleDetails;
}

export const toTaxSummary = (answer: wire.OptimizationSummary): TaxOptimizationSummary => ({
  harvestableLosses: answer.harvestableLosses,
  optimizableReturn: toReturn(answer.optimizableReturn),
  nonOptimizableReturn: toReturn(answer.nonOptimizableReturn),
  shouldCalculate: answer.shouldCalculate,
});

export const toSimulatedSaleResult = (answer: wire.SimulatedSaleAnswer): SimulatedSaleResult => {
  const { soldTranches, soldAssets, salesValue, postSalesPortfolioValue } = answer.simulatedSaleDetails;
  return {
    ...toTaxSummary(answer),
    simulatedSaleDetails: {
      soldTranches,
      soldAssets: soldAssets?.assets.map(toOptimizationAsset),
      salesValue,
      postSalesPortfolioValue,
    },
  };
};

function toReturn(answer: wire.Return | null | undefined): OptimizationReturn | undefined {
  return answer
    ? {
        totalReturn: answer.totalReturn,
        detailsPerTaxCategory: answer.detailsPerTaxCategory.map(toCategoryReturn),
      }
    : undefined;
}

const toCategoryReturn = (answer: wire.CategoryReturn): TaxCategoryReturn => ({
  taxationStatementType: toTaxCategory(answer.taxationStatementType),
  total: answer.total,
  unrealizedLosses: answer.unrealizedLosses ?? undefined,
  unrealizedGains: answer.unrealizedGains ?? undefined,
  simulatedReturn: answer.simulatedReturn ?? undefined,
  soldAssets: answer.soldAssets?.assets.map(toOptimizationAsset),
});
