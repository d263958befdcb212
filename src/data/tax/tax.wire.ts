/*
 * Types the JSON exchanged with the tax endpoints; nothing here runs, so no answer is checked
 * against it. Unrealized holdings are asked for at three levels: assets, the integrations that
 * hold one asset, and its tranches, where assetId and basketId name the asset in the two finer
 * requests. SaleSelection picks from the same levels, and SimulatedSaleAnswer is an
 * OptimizationSummary with details of the sale added. Many fields are both optional and nullable,
 * so readers must treat undefined and null alike.
 */
import type { AssetType, Id, Meta, SortDir, Time } from '../shared.wire';
import type { Label } from '../transactions/transactions.wire';

export interface TaxAsset {
  assetId: string;
  basketId?: number | null;
  ticker: string;
  name: string;
  type: AssetType;
  image?: string | null;
}

export interface TaxCategory {
  key: string;
  title: string;
  shortTitle: string;
}

// Calculation

export type CalculationStatus =
  'EMPTY' | 'PROCESSING' | 'COMPLETED' | 'COMPLETED_WITH_FALLBACK' | 'ERROR' | 'VALIDATION_ERROR';

/**
 * The date is separate from the status, so its presence does not tell that the latest run
 * succeeded.
 */
export interface RecalculationStatusAnswer {
  status: CalculationStatus;
  lastSuccessfulCalculationDate?: Time | null;
}

// Reports

export type FileType =
  'REPORT' | 'TRANSACTION_DETAILS' | 'TAX_FORMS' | 'FYRO' | 'CSV_EXPORT' | 'OLD_REPORT_DESIGN';

/**
 * Differs from the TaxReport model in two ways that a mapping must bridge: calculatedAt is a wire
 * Time instead of a Date, and the taxable gains may be null.
 */
export interface CalculatedTaxReport {
  taxReportId: string;
  year: number;
  title: string;
  isFavorite: boolean;
  transactionCount: number;
  calculatedAt: Time;
  taxableGain1?: { title: string; value: number } | null;
  taxableGain2?: { title: string; value: number } | null;
  baseAsset: { sign: string };
  hasFiles: FileType[];
}

/** Favourites first. */
export interface CalculatedTaxReportsAnswer {
  reports: CalculatedTaxReport[];
  favoriteCount: number;
}

export type AuthorityCountry = 'AT' | 'BE' | 'DE' | 'CH' | 'US' | 'FR' | 'ES' | 'NL' | 'GB' | 'IT' | 'INT';

export interface ReportConfigurationAnswer {
  year: number;
  currency: string;
  transactionCount: number;
  authority: { country: AuthorityCountry; title: string };
  costBasisTracking: string;
  costBasisMethods: string[];
}

export interface ReportResultAnswer {
  year: number;
  status: CalculationStatus;
  lastSuccessfulCalculationDate?: Time | null;
  totalSuccessfulCalculations: number;
}

/**
 * A null costBasis or proceed means that there is no figure, which is not the same as 0; gain is
 * always given.
 */
export interface TaxLabelSummary {
  label: Label;
  transactions: number;
  costBasis?: number | null;
  proceed?: number | null;
  gain: number;
}

export interface TaxationStatementSummary {
  taxationStatementType: TaxCategory;
  totalGain?: number | null;
  labelSummary?: TaxLabelSummary[] | null;
}

/**
 * The list of summaries itself may be missing or null, whereas the TaxResults model requires an
 * array.
 */
export interface TaxResultsAnswer {
  baseAsset: { sign: string };
  harvestableLosses?: number | null;
  taxationStatementSummaries?: TaxationStatementSummary[] | null;
}

export interface ReportPart {
  downloadUrl: string;
  title: string;
  reportPartType: FileType;
  /** Without a dot. */
  extension: string;
}

export interface ReportDownloadAnswer {
  reportParts?: ReportPart[] | null;
}

/**
 * At least one of the two fields has to be there, so an empty change does not compile.
 */
export type PatchReportBody = { isFavorite: boolean } | { title: string };

export interface TaxCategoriesQuery {
  calculationFlow: 'taxResults' | 'taxOptimization';
}

export interface TaxCategoriesAnswer {
  taxCategories: TaxCategory[];
}

// Optimisation

export interface CategoryReturn {
  taxationStatementType: TaxCategory;
  /** Realized this year. */
  total: number;
  /** Absent, as `unrealizedGains`: tax-free. */
  unrealizedLosses?: number | null;
  /**
   * Zero is a figure and not the tax-free case, so test for null or undefined rather than for a
   * falsy value.
   */
  unrealizedGains?: number | null;
  /** After a simulated sale only, as `soldAssets`. */
  simulatedReturn?: number | null;
  soldAssets?: { assets: TaxAsset[] } | null;
}

export interface Return {
  totalReturn: number;
  detailsPerTaxCategory: CategoryReturn[];
}

export interface OptimizationSummary {
  harvestableLosses: number;
  optimizableReturn?: Return | null;
  nonOptimizableReturn?: Return | null;
  shouldCalculate: boolean;
}

export interface UnrealizedUserAssetsAnswer {
  assets: TaxAsset[];
}

/**
 * The four figures that assets, integrations and tranches have in common, so that each level can
 * be shown in the same way.
 */
export interface Unrealized {
  balance: number;
  costBase: number;
  marketValue: number;
  gainLoss: number;
}

/**
 * Sorting is optional here and knows one key, while the request for integrations demands both key
 * and direction and the one for tranches has neither.
 */
export interface UnrealizedAssetsBody {
  pagination: { page: number; pageSize: number; sortKey?: 'gainLoss' | null; sortDir?: SortDir | null };
  filter: {
    assetIds?: string[] | null;
    basketIds?: number[] | null;
    /** One value may stand without a list. */
    taxCategories?: string | string[] | null;
    /** Of "gain" and "loss"; one value may stand without a list. */
    performanceTypes?: string | string[] | null;
  };
}

export interface UnrealizedAsset extends Unrealized {
  asset: TaxAsset;
  totalTranches: number;
}

/**
 * The meta repeats the sorting that was applied, which matters because a request may leave it out.
 */
export interface UnrealizedAssetsAnswer {
  data: UnrealizedAsset[];
  meta: Meta & { sortKey: string; sortDir: SortDir; totalPages: number };
  /** Counts all pages. */
  totalTranches: number;
}

/**
 * Covers one asset, so assetId is required here, where the request for assets takes optional lists
 * of ids.
 */
export interface UnrealizedIntegrationsBody {
  pagination: { page: number; pageSize: number; sortDir: SortDir; sortKey: string };
  assetId: string;
  basketId?: number | null;
  filter: { taxCategories?: string | string[] | null };
}

export interface UnrealizedIntegration extends Unrealized {
  integration: { integrationId: number; name: string; img: { url: string; alttag: string } };
  totalTranches: number;
}

export interface UnrealizedIntegrationsAnswer {
  data: UnrealizedIntegration[];
  meta: Meta & { totalPages: number };
}

export interface UnrealizedTranchesBody {
  pagination: { page: number; pageSize: number };
  assetId: string;
  basketId?: number | null;
  filter: { taxCategories?: string | string[] | null };
}

/**
 * One acquired lot with its own tax category; its acquisition is given as a date, as a start and
 * end, or not at all, since all three may be null.
 */
export interface UnrealizedTranche extends Unrealized {
  id: Id;
  transactionId: string;
  taxCategory: TaxCategory;
  acquisitionDate?: Time | null;
  costBasisMethod?: string | null;
  acquisitionTimeStart?: Time | null;
  acquisitionTimeEnd?: Time | null;
}

export interface UnrealizedTranchesAnswer {
  data: UnrealizedTranche[];
  meta: Meta & { totalPages: number };
}

export type QuickOptimizerMode = 'maximumLosses' | 'taxFree' | 'sellEverything';

export interface QuickOptimizerQuery {
  mode: QuickOptimizerMode;
}

export interface IntegrationSaleSelection {
  integrationId: number;
  /** Null and [] both mean all of them. */
  trancheIds: Id[] | null;
}

export interface AssetSaleSelection {
  assetId: string;
  basketId?: number | null;
  /** Null and [] both mean all of them. */
  integrations: IntegrationSaleSelection[] | null;
}

/**
 * Null changes its meaning with the level: for assets it selects nothing, but for integrations and
 * trancheIds it selects all. For example, one asset with integrations [{ integrationId: 7,
 * trancheIds: [] }] sells every tranche of that asset in integration 7 and leaves other assets
 * alone.
 */
export interface SaleSelection {
  totalTranchesSold: number;
  /** Null: nothing; []: everything. */
  assets: AssetSaleSelection[] | null;
}

/**
 * Inherits the summary, so the returns can be read by the same code before and after a simulated
 * sale.
 */
export interface SimulatedSaleAnswer extends OptimizationSummary {
  simulatedSaleDetails: {
    soldTranches: { totalTranchesSold: number };
    soldAssets?: { assets: TaxAsset[] } | null;
    salesValue: number;
    postSalesPortfolioValue: number;
  };
}
