import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { environment } from '@core/environment/environment';
import { translationsLoadedGuard } from '@core/http/route-guards';
import '@design-system/preload';
import { RouteWithAnnouncementComponent } from '@shell/announcements/route-with-announcement.component';
// On hand when the first of these pages shows.
import '@shell/root/signed-in-menu.component';
import { announcementsAheadGuard } from '@shell/announcements/announcements.guard';
import { LayoutInternalComponent } from '@ui/layout/internal/layout-internal.component';
import { userDataLoadGuard, userFinishedOnboardingGuard, userIntegrationsLoadGuard } from './account.guards';
import { integrationsAvailabilityResolver, reauthIntegrationResolver } from './dashboard.resolvers';
import { initialSyncFinishedGuard } from './initial-sync.guard';

/** The app itself, for people who are through with the first-run setup. Each page is loaded on demand. */
const FEATURE_ROUTES: Routes = [
  {
    path: 'dashboard',
    component: RouteWithAnnouncementComponent,
    canMatch: [announcementsAheadGuard],
    children: [
      {
        path: '',
        resolve: {
          areIntegrationsAvailable: integrationsAvailabilityResolver,
          reauthIntegration: reauthIntegrationResolver,
        },
        loadComponent: () =>
          import('@dashboard/page/dashboard.component').then(file => file.DashboardComponent),
      },
    ],
  },
  {
    path: 'transactions',
    canMatch: [initialSyncFinishedGuard],
    loadComponent: () =>
      import('@transactions/page/transactions.component').then(file => file.TransactionsComponent),
  },
  {
    path: 'reports',
    canMatch: [initialSyncFinishedGuard],
    loadComponent: () => import('@reporting/page/reports.component').then(file => file.ReportsComponent),
  },
  // The year stands in the query, if anywhere.
  { path: 'reports/:year', redirectTo: 'reports' },
  {
    path: 'unrealized',
    canMatch: [initialSyncFinishedGuard],
    loadComponent: () =>
      import('@reporting/unrealized/page/tax-optimization.component').then(
        file => file.TaxOptimizationComponent,
      ),
  },
  {
    path: 'integration/add',
    // Named in both places that mount these pages: a query parameter of that name would count otherwise.
    data: { isOnboarding: false },
    loadChildren: () =>
      import('@integrations/add/add-integration.routes').then(file => file.ADD_INTEGRATION_ROUTES),
  },
  {
    path: 'integration/migration',
    data: { isOnboarding: false },
    loadComponent: () =>
      import('@integrations/migration/migration-tool-container.component').then(
        file => file.MigrationToolContainerComponent,
      ),
  },
  {
    path: '404',
    loadComponent: () =>
      import('@ui/pages/not-found/not-found.component').then(file => file.NotFoundComponent),
  },
];

/** Also for people who have no integration yet. */
const USER_ROUTES: Routes = [
  {
    path: 'settings',
    loadComponent: () =>
      import('@user/settings/quillory-settings-wrapper.component').then(
        file => file.QuillorySettingsWrapperComponent,
      ),
  },
  {
    path: 'notifications',
    loadComponent: () =>
      import('@user/notifications/notifications.component').then(file => file.NotificationsComponent),
  },
  {
    path: 'organizations',
    canMatch: [() => inject(environment).hasSharedAccessSettings],
    loadComponent: () =>
      import('@user/organizations/organizations.component').then(file => file.OrganizationsComponent),
  },
];

/** Loaded for signed-in people only: the guards bring the data layer along. */
export const SIGNED_IN_ROUTES: Routes = [
  {
    path: '',
    component: LayoutInternalComponent,
    canActivate: [userIntegrationsLoadGuard, userDataLoadGuard, userFinishedOnboardingGuard],
    // After the ones above, since the settings tell the language.
    canActivateChild: [translationsLoadedGuard],
    children: FEATURE_ROUTES,
  },
  {
    path: 'user',
    component: LayoutInternalComponent,
    canActivate: [userIntegrationsLoadGuard, userDataLoadGuard],
    canActivateChild: [translationsLoadedGuard],
    children: USER_ROUTES,
  },
  {
    path: 'setup',
    loadChildren: () => import('./setup.routes').then(file => file.SETUP_ROUTES),
  },
];
