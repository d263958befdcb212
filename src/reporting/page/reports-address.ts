import type { Params } from '@angular/router';
import { getYears } from '@core/dates/years';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { ReportsTab } from '@data/tax/reports/tax-report';

/** What an address says about the page: the year as the address writes it. */
export interface ReportsQueryParams {
  selectedYear?: string;
  tabId?: string;
}

export const REPORTS_PARAMS = ['selectedYear', 'tabId'] as const satisfies (keyof ReportsQueryParams)[];

/** A year or tab that can't be chosen on the page is none. */
export function readReportsQuery({ selectedYear, tabId }: Params): {
  selectedYear: number;
  currentTabId: ReportsTab;
} {
  return {
    selectedYear: getYears().find(year => String(year) === selectedYear) ?? new Date().getFullYear(),
    currentTabId: isEnumValue(tabId, ReportsTab) ? tabId : ReportsTab.RESULTS,
  };
}
