import { Injectable, inject } from '@angular/core';
import { dashboardLink } from '@core/navigation/dashboard-link';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';

/** Where the app goes on after an integration was added. */
@Injectable({ providedIn: 'root' })
export class IntegrationAddNavigateService {
  private readonly navigationService = inject(NavigationService);

  navigateAfterCreation(isOnboarding: boolean, name?: string): void {
    this.navigationService.changeUrlEvent$.next(
      isOnboarding
        ? { url: NavigationRoutes.SetupSuccess }
        : dashboardLink(DashboardHoldingTab.INTEGRATIONS, name),
    );
  }

  navigateToAddIntegrationPage(isOnboarding: boolean): void {
    this.navigationService.changeUrlEvent$.next({
      url: isOnboarding ? NavigationRoutes.SetupIntegration : NavigationRoutes.AddIntegration,
    });
  }
}
