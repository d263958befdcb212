import { NavigationRoutes } from './navigation-routes';

/** The way to a tab of the tax reports. */
export const reportsLink = (selectedYear: number, tabId: 'reports' | 'results') => ({
  url: NavigationRoutes.Report,
  queryParams: { selectedYear: String(selectedYear), tabId },
});
