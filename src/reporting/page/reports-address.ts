import type { Params } from '@angular/router';
import { getTaxYear, getYears } from '@core/dates/years';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { ReportsTab } from '@data/tax/reports/tax-report';

/** What an address says about the page: the year as the address writes it. */
export interface ReportsQueryParams {
  selectedYear?: string;
  tabId?: string;
}

export const REPORTS_PARAMS = ['selectedYear', 'tabId'] as const satisfies (keyof ReportsQueryParams)[];

/** A year or tab that can't be chosen on the page is none: the page begins with the tax year that runs. */
export function readReportsQuery(
  { selectedYear, tabId }: Params,
  country: string | null | undefined,
): { selectedYear: number; currentTabId: ReportsTab } {
  return {
    selectedYear: getYears().find(year => String(year) === selectedYear) ?? getTaxYear(country),
    currentTabId: isEnumValue(tabId, ReportsTab) ? tabId : ReportsTab.RESULTS,
  };
}
