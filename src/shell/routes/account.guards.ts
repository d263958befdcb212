import { inject } from '@angular/core';
import type { GuardResult } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { AccountStatus } from './account-gate.service';
import { AccountGateService } from './account-gate.service';
import { injectLateStart } from './late-start';
import { toUrlTree } from './to-url-tree';
import { injectWayOn } from './way-on';

/** Only starts the load; `userFinishedOnboardingGuard` waits for it. */
export function userIntegrationsLoadGuard(): boolean {
  inject(AccountGateService).loadIntegrations();
  return true;
}

/** Only starts the load; `userFinishedOnboardingGuard` waits for it. */
export function userDataLoadGuard(): boolean {
  inject(AccountGateService).loadSettings();
  return true;
}

/** Opens the app's own pages. Stands behind the two guards that start the loads. */
export function userFinishedOnboardingGuard(): Observable<GuardResult> {
  return decide(status => isFinished(status) || toUrlTree({ url: NavigationRoutes.Setup }));
}

/** Opens the steps of the first-run setup. */
export function userIsInOnboardingGuard(): Observable<GuardResult> {
  const gate = inject(AccountGateService);
  const leadOn = injectWayOn();
  gate.loadSettings();
  gate.loadIntegrations();
  return decide(status => !isFinished(status) || leadOn({ url: NavigationRoutes.Dashboard }));
}

/** Opens the first step; whoever has done it goes on with the second one. */
export function userTaxResidencyNotSelectedGuard(): Observable<GuardResult> {
  const leadOn = injectWayOn();
  return decide(
    ({ setupCompleted, hasIntegrations }) =>
      !setupCompleted || (!hasIntegrations && leadOn({ url: NavigationRoutes.SetupIntegration })),
  );
}

/** Opens the second step; without the first one the setup's last entry leads back to it. */
export function userHasNoIntegrationsGuard(): Observable<GuardResult> {
  return decide(({ setupCompleted, hasIntegrations }) => setupCompleted && !hasIntegrations);
}

const isFinished = ({ setupCompleted, hasIntegrations }: AccountStatus): boolean =>
  setupCompleted && hasIntegrations;

function decide(answer: (status: AccountStatus) => GuardResult): Observable<GuardResult> {
  const gate = inject(AccountGateService);
  return gate.status$.pipe(
    injectLateStart(() => gate.loadAnew()),
    map(answer),
  );
}
