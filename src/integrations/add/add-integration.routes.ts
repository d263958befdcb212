import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, Routes, UrlTree } from '@angular/router';
import { Router } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { IntegrationAddPageComponent } from './integration-add-page.component';

/** The pages of a chain are of no use without one. */
export function blockchainIdGuard({ queryParamMap }: ActivatedRouteSnapshot): UrlTree | true {
  return queryParamMap.get('blockchainId') ? true : inject(Router).parseUrl(NavigationRoutes.AddIntegration);
}

export const ADD_INTEGRATION_ROUTES: Routes = [
  {
    path: '',
    component: IntegrationAddPageComponent,
    children: [],
  },
];
