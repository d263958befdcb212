import { inject } from '@angular/core';
import type { GuardResult, UrlTree } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import type { Observable } from 'rxjs';
import { take } from 'rxjs';
import { AccountGateService } from './account-gate.service';
import { decide, isFinished } from './account.guards';
import { toUrlTree } from './to-url-tree';
import { injectWayOn } from './way-on';

const HISTORY_MESSAGE = 'migrationTool.migrationSuccess';

/** Opens the steps of the first-run setup. */
export function userIsInOnboardingGuard(): Observable<GuardResult> {
  const gate = inject(AccountGateService);
  const leadPast = injectWayOn();
  const leadOn = isDuringSetup() ? injectWayToEnd() : () => leadPast({ url: NavigationRoutes.Dashboard });
  gate.loadSettings();
  gate.loadIntegrations();
  return decide(status => !isFinished(status) || leadOn());
}

/** Opens the first step; whoever has done it goes on with the second one. */
export function userTaxResidencyNotSelectedGuard(): Observable<GuardResult> {
  const leadOn = isDuringSetup() ? toUrlTree : injectWayOn();
  return decide(
    ({ setupCompleted, hasIntegrations }) =>
      !setupCompleted || (!hasIntegrations && leadOn({ url: NavigationRoutes.SetupIntegration })),
  );
}

/** Opens the second step; without the first one the setup's last entry leads back to it. */
export function userHasNoIntegrationsGuard(): Observable<GuardResult> {
  return decide(({ setupCompleted, hasIntegrations }) => setupCompleted && !hasIntegrations);
}

/** Back leads to the step that is due, and past the setup only from the app's own pages. The settings open in both. */
const isDuringSetup = (): boolean => /^\/(setup|user)\//.test(inject(NavigationService).activeUrl());

/** Tells of the integration, unless its page has led on or an imported history has told already. */
function injectWayToEnd(): () => UrlTree {
  const isAtEnd = inject(NavigationService).activeUrl().startsWith(NavigationRoutes.SetupSuccess);
  const { items$ } = inject(SnackbarService);
  const successSnackbar = inject(SuccessSnackbarService);
  return () => {
    items$.pipe(take(1)).subscribe(items => {
      const isTold = items.some(({ visible, config }) => visible && config.id === HISTORY_MESSAGE);
      if (isAtEnd || isTold) return;
      successSnackbar.show('add-integration-success', 'dialog.addDepot.success', 10_000);
    });
    return toUrlTree({ url: NavigationRoutes.SetupSuccess });
  };
}
