import type { SharedAssetType } from '@core/vocabulary/assets';
import type { InsightsAnswer } from '../dashboard.wire';

/** An asset as the insights show it. */
export interface InsightAsset {
  assetId: string;
  basketId: number;
  /** Never empty: a placeholder stands in where the server has no picture. */
  image: string;
  ticker: string;
  name?: string;
  type: SharedAssetType;
  contractAddress?: string;
  identifier?: string;
}

export interface HeldAsset {
  asset: InsightAsset;
  inHoldingSince: Date;
}

export interface PerformingAsset {
  asset: InsightAsset;
  fiatGain: number;
  percentage: number;
}

/** Facts about the user's portfolio; the server leaves out what it cannot tell. */
export interface DashboardInsights {
  investorSince?: Date;
  /** Code of the country whose tax rules apply. */
  taxFramework?: string;
  longestHoldingAsset?: HeldAsset;
  shortestHoldingAsset?: HeldAsset;
  mostUsedIntegration?: NonNullable<InsightsAnswer['mostUsedIntegration']>;
  biggestFiatBuy?: { asset: InsightAsset; inAmount: number; outAmount: number; transactionId: string };
  bestPerformingAsset?: PerformingAsset;
  worstPerformingAsset?: PerformingAsset;
  portfolioAllTimeHigh?: { value: number; timestamp?: Date };
  highestTransactionFee?: { asset: InsightAsset; amount: number; value: number; transactionId: string };
}
