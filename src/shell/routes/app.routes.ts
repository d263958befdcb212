import type { Routes } from '@angular/router';
import { nextTask } from '@core/turns/turns';
import { DEVELOPMENT_ROUTES } from './development.routes';
import { noPageRedirect, startRedirect } from './session.guards';
import { signedInGuard } from './signed-in.guard';

/**
 * Every address of the app. The table of each side loads only for those who may open its pages, so what a page needs
 * is imported there and not here.
 */
export const APP_ROUTES: Routes = [
  ...DEVELOPMENT_ROUTES,
  { path: '', pathMatch: 'full', redirectTo: startRedirect },
  {
    path: '',
    canMatch: [signedInGuard],
    loadChildren: () => import('./signed-in.routes').then(nextTask).then(file => file.SIGNED_IN_ROUTES),
  },
  {
    path: '',
    loadChildren: () => import('./signed-out.routes').then(file => file.SIGNED_OUT_ROUTES),
  },
  { path: '**', redirectTo: noPageRedirect },
];
