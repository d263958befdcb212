/*
 * Turns the server's insights answer into the shape that the dashboard shows: facts that are null
 * or left out both become undefined, times become Date objects and assets get a picture address.
 * toInsights sends the nullable facts that need reshaping through mapIfThere, which calls a mapper
 * only when there is a value. The facts that contain an asset all map it with toInsightAsset, so
 * an asset has the same form in each of them.
 */
import { parseOptionalServerTime, parseServerTime } from '@core/dates/dates';
import { getAssetImage } from '@core/images/cdn-images';
import type { SharedAssetType } from '@core/vocabulary/assets';
import { toEnum } from '@core/vocabulary/to-enum';
import type { Asset } from '@data/shared.wire';
import type { Held, InsightsAnswer, Performer } from '../dashboard.wire';
import type { DashboardInsights, HeldAsset, InsightAsset, PerformingAsset } from './dashboard-insights';

export const toInsights = (answer: InsightsAnswer): DashboardInsights => ({
  investorSince: parseOptionalServerTime(answer.investorSince),
  taxFramework: answer.taxFramework ?? undefined,
  longestHoldingAsset: mapIfThere(answer.longestHoldingAsset, toHeldAsset),
  shortestHoldingAsset: mapIfThere(answer.shortestHoldingAsset, toHeldAsset),
  mostUsedIntegration: answer.mostUsedIntegration ?? undefined,
  biggestFiatBuy: mapIfThere(answer.biggestFiatBuy, ({ asset, inAmount, outAmount, transactionId }) => ({
    asset: toInsightAsset(asset),
    inAmount,
    outAmount,
    transactionId,
  })),
  bestPerformingAsset: mapIfThere(answer.bestPerformingAsset, toPerformingAsset),
  worstPerformingAsset: mapIfThere(answer.worstPerformingAsset, toPerformingAsset),
  portfolioAllTimeHigh: mapIfThere(answer.portfolioAllTimeHigh, ({ value, timestamp }) => ({
    value,
    timestamp: parseOptionalServerTime(timestamp),
  })),
  highestTransactionFee: mapIfThere(
    answer.highestTransactionFee,
    ({ asset, amount, value, transactionId }) => ({
      asset: toInsightAsset(asset),
      amount,
      value,
      transactionId,
    }),
  ),
});

/**
 * The text that goes with the picture falls back on the ticker: with name null and ticker "BTC",
 * getAssetImage gets "BTC", while `name` itself becomes undefined. An empty name is kept, because
 * `??` replaces only null and undefined.
 */
export const toInsightAsset = (asset: Asset): InsightAsset => ({
  assetId: asset.id,
  basketId: asset.basketId,
  image: getAssetImage(asset.image, asset.name ?? asset.ticker, asset.basketType).url,
  ticker: asset.ticker,
  name: asset.name ?? undefined,
  type: toEnum<SharedAssetType>(asset.basketType),
  contractAddress: asset.contractAddress ?? undefined,
  identifier: asset.identifier ?? undefined,
});

/**
 * The time is required in a held asset, hence parseServerTime and not the optional variant that
 * toInsights uses.
 */
const toHeldAsset = ({ asset, inHoldingSince }: Held): HeldAsset => ({
  asset: toInsightAsset(asset),
  inHoldingSince: parseServerTime(inHoldingSince),
});

const toPerformingAsset = ({ asset, fiatGain, percentage }: Performer): PerformingAsset => ({
  asset: toInsightAsset(asset),
  fiatGain,
  percentage,
});

/**
 * The loose comparison catches null and undefined alike, but lets 0, false and an empty text
 * through to `map`.
 */
const mapIfThere = <From, To>(value: From | null | undefined, map: (value: From) => To): To | undefined =>
  value == null ? undefined : map(value);
