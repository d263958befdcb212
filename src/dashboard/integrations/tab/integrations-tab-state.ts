import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { Integration, IntegrationListItem } from '@core/records/integration';
import type { UserTheme } from '@core/vocabulary/user';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import type { DashboardFilter } from '../../page/dashboard-tab';

export interface IntegrationsTabState {
  integrations: readonly IntegrationListItem[];
  loading: boolean;
  isFavoriteLoading: boolean;
  /** Of the page shown. */
  meta: PageMeta;
  /** There has been an answer for the filter, and no failure since: only then does an empty list say something. */
  isAnswered: boolean;
  hasFailed: boolean;
  filter: DashboardFilter;
  /** The deactivated ones. */
  hiddenIntegrations: readonly Integration[];
  isHiddenAnswered: boolean;
  hasHiddenFailed: boolean;
  breakdownDetails: BalanceDetails;
  mismatchesDetails: BalanceDetails;
  spamDetails: BalanceDetails;
  hideMismatchesBelowFiat: number;
  userTheme?: UserTheme;
  /** Null until an answer tells, as the last one. */
  isAnyWidgetSyncing: boolean | null;
  isSyncAllLoading: boolean;
  finishedInitialSync: boolean | null;
}

export const INTEGRATIONS_TAB_START: IntegrationsTabState = {
  integrations: [],
  loading: false,
  isFavoriteLoading: false,
  meta: DEFAULT_META,
  isAnswered: false,
  hasFailed: false,
  filter: {},
  hiddenIntegrations: [],
  isHiddenAnswered: false,
  hasHiddenFailed: false,
  breakdownDetails: {},
  mismatchesDetails: {},
  spamDetails: {},
  hideMismatchesBelowFiat: 0,
  isAnyWidgetSyncing: null,
  isSyncAllLoading: false,
  finishedInitialSync: null,
};
