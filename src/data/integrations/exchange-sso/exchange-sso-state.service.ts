import { Injectable, inject } from '@angular/core';
import { userTimezoneToUtcIsoString } from '@core/dates/dates';
import { LinkOpener } from '@core/device/link-opener';
import { environment } from '@core/environment/environment';
import { ErrorService } from '@core/errors/error.service';
import type { AppAddress } from '@core/navigation/app-address';
import { parseAppAddress } from '@core/navigation/app-address';
import { NavigationService } from '@core/navigation/navigation.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { TranslationService } from '@core/translations/translation.service';
import { ExchangeDataService } from '@data/integrations/catalogue/exchange-data.service';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { encodeSsoState } from '@data/shared/sso-state';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { rxState } from '@rx-angular/state';
import { Subject, concatMap, defer, filter, map, startWith, take, withLatestFrom } from 'rxjs';
import type { ExchangeSsoLinks, ExchangeSsoRequest } from './exchange-sso';
import { EXCHANGE_SSO_KEYS } from './exchange-sso';
import { IntegrationAddNavigateService } from './integration-add-navigate.service';

interface ExchangeSsoState {
  ssoLinks: ExchangeSsoLinks;
  loading: boolean;
}

const START: ExchangeSsoState = { ssoLinks: {}, loading: false };

/**
 * Connects exchanges where people sign in at the exchange itself: opens its page, and tells the outcome when that page
 * leads back into the app. That may start the app anew, so this service has to exist from the start.
 */
@Injectable({ providedIn: 'root' })
export class ExchangeSsoStateService {
  private readonly data = inject(ExchangeDataService);
  private readonly userIntegrations = inject(IntegrationItemsStateService);
  private readonly addNavigateService = inject(IntegrationAddNavigateService);
  private readonly navigationService = inject(NavigationService);
  private readonly linkOpener = inject(LinkOpener);
  private readonly errorService = inject(ErrorService);
  private readonly successSnackbarService = inject(SuccessSnackbarService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly translationService = inject(TranslationService);
  private readonly environment = inject(environment);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly state = rxState<ExchangeSsoState>(({ set }) => set(START));
  /** Going back in the history opens this address again, which must not lead forward once more. */
  private handledUrl: string | null = null;

  readonly ssoLinks$ = this.state.select('ssoLinks');
  readonly loading$ = this.state.select('loading');

  readonly loadSsoLinksEvent$ = new Subject<void>();
  readonly createIntegrationWithSsoEvent$ = new Subject<ExchangeSsoRequest>();
  readonly createIntegrationErrorEvent$ = new Subject<{ error: string }>();

  // The address as it is opened: guards may lead on to a page whose address has lost the outcome.
  private readonly return$ = defer(() =>
    this.navigationService.openingUrl$.pipe(startWith(this.navigationService.getTargetUrl())),
  ).pipe(
    filter(url => url !== this.handledUrl),
    map(url => ({ url, params: parseAppAddress(url, this.environment)?.queryParams ?? {} })),
    filter(({ params }) => params.result === 'success' || params.result === 'error'),
    // An app that has just been started has no texts yet.
    concatMap(outcome =>
      this.translationService.isTranslationsLoaded$.pipe(
        take(1),
        map(() => outcome),
      ),
    ),
  );

  constructor() {
    this.requests.every(this.loadSsoLinksEvent$, {
      start: () => this.state.set({ loading: true }),
      request: () => this.data.getExchangeSso(),
      success: ssoLinks => this.state.set({ ssoLinks, loading: false }),
      failure: failure => {
        console.error(failure);
        this.state.set({ loading: false });
      },
    });
    this.effects.register(this.createIntegrationWithSsoEvent$, request => this.openExchange(request));
    this.effects.register(this.createIntegrationErrorEvent$, ({ error }) =>
      this.failureSnackbarService.show('createSsoIntegrationError', error),
    );
    this.effects.register(
      this.return$.pipe(withLatestFrom(this.userIntegrations.integrationsAvailability$)),
      ([{ url, params }, { areIntegrationsAvailable }]) => {
        this.handledUrl = url;
        if (params.result === 'success') {
          this.finish(params, areIntegrationsAvailable);
        } else {
          this.createIntegrationErrorEvent$.next({
            error: String(params.message ?? this.errorService.getErrorMessage(null)),
          });
        }
      },
    );
    this.requests.onSessionEnd(() => this.state.set(START));
  }

  private openExchange({ exchangeId, name, isOnboarding, importFromDate }: ExchangeSsoRequest): void {
    const key = EXCHANGE_SSO_KEYS[exchangeId];
    const link = key && this.state.get('ssoLinks')[key];
    if (!link) {
      console.error('No SSO link found for exchange ID', exchangeId);
      // The page waits for an outcome.
      this.createIntegrationErrorEvent$.next({ error: this.errorService.getErrorMessage(null) });
      return;
    }
    this.handledUrl = null;
    const state = encodeSsoState({
      ...link.state,
      name,
      isOnboarding,
      importFromDate: importFromDate ? userTimezoneToUtcIsoString(importFromDate) : undefined,
    });
    this.linkOpener.open(`${link.url}${link.url.includes('?') ? '&' : '?'}state=${state}`);
  }

  private finish({ name, isOnboarding }: AppAddress['queryParams'], hadIntegrations: boolean): void {
    this.successSnackbarService.show('create-sso-integration-success', 'dialog.addDepot.success');
    // First, so that no page takes the user for somebody without integrations.
    this.userIntegrations.invalidateUserIntegrationsCacheEvent$.next();
    this.userIntegrations.invalidateUserIntegrationsStatusCacheEvent$.next();
    this.addNavigateService.navigateAfterCreation(
      isOnboarding === 'true' || !hadIntegrations,
      name && String(name),
    );
  }
}
