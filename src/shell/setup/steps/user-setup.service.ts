import { DestroyRef, Injectable, inject } from '@angular/core';
import { PageEndService } from '@core/device/page-end.service';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { GlobalStore } from '@data/store/global-store';
import { getCountries } from '@data/user/settings/countries';
import { UserCountryStateService } from '@data/user/settings/user-country-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { rxState } from '@rx-angular/state';
import { AccountGateService } from '@shell/routes/account-gate.service';
import { isFinished } from '@shell/routes/account.guards';
import { EMPTY, combineLatest, filter, switchMap, take, takeUntil, tap, timer, withLatestFrom } from 'rxjs';
import type { SetupStep } from './setup-steps';
import { COUNTRY_STEP, OVERVIEW_STEP, PORTFOLIO_STEP } from './setup-steps';

const setupErrorId = 'setup-error';
const RETRY_PAUSE = 5000;

interface UserSetupState {
  /** In the order of the bar. */
  steps: SetupStep[];
  selectedStep: SetupStep;
}

/** Where a new user stands in the setup. The frame of the setup provides it, for itself and the pages inside. */
@Injectable()
export class UserSetupService {
  private readonly userSettings = inject(UserSettingsStateService);
  private readonly userCountries = inject(UserCountryStateService);
  private readonly globalStore = inject(GlobalStore);
  private readonly accountGate = inject(AccountGateService);
  private readonly navigation = inject(NavigationService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly effects = injectEffects();

  private readonly state = rxState<UserSetupState>(({ set }) =>
    set({
      steps: [COUNTRY_STEP, PORTFOLIO_STEP, OVERVIEW_STEP],
      selectedStep: this.navigation.getTargetUrl().includes(NavigationRoutes.SetupSuccess)
        ? OVERVIEW_STEP
        : COUNTRY_STEP,
    }),
  );

  readonly state$ = this.state.select();

  readonly userSettings$ = this.userSettings.settings$;
  readonly userSettingsLoading$ = this.userSettings.loading$;
  readonly countriesList$ = this.userCountries.countries$;
  readonly loadCountriesEvent$ = this.userCountries.getCountriesByLanguageEvent$;
  readonly fiatBaskets$ = this.globalStore.fiatBaskets$;
  readonly areFiatBasketsLoading$ = this.globalStore.areFiatBasketsLoading$;
  readonly loadFiatBasketsEvent$ = this.globalStore.loadFiatBasketsEvent$;
  readonly saveUserTaxResidencyEvent$ = this.userSettings.saveUserSetupEvent$;
  readonly saveUserTaxResidencySuccessEvent$ = this.userSettings.saveSetupSuccessListener$;

  constructor() {
    this.userCountries.getCountries = getCountries;
    const { status$ } = this.accountGate;
    this.effects.register(status$, ({ setupCompleted, hasIntegrations }) =>
      this.state.set({
        // Whoever has integrations already, has that step behind them.
        steps:
          hasIntegrations && !setupCompleted
            ? [PORTFOLIO_STEP, COUNTRY_STEP, OVERVIEW_STEP]
            : [COUNTRY_STEP, PORTFOLIO_STEP, OVERVIEW_STEP],
      }),
    );
    this.effects.register(
      combineLatest([status$, this.navigation.activeUrl$]),
      ([{ setupCompleted, hasIntegrations }]) => {
        const stepAfterCountry = hasIntegrations ? OVERVIEW_STEP : PORTFOLIO_STEP;
        this.state.set({ selectedStep: setupCompleted ? stepAfterCountry : COUNTRY_STEP });
      },
    );
    // An integration can also come from a page that was left by then. From the catalogue the guard leads on; whoever is
    // busy on another page stays until done.
    const isAtCatalogue = () =>
      this.navigation.getTargetUrl().split('?')[0] === NavigationRoutes.SetupIntegration.valueOf();
    this.effects.register(status$.pipe(filter(isFinished), filter(isAtCatalogue)), () =>
      this.navigation.changeUrlEvent$.next({
        url: NavigationRoutes.SetupIntegration,
        reload: true,
        replacesPage: true,
      }),
    );
    // Only what has failed is asked for again: a slow load would begin anew.
    const retry$ = this.globalStore.isIntegrationsAvailabilityLoading$.pipe(
      switchMap(isLoading => (isLoading ? EMPTY : timer(RETRY_PAUSE))),
    );
    this.effects.register(retry$, () => this.accountGate.loadIntegrations());
    const { changed$ } = inject(IntegrationChangesService);
    // Whoever signs in at an exchange leaves the app, and may come back by hand. What is added here tells of itself.
    const missed$ = inject(PageEndService).return$.pipe(
      withLatestFrom(status$),
      filter(
        ([, status]) =>
          !isFinished(status) && this.navigation.getTargetUrl().startsWith(NavigationRoutes.SetupIntegration),
      ),
      tap(() => this.globalStore.invalidateUserIntegrationsStatusCacheEvent$.next()),
      switchMap(() => status$.pipe(filter(isFinished), take(1), takeUntil(changed$))),
    );
    this.effects.register(missed$, () =>
      this.navigation.changeUrlEvent$.next({ url: NavigationRoutes.Dashboard, replacesPage: true }),
    );
    // The saved settings change the order of the steps, but only after this event.
    this.effects.register(this.saveUserTaxResidencySuccessEvent$, () =>
      this.navigation.changeUrlEvent$.next({
        url:
          this.state.get('steps')[0] === COUNTRY_STEP
            ? NavigationRoutes.SetupIntegration
            : NavigationRoutes.SetupSuccess,
      }),
    );
    this.effects.register(this.userSettings.saveSetupFailureListener$, failure =>
      this.failureSnackbarService.show(setupErrorId, failure),
    );
    const { closeSnackbar$ } = inject(SnackbarService);
    inject(DestroyRef).onDestroy(() => closeSnackbar$.next(setupErrorId));
  }
}
