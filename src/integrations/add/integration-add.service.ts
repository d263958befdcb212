import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Asset } from '@core/assets/asset';
import { injectTrackingService } from '@core/analytics/tracking.service';
import { ErrorService } from '@core/errors/error.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { CsvImportErrorService } from '@core/snackbar/csv-import-error.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { TrackingEventName } from '@core/vocabulary/user';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { IntegrationAddNavigateService } from '@data/integrations/exchange-sso/integration-add-navigate.service';
import { loadStoredIntegrations } from '@data/integrations/list/integration-creation.service';
import type {
  IntegrationCheckRequest,
  IntegrationCreateManyRequest,
  IntegrationCreateRequest,
} from '@data/integrations/list/integration-requests';
import { runToEnd } from '@data/shared/run-to-end';
import { GlobalStore } from '@data/store/global-store';
import type { CurrencyMapping, CurrencyMappingItem } from '@data/transactions/imports/currency-mapping';
import type {
  ExchangeUploadRequest,
  GovernmentUploadRequest,
  ManualBlockchainUploadRequest,
  ManualExchangeUploadRequest,
} from '@data/transactions/imports/import-requests';
import type { Observable } from 'rxjs';
import {
  Subject,
  catchError,
  defer,
  filter,
  finalize,
  map,
  of,
  shareReplay,
  startWith,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import type { IntegrationFilter } from '../catalogue/integration-filter.service';
import { IntegrationFilterService, IntegrationFilterType } from '../catalogue/integration-filter.service';
import { injectWholeCatalogue } from '../catalogue/whole-catalogue';

export interface IntegrationCreateResult {
  success: boolean;
  widgetId?: number;
  /** As the server has it. */
  name?: string;
}

export interface IntegrationCreateManyResult {
  success: boolean;
  /** Of the group that the request made. */
  createdGroupId?: number;
}

const MESSAGE_TIME = 10_000;
/** The messages about a save that failed as a whole. */
const FAILURE_IDS = ['add-integration-error', 'add-manual-failure', 'transactions-import-error'];
const CREATABLE: readonly string[] = [
  SharedIntegrationType.BLOCKCHAIN,
  SharedIntegrationType.EXCHANGE,
  SharedIntegrationType.MANUAL,
];

/**
 * What all pages that add an integration share during one visit: the catalogue with its filter, and everything that
 * saves. A save runs to its end with its message and its trace also when its page is left; only the way to the next page
 * belongs to the page.
 */
@Injectable()
export class IntegrationAddService {
  private readonly integrationState = inject(IntegrationStateService);
  private readonly store = inject(GlobalStore);
  private readonly navigateService = inject(IntegrationAddNavigateService);
  private readonly navigationService = inject(NavigationService);
  private readonly filterService = inject(IntegrationFilterService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly csvImportErrorService = inject(CsvImportErrorService);
  private readonly errorService = inject(ErrorService);
  private readonly trackingService = injectTrackingService();
  private readonly sessionEnd$ = inject(SessionEndService).sessionEnd$;
  private readonly effects = injectEffects();
  private readonly savesUnderWay = signal(0);
  private readonly isLeaving = signal(false);

  readonly setIsOnboardingEvent$ = new Subject<boolean>();
  readonly setFilterEvent$ = new Subject<IntegrationFilter>();
  readonly loadAssetsEvent$ = new Subject<{ query: string }>();
  readonly navigateToStartPageEvent$ = new Subject<void>();
  readonly loadBlockchainsEvent$ = this.integrationState.loadBlockchainsEvent$;
  readonly loadExchangesEvent$ = this.integrationState.loadExchangesEvent$;
  readonly loadBlockchainGroupsEvent$ = this.integrationState.loadBlockchainGroupsEvent$;
  readonly loadGovernmentIntegrationsEvent$ = this.integrationState.loadGovernmentIntegrationsEvent$;
  readonly loadCompetitorsEvent$ = this.integrationState.loadCompetitorsEvent$;

  readonly isOnboarding$ = this.setIsOnboardingEvent$.pipe(startWith(false), shareReplay(1));
  readonly isOnboarding = toSignal(this.isOnboarding$, { requireSync: true });
  readonly filter = toSignal(this.setFilterEvent$, {
    initialValue: { type: IntegrationFilterType.ALL, query: '' },
  });
  readonly isSearching = computed(() => !!this.filter().query);
  readonly isFiltering = computed(
    () => this.isSearching() || this.filter().type !== IntegrationFilterType.ALL,
  );
  /** Until the next page stands: with a slow connection a second tap would add the same source again. */
  readonly isSaveLoading = computed(
    () => this.savesUnderWay() > 0 || (this.isLeaving() && this.navigationService.isNavigating()),
  );

  private readonly catalogue = injectWholeCatalogue(this.isOnboarding$);
  readonly exchanges = this.catalogue.exchanges;
  readonly blockchains = this.catalogue.blockchains;
  readonly blockchainGroups = this.catalogue.blockchainGroups;
  readonly governmentIntegrations = this.catalogue.governmentIntegrations;
  readonly isCatalogueLoading = this.catalogue.isLoading;
  readonly hasCatalogueFailed = this.catalogue.hasFailed;
  readonly isCatalogueRetried = this.catalogue.isRetrying;
  readonly allFilteredIntegrations = computed(() =>
    this.filterService.filterIntegrations(this.filter(), this.catalogue.sortedAll()),
  );

  readonly assets$ = this.store.assets$;
  readonly handleLoadAssetsEvent$: Observable<Asset[]> = this.loadAssetsEvent$.pipe(
    switchMap(({ query }) => this.store.getBaskets(query, 100)),
    filter(({ loading }) => !loading),
    map(({ baskets = [] }) => baskets),
  );

  constructor() {
    this.effects.register(this.navigateToStartPageEvent$, () =>
      this.navigateService.navigateToAddIntegrationPage(this.isOnboarding()),
    );
    this.store.searchAssetsEvent$.next({ own: true, limit: 10_000 });
  }

  loadCatalogue(): void {
    this.loadBlockchainsEvent$.next();
    this.loadExchangesEvent$.next();
    this.loadBlockchainGroupsEvent$.next();
    this.loadGovernmentIntegrationsEvent$.next();
    this.loadCompetitorsEvent$.next();
  }

  /** A failure is told by a message and by the result. */
  createIntegration(request: IntegrationCreateRequest): Observable<IntegrationCreateResult> {
    if (!CREATABLE.includes(request.type ?? '')) return of({ success: false });
    return this.save(this.integrationState.createIntegration(request), ({ widgetId, name }) => {
      this.track(request.name);
      this.tellSuccess();
      return { success: true, widgetId, name };
    });
  }

  createManyIntegrations(
    request: IntegrationCreateManyRequest,
    /** Asked when the answer is there. */
    isSuccessShown = () => true,
  ): Observable<IntegrationCreateManyResult> {
    return this.save(this.integrationState.createMany(request), ({ data }) => {
      request.integrations.forEach(({ name }) => this.track(name));
      if (isSuccessShown()) this.tellSuccess();
      return { success: true, createdGroupId: data.group?.id };
    });
  }

  /** An answer with `createdWidgetId` tells of a new integration. */
  uploadAndImportExchangeCsv(request: ExchangeUploadRequest) {
    return this.upload(this.store.uploadAndImportExchangeCsv(request), answer => {
      if ('createdWidgetId' in answer) this.tellSuccess();
    }).pipe(runToEnd());
  }

  uploadGovernmentCsv(request: GovernmentUploadRequest) {
    return this.upload(this.store.uploadGovernmentFile(request), () => this.tellSuccess()).pipe(runToEnd());
  }

  /** As a first step it ends with its page, or it would arrive after the next file and be stored in its place. */
  uploadManualExchange(request: ManualExchangeUploadRequest): Observable<CurrencyMappingItem[]> {
    return this.upload(this.store.uploadFileForManualExchange(request));
  }

  uploadManualBlockchain(request: ManualBlockchainUploadRequest): Observable<CurrencyMappingItem[]> {
    return this.upload(this.store.uploadFileForManualBlockchain(request));
  }

  storeManualMapping(mapping: CurrencyMapping[], kind: 'blockchain' | 'exchange'): Observable<unknown> {
    const store$ =
      kind === 'blockchain'
        ? this.store.storeManualBlockchainAssetMapping(mapping)
        : this.store.storeManualExchangeAssetMapping(mapping);
    return this.run(
      store$.pipe(
        tap({
          next: () => this.tellSuccess('add-manual-success', 'dialog.addManual.success'),
          error: (error: unknown) => {
            console.error(error);
            this.failureSnackbar.show(
              'add-manual-failure',
              this.errorService.getChangeFailureMessage(error, 'dialog.addManual.failure'),
              MESSAGE_TIME,
            );
          },
        }),
      ),
    ).pipe(runToEnd());
  }

  /** How many of the user's integrations have the same key or address. */
  checkIfExists(request: IntegrationCheckRequest): Observable<number> {
    // Whoever needs it meets the same failure, and tells of it.
    loadStoredIntegrations().catch(() => undefined);
    return this.integrationState.checkIfExists(request).pipe(map(({ duplicateCount }) => duplicateCount));
  }

  navigateAway(name?: string): void {
    this.isLeaving.set(true);
    this.navigateService.navigateAfterCreation(this.isOnboarding(), name);
  }

  private save<Answer, Result extends { success: boolean }>(
    request$: Observable<Answer>,
    succeed: (answer: Answer) => Result,
  ): Observable<Result | { success: false }> {
    return this.run(
      request$.pipe(
        map(succeed),
        catchError((error: unknown) => {
          this.failureSnackbar.show('add-integration-error', error, MESSAGE_TIME);
          return of({ success: false as const });
        }),
      ),
    ).pipe(runToEnd());
  }

  private upload<Answer>(
    request$: Observable<Answer>,
    succeed: (answer: Answer) => void = () => undefined,
  ): Observable<Answer> {
    return this.run(
      request$.pipe(
        tap({
          next: answer => {
            this.csvImportErrorService.closeMessages();
            succeed(answer);
          },
          error: (error: unknown) => this.csvImportErrorService.handleCsvImportError(error),
        }),
      ),
    );
  }

  private run<Answer>(request$: Observable<Answer>): Observable<Answer> {
    return defer(() => {
      this.savesUnderWay.update(count => count + 1);
      // Else the last try would still be called a failure when this one has worked.
      FAILURE_IDS.forEach(id => this.snackbarService.closeSnackbar$.next(id));
      // The request goes on, but its messages are nothing for the next person.
      return request$.pipe(
        takeUntil(this.sessionEnd$),
        finalize(() => this.savesUnderWay.update(count => count - 1)),
      );
    });
  }

  /** The first-run setup ends on a page that says so itself. */
  private tellSuccess(id = 'add-integration-success', key = 'dialog.addDepot.success'): void {
    if (!this.isOnboarding()) this.successSnackbar.show(id, key, MESSAGE_TIME);
  }

  private track(name?: string): void {
    this.trackingService?.logEvent$.next({
      eventName: TrackingEventName.ADD_INTEGRATION,
      eventValue: { integration_name: name },
    });
  }
}
