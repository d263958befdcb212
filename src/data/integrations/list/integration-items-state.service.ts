import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import type { FilterOption } from '@core/filter/filter-option';
import { flattenIntegrations } from '@core/integrations/integration-type';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Integration, IntegrationListItem } from '@core/records/integration';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { FirstImportService } from '@data/integrations/syncs/first-import.service';
import { SyncNowService } from '@data/integrations/syncs/sync-now.service';
import { SyncWatchService } from '@data/integrations/syncs/sync-watch.service';
import { injectChanges } from '@data/shared/changes';
import { holdData } from '@data/shared/held-data';
import type { FailedChange } from '@data/shared/outcomes';
import { rxState } from '@rx-angular/state';
import { Subject, filter, map } from 'rxjs';
import { DashboardIntegrationsStateService } from './dashboard-integrations-state.service';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationEditInput } from './integration-requests';
import { ALL_INTEGRATIONS } from './integration-requests';
import { UserIntegrationCreationService } from './user-integration-creation.service';

export interface IntegrationsAvailability {
  /** The user has at least one integration. True until the server says otherwise. */
  areIntegrationsAvailable: boolean;
  loading: boolean;
}

const AVAILABILITY_START: IntegrationsAvailability = { areIntegrationsAvailable: true, loading: true };

/** Whoever is on one of these pages, or below it, is not led away from it. */
const PAGES_WITHOUT_REDIRECT = [
  NavigationRoutes.SetupSuccess,
  NavigationRoutes.AccountSettings,
  NavigationRoutes.Notifications,
  NavigationRoutes.Organizations,
  NavigationRoutes.AddIntegration,
  NavigationRoutes.Migration,
];

/** They have nothing to show while the first import runs. */
const PAGES_AFTER_IMPORT = [
  NavigationRoutes.Transactions,
  NavigationRoutes.Report,
  NavigationRoutes.Unrealised,
];

/**
 * The user's integrations for the whole app. Leads users without integrations to the page that adds the first one, and
 * those whose first import runs to the list that shows it.
 */
@Injectable({ providedIn: 'root' })
export class IntegrationItemsStateService extends CacheService {
  private readonly data = inject(IntegrationDataService);
  private readonly dashboard = inject(DashboardIntegrationsStateService);
  private readonly sync = inject(SyncNowService);
  private readonly creation = inject(UserIntegrationCreationService);
  private readonly navigationService = inject(NavigationService);
  private readonly syncWatch = inject(SyncWatchService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly changes = injectChanges();
  private readonly list = holdData<IntegrationListItem[]>([], { loading: true });
  private readonly filterOptions = holdData<Map<string, FilterOption[]>>(new Map(), { loading: true });
  private readonly availability = rxState<IntegrationsAvailability>(({ set }) => set(AVAILABILITY_START));
  private readonly listCache = this.createCache('userIntegrations', CACHE_LIFETIME_MS);
  private readonly availabilityCache = this.createCache('userIntegrationsAvailability', CACHE_LIFETIME_MS);
  private readonly filterCache = this.createCache('integrationFilterOptions');

  readonly groupedIntegrations$ = this.list.data$;
  /** Members in place of groups, wallets in place of integrations of several wallets. */
  readonly flatIntegrations$ = this.groupedIntegrations$.pipe(
    map(integrations => flattenIntegrations(integrations, { flattenChildren: true })),
  );
  readonly integrationsLoad$ = this.list.load$;
  /** Also while an integration is being saved or deleted. */
  readonly isIntegrationsLoading$ = this.changes.isBusyOr(this.list.load$);
  readonly integrationsAvailability$ = this.availability.select();
  readonly integrationFilterOptions$ = this.filterOptions.data$;
  readonly integrationFilterLoad$ = this.filterOptions.load$;
  readonly dashboardIntegrations$ = this.dashboard.dashboardIntegrations$;
  readonly hiddenIntegrations$ = this.dashboard.hiddenIntegrations$;

  readonly loadIntegrationsEvent$ = new Subject<void>();
  readonly loadIntegrationsStatusEvent$ = new Subject<void>();
  readonly loadIntegrationFilterEvent$ = new Subject<void>();
  readonly loadDashboardIntegrationsEvent$ = this.dashboard.loadDashboardIntegrationsEvent$;
  readonly renewDashboardIntegrationsEvent$ = this.dashboard.renewDashboardIntegrationsEvent$;
  readonly clearDashboardIntegrationsEvent$ = this.dashboard.clearDashboardIntegrationsEvent$;
  readonly invalidateUserIntegrationsCacheEvent$ = new Subject<void>();
  readonly invalidateUserIntegrationsStatusCacheEvent$ = new Subject<void>();

  readonly editIntegrationEvent$ = new Subject<IntegrationEditInput>();
  readonly deleteIntegrationEvent$ = new Subject<number>();
  readonly editIntegrationSuccessEvent$ = new Subject<IntegrationEditInput>();
  readonly editIntegrationErrorEvent$ = new Subject<FailedChange<IntegrationEditInput, string>>();
  readonly deleteIntegrationSuccessEvent$ = new Subject<number>();
  readonly deleteIntegrationErrorEvent$ = new Subject<FailedChange<number, string>>();
  /** Sent by the panel that turns a manual integration into a synced one, with the integration as it is now. */
  readonly integrationSyncSuccessEvent$ = new Subject<Integration>();

  readonly toggleIntegrationFavoriteEvent$ = this.dashboard.toggleIntegrationFavoriteEvent$;
  readonly toggleIntegrationFavoriteSuccessEvent$ = this.dashboard.toggleIntegrationFavoriteSuccessEvent$;
  readonly toggleIntegrationGroupFavoriteEvent$ = this.dashboard.toggleIntegrationGroupFavoriteEvent$;
  readonly toggleIntegrationGroupFavoriteSuccessEvent$ =
    this.dashboard.toggleIntegrationGroupFavoriteSuccessEvent$;
  readonly deactivateIntegrationEvent$ = this.dashboard.deactivateIntegrationEvent$;
  readonly activateIntegrationEvent$ = this.dashboard.activateIntegrationEvent$;
  readonly toggleIntegrationActivationSuccessEvent$ = this.dashboard.toggleIntegrationActivationSuccessEvent$;
  readonly syncAllEvent$ = this.dashboard.syncAllEvent$;
  readonly syncAllSuccessEvent$ = this.dashboard.syncAllSuccessEvent$;
  readonly syncAllFailureEvent$ = this.dashboard.syncAllFailureEvent$;

  readonly syncNowEvent$ = this.sync.syncNowEvent$;
  readonly syncNowSuccessEvent$ = this.sync.syncNowSuccessEvent$;
  readonly syncNowFailureEvent$ = this.sync.syncNowFailureEvent$;
  readonly syncMultipleNowEvent$ = this.sync.syncMultipleNowEvent$;
  readonly syncMultipleNowSuccessEvent$ = this.sync.syncMultipleNowSuccessEvent$;
  readonly syncMultipleNowErrorEvent$ = this.sync.syncMultipleNowErrorEvent$;
  readonly syncMissingTransactionsEvent$ = this.sync.syncMissingTransactionsEvent$;
  readonly syncMissingTransactionsSuccessEvent$ = this.sync.syncMissingTransactionsSuccessEvent$;
  readonly syncMissingTransactionsFailureEvent$ = this.sync.syncMissingTransactionsFailureEvent$;
  readonly createManualIntegrationSuccessEvent$ = this.creation.createManualIntegrationSuccessEvent$;

  constructor() {
    super();
    this.serveLists();
    this.serveStatus();
    this.serveChanges();
    this.effects.register(this.invalidateUserIntegrationsCacheEvent$, () => {
      this.listCache.invalidate();
      this.filterCache.invalidate();
    });
    this.effects.register(this.invalidateUserIntegrationsStatusCacheEvent$, () =>
      this.availabilityCache.invalidate(),
    );
    this.effects.register(inject(IntegrationChangesService).changed$, () => {
      this.invalidateUserIntegrationsCacheEvent$.next();
      this.invalidateUserIntegrationsStatusCacheEvent$.next();
    });
    this.requests.onSessionEnd(() => this.reset());
  }

  private serveLists(): void {
    const loadAll = () =>
      this.data
        .getIntegrations({ pagination: ALL_INTEGRATIONS })
        .pipe(map(({ data }) => sortByActivity(data)));
    this.requests.cached(this.listCache, this.loadIntegrationsEvent$, this.list.load(loadAll));
    this.requests.cached(
      this.filterCache,
      this.loadIntegrationFilterEvent$,
      this.filterOptions.load(() => this.data.getIntegrationsForFilter()),
    );
  }

  private serveStatus(): void {
    this.requests.cached(this.availabilityCache, this.loadIntegrationsStatusEvent$, {
      start: () => {
        this.availability.set({ loading: true });
        this.syncWatch.askEvent$.next();
      },
      request: () => this.data.getIntegrationCounts(),
      success: ({ overall }) => {
        const areIntegrationsAvailable = overall > 0;
        if (!areIntegrationsAvailable && mayRedirect()) {
          this.navigationService.changeUrlEvent$.next({ url: NavigationRoutes.SetupIntegration });
        }
        this.availability.set({ areIntegrationsAvailable, loading: false });
      },
      failure: () => this.availability.set({ loading: false }),
    });
    this.effects.register(inject(FirstImportService).startedEvent$.pipe(filter(mayRedirect)), () => {
      const url = this.navigationService.getTargetUrl();
      this.navigationService.changeUrlEvent$.next({
        ...(PAGES_AFTER_IMPORT.some(page => url.startsWith(page))
          ? // Its guard leads on to the dashboard, and says why.
            { url, reload: true }
          : { url: NavigationRoutes.Dashboard, queryParams: { tabId: DashboardHoldingTab.INTEGRATIONS } }),
        replacesPage: true,
      });
    });
  }

  private serveChanges(): void {
    this.changes.serve({
      event$: this.editIntegrationEvent$,
      key: ({ widgetId }) => widgetId,
      send: input => this.data.updateIntegration(input),
      success: input => {
        this.dashboard.rename('integration', input.widgetId, input.integrationName);
        this.editIntegrationSuccessEvent$.next(input);
      },
      failure$: this.editIntegrationErrorEvent$,
      failureKey: 'dialog.editDepot.error',
    });
    this.changes.serve({
      event$: this.deleteIntegrationEvent$,
      key: id => id,
      send: id => this.data.deleteIntegration(id),
      success: id => {
        this.dashboard.dropIntegration(id);
        this.deleteIntegrationSuccessEvent$.next(id);
      },
      failure$: this.deleteIntegrationErrorEvent$,
      failureKey: 'editIntegration.deleteFailure',
    });
  }

  private reset(): void {
    this.clearCaches();
    this.list.reset();
    this.filterOptions.reset();
    this.availability.set(AVAILABILITY_START);
  }
}

/** Whoever has no transactions comes last. */
const sortByActivity = (integrations: IntegrationListItem[]): IntegrationListItem[] =>
  [...integrations].sort((a, b) => Number(b.latestTransactionAt ?? 0) - Number(a.latestTransactionAt ?? 0));

const mayRedirect = (): boolean =>
  !PAGES_WITHOUT_REDIRECT.some(page => window.location.pathname.includes(page));
