import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import type { FilterOption } from '@core/filter/filter-option';
import { flattenIntegrations } from '@core/integrations/integration-type';
import { DashboardHoldingTab, NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { Integration, IntegrationListItem } from '@core/records/integration';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { Pending } from '@data/integrations/pending';
import { rxState } from '@rx-angular/state';
import { Subject, map } from 'rxjs';
import { DashboardIntegrationsStateService } from './dashboard-integrations-state.service';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationEditInput, IntegrationSyncStatus } from './integration-requests';
import { IntegrationSyncService } from './integration-sync.service';
import { UserIntegrationCreationService } from './user-integration-creation.service';

interface UserIntegrations {
  data: IntegrationListItem[];
  loading: boolean;
  error: unknown;
}

export interface IntegrationsAvailability {
  /** The user has at least one integration. True until the server says otherwise. */
  areIntegrationsAvailable: boolean;
  loading: boolean;
}

const START: UserIntegrations = { data: [], loading: true, error: null };
const AVAILABILITY_START: IntegrationsAvailability = { areIntegrationsAvailable: true, loading: true };

/** Longer lists are cut: nobody has come near it. */
const ALL_INTEGRATIONS = { page: 1, size: 1000, items: 0 };

/** Whoever is on one of these pages, or below it, is not led away from it. */
const PAGES_WITHOUT_REDIRECT = [
  NavigationRoutes.SetupSuccess,
  NavigationRoutes.AccountSettings,
  NavigationRoutes.Notifications,
  NavigationRoutes.AddIntegration,
  NavigationRoutes.Migration,
];

/**
 * The user's integrations for the whole app. Leads users without integrations to the page that adds the first one, and
 * those whose first import runs to the list that shows it.
 */
@Injectable({ providedIn: 'root' })
export class IntegrationItemsStateService extends CacheService {
  private readonly data = inject(IntegrationDataService);
  private readonly dashboard = inject(DashboardIntegrationsStateService);
  private readonly sync = inject(IntegrationSyncService);
  private readonly creation = inject(UserIntegrationCreationService);
  private readonly navigationService = inject(NavigationService);
  private readonly isInitialImportRunning = inject(IS_INITIAL_IMPORT_RUNNING);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  // One container per record: each merges what it is given when the write is applied, not when it is asked for.
  private readonly list = rxState<UserIntegrations>(({ set }) => set(START));
  private readonly availability = rxState<IntegrationsAvailability>(({ set }) => set(AVAILABILITY_START));
  private readonly filter = rxState<{ options: Map<string, FilterOption[]> }>(({ set }) =>
    set({ options: new Map() }),
  );
  private readonly pending = new Pending();
  private readonly listCache = this.createCache('userIntegrations', CACHE_LIFETIME_MS);
  private readonly availabilityCache = this.createCache('userIntegrationsAvailability', CACHE_LIFETIME_MS);
  private readonly filterCache = this.createCache('integrationFilterOptions');

  readonly groupedIntegrations$ = this.list.select('data');
  /** Members in place of groups, wallets in place of integrations of several wallets. */
  readonly flatIntegrations$ = this.groupedIntegrations$.pipe(
    map(integrations => flattenIntegrations(integrations, { flattenChildren: true })),
  );
  readonly isIntegrationsLoading$ = this.list.select('loading');
  readonly integrationsAvailability$ = this.availability.select();
  readonly integrationFilterOptions$ = this.filter.select('options');
  readonly dashboardIntegrations$ = this.dashboard.dashboardIntegrations$;
  readonly hiddenIntegrations$ = this.dashboard.hiddenIntegrations$;

  readonly loadIntegrationsEvent$ = new Subject<void>();
  readonly loadIntegrationsStatusEvent$ = new Subject<void>();
  readonly loadIntegrationFilterEvent$ = new Subject<void>();
  readonly loadDashboardIntegrationsEvent$ = this.dashboard.loadDashboardIntegrationsEvent$;
  readonly clearDashboardIntegrationsEvent$ = this.dashboard.clearDashboardIntegrationsEvent$;
  readonly invalidateUserIntegrationsCacheEvent$ = new Subject<void>();
  readonly invalidateUserIntegrationsStatusCacheEvent$ = new Subject<void>();
  private readonly checkSyncingStatus$ = new Subject<void>();

  readonly editIntegrationEvent$ = new Subject<IntegrationEditInput>();
  readonly deleteIntegrationEvent$ = new Subject<number>();
  /** Successes carry the integration's id; failures carry it as text, which names their message. */
  readonly editIntegrationSuccessEvent$ = new Subject<number>();
  readonly editIntegrationErrorEvent$ = new Subject<string>();
  readonly deleteIntegrationSuccessEvent$ = new Subject<number>();
  readonly deleteIntegrationErrorEvent$ = new Subject<string>();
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
    this.serveList();
    this.serveStatus();
    this.serveFilter();
    this.serveEdit();
    this.serveDeletion();
    this.effects.register(this.invalidateUserIntegrationsCacheEvent$, () => {
      this.listCache.invalidate();
      this.filterCache.invalidate();
    });
    this.effects.register(this.invalidateUserIntegrationsStatusCacheEvent$, () =>
      this.availabilityCache.invalidate(),
    );
    this.effects.register(this.createManualIntegrationSuccessEvent$, () => {
      this.listCache.invalidate();
      this.availabilityCache.invalidate();
    });
    this.requests.onSessionEnd(() => this.reset());
  }

  private serveList(): void {
    this.requests.cached(this.listCache, this.loadIntegrationsEvent$, {
      start: () => this.list.set({ loading: this.pending.start('load') }),
      request: () => this.data.getIntegrations({ pagination: ALL_INTEGRATIONS }),
      success: ({ data }) =>
        this.list.set({ data: sortByActivity(data), error: null, loading: this.pending.end('load') }),
      failure: error => this.list.set({ error, loading: this.pending.end('load') }),
    });
  }

  private serveStatus(): void {
    this.requests.cached(this.availabilityCache, this.loadIntegrationsStatusEvent$, {
      start: () => {
        this.availability.set({ loading: true });
        this.checkSyncingStatus$.next();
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
    this.requests.newest(this.checkSyncingStatus$, {
      request: () => this.data.getIntegrationSyncingStatus(),
      success: status => this.followInitialImport(status),
      failure: failure => console.error(failure),
    });
  }

  private followInitialImport({ isAnyWidgetSyncing, finishedInitialSync }: IntegrationSyncStatus): void {
    const isRunning = isAnyWidgetSyncing && !finishedInitialSync;
    this.isInitialImportRunning.set(isRunning);
    if (isRunning && mayRedirect()) {
      this.navigationService.changeUrlEvent$.next({
        url: NavigationRoutes.Dashboard,
        queryParams: { tabId: DashboardHoldingTab.INTEGRATIONS },
      });
    }
  }

  private serveFilter(): void {
    this.requests.cached(this.filterCache, this.loadIntegrationFilterEvent$, {
      request: () => this.data.getIntegrationsForFilter(),
      success: options => this.filter.set({ options }),
      failure: failure => {
        console.error(failure);
        this.filter.set({ options: new Map() });
      },
    });
  }

  private serveEdit(): void {
    const getKey = ({ widgetId }: IntegrationEditInput) => `edit ${widgetId}`;
    this.requests.write(this.editIntegrationEvent$, getKey, {
      start: input => this.list.set({ loading: this.pending.start(getKey(input)) }),
      request: input => this.data.updateIntegration(input),
      success: (_, input) => {
        this.list.set({ loading: this.pending.end(getKey(input)) });
        this.editIntegrationSuccessEvent$.next(input.widgetId);
        this.invalidateUserIntegrationsCacheEvent$.next();
      },
      failure: (error, input) => {
        this.list.set({ error, loading: this.pending.end(getKey(input)) });
        this.editIntegrationErrorEvent$.next(String(input.widgetId));
      },
    });
  }

  private serveDeletion(): void {
    const finish = (isDeleted: boolean, id: number) => {
      this.list.set({ loading: this.pending.end(`delete ${id}`) });
      if (isDeleted) {
        this.deleteIntegrationSuccessEvent$.next(id);
      } else {
        this.deleteIntegrationErrorEvent$.next(String(id));
      }
    };
    this.requests.write(this.deleteIntegrationEvent$, id => id, {
      start: id => this.list.set({ loading: this.pending.start(`delete ${id}`) }),
      request: id => this.data.deleteIntegration(id),
      success: finish,
      failure: (_, id) => finish(false, id),
    });
  }

  private reset(): void {
    this.clearCaches();
    this.pending.clear();
    this.list.set(START);
    this.availability.set(AVAILABILITY_START);
    this.filter.set({ options: new Map() });
  }
}

/** Whoever has no transactions comes last. */
const sortByActivity = (integrations: IntegrationListItem[]): IntegrationListItem[] =>
  [...integrations].sort((a, b) => Number(b.latestTransactionAt ?? 0) - Number(a.latestTransactionAt ?? 0));

const mayRedirect = (): boolean =>
  !PAGES_WITHOUT_REDIRECT.some(page => window.location.pathname.includes(page));
