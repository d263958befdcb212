import { inject } from '@angular/core';
import type { GuardResult } from '@angular/router';
import { RedirectCommand } from '@angular/router';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { dashboardLink } from '@core/navigation/dashboard-link';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { TranslationService } from '@core/translations/translation.service';
import { TranslateService } from '@ngx-translate/core';
import { take } from 'rxjs';
import { toUrlTree } from './to-url-tree';

/** While a new user's first import runs there is nothing to show but its progress. */
export function initialSyncFinishedGuard(): GuardResult {
  if (!inject(IS_INITIAL_IMPORT_RUNNING)()) return true;
  tellWhenPageOpens();
  const progress = toUrlTree(dashboardLink(DashboardHoldingTab.INTEGRATIONS));
  // Else Back would lead from the dashboard to the dashboard.
  return inject(NavigationService).activeUrl().startsWith(NavigationRoutes.Dashboard)
    ? new RedirectCommand(progress, { replaceUrl: true })
    : progress;
}

/** Most people come from that very dashboard, and would see nothing happen. */
function tellWhenPageOpens(): void {
  const { addSnackbar$ } = inject(SnackbarService);
  const translateService = inject(TranslateService);
  // A link may have started the app just now.
  inject(TranslationService)
    .isLanguageSettled$.pipe(take(1))
    .subscribe(() =>
      addSnackbar$.next({
        id: 'opens-after-import',
        content: String(translateService.instant('client.opensAfterImport')),
        duration: 5000,
        hasHideButton: true,
      }),
    );
}
