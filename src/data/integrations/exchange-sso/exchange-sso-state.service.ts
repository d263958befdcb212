import { Injectable, inject } from '@angular/core';
import { StartedSignOnsService } from '@core/client-record/started-sign-ons.service';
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
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { IntegrationItemsStateService } from '@data/integrations/list/integration-items-state.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { holdData } from '@data/shared/held-data';
import { encodeSsoState } from '@data/shared/sso-state';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import {
  Subject,
  concatMap,
  defer,
  distinctUntilChanged,
  filter,
  map,
  startWith,
  take,
  withLatestFrom,
} from 'rxjs';
import type { ExchangeSsoLinks, ExchangeSsoRequest } from './exchange-sso';
import { EXCHANGE_SSO_KEYS } from './exchange-sso';
import { IntegrationAddNavigateService } from './integration-add-navigate.service';

export interface ExchangeSsoFailure {
  /** Absent when the exchange told it on the way back into the app. */
  request?: ExchangeSsoRequest;
  /** The text for the user, which is shown already. */
  error: string;
}

/**
 * Connects exchanges where people sign in at the exchange itself: opens its page, and tells the outcome when that page
 * leads back into the app. That may start the app anew, so this service has to exist from the start.
 */
@Injectable({ providedIn: 'root' })
export class ExchangeSsoStateService {
  private readonly data = inject(ExchangeDataService);
  private readonly userIntegrations = inject(IntegrationItemsStateService);
  private readonly integrationChanges = inject(IntegrationChangesService);
  private readonly addNavigateService = inject(IntegrationAddNavigateService);
  private readonly navigationService = inject(NavigationService);
  private readonly linkOpener = inject(LinkOpener);
  private readonly startedSignOns = inject(StartedSignOnsService);
  private readonly errorService = inject(ErrorService);
  private readonly successSnackbarService = inject(SuccessSnackbarService);
  private readonly failureSnackbarService = inject(FailureSnackbarService);
  private readonly translationService = inject(TranslationService);
  private readonly environment = inject(environment);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly links = holdData<ExchangeSsoLinks>({});
  /** Opened once more, this address must not lead forward again. */
  private handledUrl: string | null = null;

  readonly ssoLinks$ = this.links.data$;
  readonly ssoLinksLoad$ = this.links.load$;
  readonly loading$ = this.links.load$.pipe(
    map(({ loading }) => loading),
    distinctUntilChanged(),
  );

  readonly loadSsoLinksEvent$ = new Subject<void>();
  readonly createIntegrationWithSsoEvent$ = new Subject<ExchangeSsoRequest>();
  readonly createIntegrationErrorEvent$ = new Subject<ExchangeSsoFailure>();

  // The address as it is opened: guards may lead on to a page whose address has lost the outcome.
  private readonly return$ = defer(() =>
    this.navigationService.openingUrl$.pipe(startWith(this.navigationService.getTargetUrl())),
  ).pipe(
    // Back may also lead to the outcome of an earlier try.
    filter(url => url !== this.handledUrl && !this.navigationService.isHistoryStep()),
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
    this.requests.newest(
      this.loadSsoLinksEvent$,
      this.links.load(() => this.data.getExchangeSso()),
    );
    this.effects.register(this.createIntegrationWithSsoEvent$, request => this.openExchange(request));
    this.effects.register(this.createIntegrationErrorEvent$, ({ error }) =>
      this.failureSnackbarService.show('createSsoIntegrationError', error),
    );
    this.effects.register(
      this.return$.pipe(withLatestFrom(this.userIntegrations.integrationsAvailability$)),
      ([{ url, params }, { areIntegrationsAvailable }]) => {
        this.handledUrl = url;
        // Any link can bring a text, which would stand there as if it were ours.
        const message = this.startedSignOns.isUnderWay('exchange') ? params.message : undefined;
        this.startedSignOns.end('exchange');
        if (params.result === 'success') {
          this.finish(params, areIntegrationsAvailable);
        } else {
          this.createIntegrationErrorEvent$.next({
            error: String(message ?? this.errorService.getErrorMessage(null)),
          });
        }
      },
    );
    this.requests.onSessionEnd(() => this.links.reset());
  }

  private openExchange(request: ExchangeSsoRequest): void {
    const { exchangeId, name, isOnboarding, importFromDate } = request;
    const key = EXCHANGE_SSO_KEYS[exchangeId];
    const link = key && this.links.get()[key];
    if (!link) {
      console.error('No SSO link found for exchange ID', exchangeId);
      // The page waits for an outcome.
      this.createIntegrationErrorEvent$.next({ request, error: this.errorService.getErrorMessage(null) });
      return;
    }
    this.handledUrl = null;
    this.startedSignOns.start('exchange');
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
    this.integrationChanges.changed$.next();
    this.addNavigateService.navigateAfterCreation(
      isOnboarding === 'true' || !hadIntegrations,
      name && String(name),
    );
  }
}
