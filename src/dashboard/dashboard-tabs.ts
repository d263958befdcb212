import { InjectionToken, inject } from '@angular/core';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { HoldingsSpamService } from './holdings/tab/holdings-spam.service';
import { HoldingsTabStateService } from './holdings/tab/holdings-tab-state.service';
import { HoldingsTabComponent } from './holdings/tab/holdings-tab.component';
import { IntegrationBreakdownService } from './integrations/tab/integration-breakdown.service';
import { IntegrationMismatchesService } from './integrations/tab/integration-mismatches.service';
import { IntegrationPanelsService } from './integrations/tab/integration-panels.service';
import { IntegrationSpamService } from './integrations/tab/integration-spam.service';
import { IntegrationsTabStateService } from './integrations/tab/integrations-tab-state.service';
import { NftTabStateService } from './nfts/nft-tab-state.service';
import type { DashboardTab } from './page/dashboard-tab';

/** The tabs that exist. The strip has an order of its own. */
export const DASHBOARD_TABS = new InjectionToken<readonly DashboardTab[]>('DASHBOARD_TABS', {
  providedIn: 'root',
  factory: () => [
    {
      id: DashboardHoldingTab.HOLDINGS,
      component: HoldingsTabComponent,
      providers: [HoldingsSpamService, HoldingsTabStateService],
      connectList: () => inject(HoldingsTabStateService),
    },
    {
      id: DashboardHoldingTab.INTEGRATIONS,
      loadComponent: () =>
        import('./integrations/tab/integrations-tab.component').then(file => file.IntegrationsTabComponent),
      providers: [
        IntegrationBreakdownService,
        IntegrationMismatchesService,
        IntegrationPanelsService,
        IntegrationSpamService,
        IntegrationsTabStateService,
      ],
      connectList: () => inject(IntegrationsTabStateService),
    },
    {
      id: DashboardHoldingTab.NFT,
      loadComponent: () => import('./nfts/nft-tab.component').then(file => file.NftTabComponent),
      providers: [NftTabStateService],
      connectList: () => inject(NftTabStateService),
    },
    {
      id: DashboardHoldingTab.INSIGHTS,
      loadComponent: () =>
        import('./insights/insights-tab.component').then(file => file.InsightsTabComponent),
    },
  ],
});
