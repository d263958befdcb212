import type { Asset, HoldingAsset, Id, Meta, Time } from '../shared.wire';
import type { Label } from '../transactions/transactions.wire';

// Announcements

export interface Announcement {
  id: Id;
  title: string;
  subTitle: string;
  buttonText: string;
  isCloseable?: boolean | null;
  link?: string | null;
  /** `type` is the member name of an icon, as "ACADEMIC_CAP". */
  icon?: { url: string; alt: string; type: string } | null;
  image?: { url: string; alt: string } | null;
  widget?: { type: 'countdown'; validUntil: Time } | null;
}

export interface AnnouncementsAnswer {
  announcements: Announcement[];
}

// Chart

export type ChartDays = '1' | '7' | '30' | '182' | '365' | 'all';

export interface DashboardChartQuery {
  days: ChartDays;
}

/** `time` in Unix seconds, ascending; points without a value are dropped. */
export interface ChartPoint {
  time: number;
  value: number | null;
}

export interface DashboardChartAnswer {
  data: { series: { data: ChartPoint[] }[]; isCalculating: boolean };
}

export type PerformanceKey =
  | 'unrealizedReturns'
  | 'realizedReturns'
  | 'costBasis'
  | 'fiatInvested'
  | 'netFiatInvested'
  | 'portfolioAllTimeHigh';

export interface PerformanceAnswer {
  data: Record<PerformanceKey, number | null>;
}

// Insights

export interface Held {
  asset: Asset;
  inHoldingSince: Time;
}

export interface Performer {
  asset: Asset;
  fiatGain: number;
  percentage: number;
}

export interface InsightsAnswer {
  investorSince?: Time | null;
  /** A country code; only upper case finds its name. */
  taxFramework?: string | null;
  longestHoldingAsset?: Held | null;
  shortestHoldingAsset?: Held | null;
  mostUsedIntegration?: { name: string; image: string; transactionCount: number } | null;
  biggestFiatBuy?: { asset: Asset; inAmount: number; outAmount: number; transactionId: string } | null;
  bestPerformingAsset?: Performer | null;
  worstPerformingAsset?: Performer | null;
  portfolioAllTimeHigh?: { value: number; timestamp: Time } | null;
  highestTransactionFee?: { asset: Asset; amount: number; value: number; transactionId: string } | null;
}

// Activity

export interface ActivityShare {
  count: number;
  allocation: number;
}

export interface ActivityAnswer {
  data: Partial<Record<Label, ActivityShare>>;
  otherTypes?: ActivityShare | null;
}

/** For "trade" one row each of "gain", "loss", "buy", "sell" and "fee", with `assets`; else one row per asset. */
export interface ActivityDetail {
  type: Label | 'gain' | 'loss' | 'buy' | 'sell';
  transactions: number;
  value: number;
  amount?: number | null;
  asset?: Asset | null;
  assets?: HoldingAsset[] | null;
}

export interface ActivityDetailAnswer {
  data: ActivityDetail[];
  meta: Meta;
  totalTransactions: number;
  totalValue: number;
}
