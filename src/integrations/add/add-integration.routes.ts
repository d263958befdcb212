import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, Routes, UrlTree } from '@angular/router';
import { Router } from '@angular/router';
import { AddIntegrationRoute, NavigationRoutes } from '@core/navigation/navigation-routes';
import { IntegrationAddPageComponent } from './integration-add-page.component';

/** The pages of a chain are of no use without one. */
export function blockchainIdGuard({ queryParamMap }: ActivatedRouteSnapshot): UrlTree | true {
  return queryParamMap.get('blockchainId') ? true : inject(Router).parseUrl(NavigationRoutes.AddIntegration);
}

export const ADD_INTEGRATION_ROUTES: Routes = [
  {
    path: '',
    component: IntegrationAddPageComponent,
    children: [
      {
        path: AddIntegrationRoute.ROOT,
        pathMatch: 'full',
        loadComponent: () =>
          import('../catalogue/overview/integrations-overview-page.component').then(
            file => file.IntegrationsOverviewPageComponent,
          ),
      },
      {
        path: AddIntegrationRoute.MANUAL,
        loadComponent: () =>
          import('../manual/integration-add-manual.component').then(
            file => file.IntegrationAddManualComponent,
          ),
      },
      {
        path: AddIntegrationRoute.BLOCKCHAIN,
        canActivate: [blockchainIdGuard],
        loadComponent: () =>
          import('../blockchain/integration-add-blockchain.component').then(
            file => file.IntegrationAddBlockchainComponent,
          ),
      },
      {
        path: AddIntegrationRoute.FUTURE_BLOCKCHAIN,
        canActivate: [blockchainIdGuard],
        loadComponent: () =>
          import('../future-blockchain/integration-add-future-blockchain.component').then(
            file => file.IntegrationAddFutureBlockchainComponent,
          ),
      },
      {
        path: AddIntegrationRoute.EXCHANGE,
        loadComponent: () =>
          import('../exchange/integration-add-exchange.component').then(
            file => file.IntegrationAddExchangeComponent,
          ),
      },
      {
        path: AddIntegrationRoute.FUTURE_EXCHANGE,
        loadComponent: () =>
          import('../future-exchange/integration-add-future-exchange.component').then(
            file => file.IntegrationAddFutureExchangeComponent,
          ),
      },
      {
        path: AddIntegrationRoute.GOVERNMENT_UPLOAD,
        loadComponent: () =>
          import('../government/integration-add-government.component').then(
            file => file.IntegrationAddGovernmentComponent,
          ),
      },
      {
        path: AddIntegrationRoute.WALLET,
        loadComponent: () =>
          import('../wallet/integration-add-wallet.component').then(
            file => file.IntegrationAddWalletComponent,
          ),
      },
      {
        path: AddIntegrationRoute.EXCEL,
        loadComponent: () =>
          import('../excel/integration-add-excel.component').then(file => file.IntegrationAddExcelComponent),
      },
    ],
  },
];
