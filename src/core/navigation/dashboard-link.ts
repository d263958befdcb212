import type { DashboardHoldingTab } from './navigation-routes';
import { NavigationRoutes } from './navigation-routes';

/** The way to a tab of the dashboard, and to the entries there that a text finds. */
export function dashboardLink(tabId: DashboardHoldingTab, query?: string) {
  return {
    url: NavigationRoutes.Dashboard,
    queryParams: {
      tabId,
      ...(query && { query }),
      // The router takes no notice of a query that it knows already, although the dashboard shows something else by now.
      queryParamsUpdateId: String(Math.random()),
    },
  };
}
