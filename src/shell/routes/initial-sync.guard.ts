import { inject } from '@angular/core';
import type { GuardResult } from '@angular/router';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { dashboardLink } from '@core/navigation/dashboard-link';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { toUrlTree } from './to-url-tree';

/** While a new user's first import runs there is nothing to show but its progress. */
export function initialSyncFinishedGuard(): GuardResult {
  return !inject(IS_INITIAL_IMPORT_RUNNING)() || toUrlTree(dashboardLink(DashboardHoldingTab.INTEGRATIONS));
}
