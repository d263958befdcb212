import { InjectionToken } from '@angular/core';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { InsightsTabComponent } from './insights/insights-tab.component';
import type { DashboardTab } from './page/dashboard-tab';

/** The tabs that exist. The strip has an order of its own. */
export const DASHBOARD_TABS = new InjectionToken<readonly DashboardTab[]>('DASHBOARD_TABS', {
  providedIn: 'root',
  factory: () => [{ id: DashboardHoldingTab.INSIGHTS, component: InsightsTabComponent }],
});
