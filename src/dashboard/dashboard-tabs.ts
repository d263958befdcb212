import { InjectionToken } from '@angular/core';
import type { DashboardTab } from './page/dashboard-tab';

/** The tabs that exist. The strip has an order of its own. */
export const DASHBOARD_TABS = new InjectionToken<readonly DashboardTab[]>('DASHBOARD_TABS', {
  providedIn: 'root',
  factory: () => [],
});
