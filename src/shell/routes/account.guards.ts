import { inject } from '@angular/core';
import type { GuardResult } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { AccountStatus } from './account-gate.service';
import { AccountGateService } from './account-gate.service';
import { injectLateStart } from './late-start';
import { toUrlTree } from './to-url-tree';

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

export const isFinished = ({ setupCompleted, hasIntegrations }: AccountStatus): boolean =>
  setupCompleted && hasIntegrations;

/** Waits until it is known how far the user has come. */
export function decide(answer: (status: AccountStatus) => GuardResult): Observable<GuardResult> {
  const gate = inject(AccountGateService);
  return gate.status$.pipe(
    injectLateStart(() => gate.loadAnew()),
    map(answer),
  );
}
