/*
 * Describes what the holdings tab shows at one moment, and the values it starts from before
 * anything has loaded. The lists, their loading and failure flags and the settings that shape the
 * rows sit in one object, which is read as a whole.
 */
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import type { DashboardFilter } from '../../page/dashboard-tab';

export interface HoldingsTabState {
  holdings: readonly (AssetBalance | BalanceGroupItem)[];
  loading: boolean;
  isFavoriteLoading: boolean;
  /** Of the page shown. */
  meta: PageMeta;
  /** There has been an answer for the filter, and no failure since: only then does an empty list say something. */
  isAnswered: boolean;
  /**
   * Set by a failed load and cleared by the next answer. While the first load is pending, both
   * this and isAnswered are false.
   */
  hasFailed: boolean;
  filter: DashboardFilter;
  timeSelection: TimeScale;
  breakdownDetails: BalanceDetails;
  mismatchesDetails: BalanceDetails;
  groupsLoading: boolean;
  hideMismatchesBelowFiat: number;
  userTheme?: UserTheme;
  spamHoldings: readonly AssetBalance[];
  isSpamAnswered: boolean;
  hasSpamFailed: boolean;
  isGlobalCalculationRunning: boolean;
}

/**
 * The optional userTheme is left out here, so it is undefined until a value arrives.
 */
export const HOLDINGS_TAB_START: HoldingsTabState = {
  holdings: [],
  loading: false,
  isFavoriteLoading: false,
  meta: DEFAULT_META,
  isAnswered: false,
  hasFailed: false,
  filter: {},
  timeSelection: TimeScale.ONE_WEEK,
  breakdownDetails: {},
  mismatchesDetails: {},
  groupsLoading: false,
  hideMismatchesBelowFiat: 0,
  spamHoldings: [],
  isSpamAnswered: false,
  hasSpamFailed: false,
  isGlobalCalculationRunning: false,
};
