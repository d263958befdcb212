import type { Routes } from '@angular/router';
import { translationsLoadedGuard } from '@core/http/route-guards';
import { DEVELOPMENT_ROUTES } from './development.routes';

export const APP_ROUTES: Routes = [
  ...DEVELOPMENT_ROUTES,
  {
    path: '**',
    canActivate: [translationsLoadedGuard],
    loadComponent: () => import('@ui/pages/not-found/not-found.component').then(file => file.NotFoundComponent),
  },
];
