import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { translationsLoadedGuard } from '@core/http/route-guards';
import { OnboardingSuccessComponent } from '@shell/setup/success/onboarding-success.component';
import { UserTaxResidencyComponent } from '@shell/setup/tax-residency/user-tax-residency.component';
import { UserOnboardingComponent } from '@shell/setup/user-onboarding.component';
import { AccountGateService } from './account-gate.service';
import {
  userHasNoIntegrationsGuard,
  userIsInOnboardingGuard,
  userTaxResidencyNotSelectedGuard,
} from './setup.guards';

/** The first-run setup. Whoever opens a step that is not due gets to the one that is. */
export const SETUP_ROUTES: Routes = [
  {
    path: '',
    component: UserOnboardingComponent,
    // The guards below have loaded the settings by then, which tell the language.
    canActivate: [translationsLoadedGuard],
    children: [
      {
        path: 'tax-residency',
        component: UserTaxResidencyComponent,
        canMatch: [userIsInOnboardingGuard, userTaxResidencyNotSelectedGuard],
      },
      {
        path: 'integration/add',
        data: { isOnboarding: true },
        canMatch: [userIsInOnboardingGuard, userHasNoIntegrationsGuard],
        loadChildren: () =>
          import('@integrations/add/add-integration.routes').then(file => file.ADD_INTEGRATION_ROUTES),
      },
      {
        path: 'integration/migration',
        data: { isOnboarding: true },
        canMatch: [userIsInOnboardingGuard, userHasNoIntegrationsGuard],
        loadComponent: () =>
          import('@integrations/migration/migration-tool-container.component').then(
            file => file.MigrationToolContainerComponent,
          ),
      },
      {
        path: 'success',
        component: OnboardingSuccessComponent,
        resolve: { userSettings: () => inject(AccountGateService).loadSettings() },
      },
      { path: '**', redirectTo: 'tax-residency' },
    ],
  },
];
