import { Injectable, inject } from '@angular/core';
import { getApiError } from '@core/errors/api-error';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { Integration, IntegrationGroupItem, IntegrationListItem } from '@core/records/integration';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { Pending } from '@data/integrations/pending';
import { TranslateService } from '@ngx-translate/core';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, map, merge } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationListQuery, IntegrationSyncStatus } from './integration-requests';

/** The page of the list that the dashboard shows. What the server says about syncing is absent before it answered. */
export interface DashboardIntegrations extends Partial<IntegrationSyncStatus> {
  data: IntegrationListItem[];
  meta: PageMeta;
  loading: boolean;
  /** The failure of the last load: an empty list without it really is empty. */
  error: unknown;
  isFavoriteLoading: boolean;
  syncAllLoading?: boolean;
}

/** The deactivated integrations, without groups. */
export interface HiddenIntegrations {
  data: Integration[];
  meta: PageMeta;
  loading: boolean;
  isAnyWidgetSyncing?: boolean;
}

const START: DashboardIntegrations = {
  data: [],
  meta: DEFAULT_META,
  loading: false,
  error: null,
  isFavoriteLoading: false,
  isAnyWidgetSyncing: undefined,
  finishedInitialSync: undefined,
  syncAllLoading: undefined,
};

const HIDDEN_START: HiddenIntegrations = {
  data: [],
  meta: DEFAULT_META,
  loading: false,
  isAnyWidgetSyncing: undefined,
};

type FavoriteToggle = Pick<Integration, 'id' | 'isFavorite'> & { isGroup: boolean };

/** The dashboard's view of the user's integrations, and what can be changed right in it. */
@Injectable({ providedIn: 'root' })
export class DashboardIntegrationsStateService {
  private readonly data = inject(IntegrationDataService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly translateService = inject(TranslateService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly state = rxState<DashboardIntegrations>(({ set }) => set(START));
  private readonly hiddenState = rxState<HiddenIntegrations>(({ set }) => set(HIDDEN_START));
  private readonly pendingFavorites = new Pending();
  // Loads are numbered: none is abandoned, since on a slow line polling would then never show anything, but an
  // answer that was overtaken must not bring an older page back.
  private lastLoad = 0;
  private firstValidLoad = 0;

  readonly dashboardIntegrations$ = this.state.select();
  readonly hiddenIntegrations$ = this.hiddenState.select();

  /** Loads the hidden integrations too. */
  readonly loadDashboardIntegrationsEvent$ = new Subject<IntegrationListQuery>();
  readonly clearDashboardIntegrationsEvent$ = new Subject<void>();

  readonly toggleIntegrationFavoriteEvent$ = new Subject<Pick<Integration, 'id' | 'isFavorite'>>();
  readonly toggleIntegrationGroupFavoriteEvent$ = new Subject<
    Pick<IntegrationGroupItem, 'id' | 'isFavorite'>
  >();
  readonly deactivateIntegrationEvent$ = new Subject<number>();
  readonly activateIntegrationEvent$ = new Subject<number>();
  /** These three carry the id of what was changed. */
  readonly toggleIntegrationFavoriteSuccessEvent$ = new Subject<number>();
  readonly toggleIntegrationGroupFavoriteSuccessEvent$ = new Subject<number>();
  readonly toggleIntegrationActivationSuccessEvent$ = new Subject<number>();

  readonly syncAllEvent$ = new Subject<void>();
  readonly syncAllSuccessEvent$ = new Subject<void>();
  /** The error is the server's own text, if it sent one. */
  readonly syncAllFailureEvent$ = new Subject<{ error?: string }>();

  constructor() {
    this.serveLoads();
    this.serveFavorites();
    this.serveActivation();
    this.serveSyncAll();
    this.effects.register(this.clearDashboardIntegrationsEvent$, () => this.clear());
    this.requests.onSessionEnd(() => {
      this.pendingFavorites.clear();
      this.hiddenState.set(HIDDEN_START);
      this.clear();
    });
  }

  private serveLoads(): void {
    const loads$ = this.loadDashboardIntegrationsEvent$.pipe(
      map(query => ({ query, load: ++this.lastLoad })),
    );
    this.requests.every(loads$, {
      start: () => this.state.set({ loading: true }),
      request: ({ query }) => this.data.getIntegrations(query),
      success: (result, { load }) => this.finishLoad(load, { ...result, error: null }),
      // Whether anything syncs stays as it was: polling would end with the first bad connection.
      failure: (error, { load }) => this.finishLoad(load, { error }),
    });
    this.requests.newest(this.loadDashboardIntegrationsEvent$, {
      start: () => this.hiddenState.set({ loading: true }),
      request: () => this.data.getDeactivatedIntegrations(),
      success: result => this.hiddenState.set({ ...result, loading: false }),
      failure: () => this.hiddenState.set({ loading: false }),
    });
  }

  private finishLoad(load: number, outcome: Partial<DashboardIntegrations>): void {
    if (load >= this.firstValidLoad) {
      this.firstValidLoad = load;
      this.state.set({ ...outcome, loading: load < this.lastLoad });
    }
  }

  private clear(): void {
    this.firstValidLoad = this.lastLoad + 1;
    this.state.set(START);
  }

  private serveFavorites(): void {
    const toggles$ = merge(
      this.toggleIntegrationFavoriteEvent$.pipe(map(toggle => ({ ...toggle, isGroup: false }))),
      this.toggleIntegrationGroupFavoriteEvent$.pipe(map(toggle => ({ ...toggle, isGroup: true }))),
    );
    const getKey = ({ id, isGroup }: FavoriteToggle) => `${isGroup ? 'group' : 'integration'} ${id}`;
    const end = (toggle: FavoriteToggle) =>
      this.state.set({ isFavoriteLoading: this.pendingFavorites.end(getKey(toggle)) });
    this.requests.write(toggles$, getKey, {
      start: toggle => this.state.set({ isFavoriteLoading: this.pendingFavorites.start(getKey(toggle)) }),
      request: toggle => this.toggleFavorite(toggle),
      success: (_, toggle) => {
        end(toggle);
        if (toggle.isGroup) {
          this.toggleIntegrationGroupFavoriteSuccessEvent$.next(toggle.id);
        } else {
          this.toggleIntegrationFavoriteSuccessEvent$.next(toggle.id);
        }
      },
      // The mark in the list stays as it was, which says enough.
      failure: (_, toggle) => end(toggle),
    });
  }

  private toggleFavorite({ id, isFavorite, isGroup }: FavoriteToggle): Observable<unknown> {
    if (isGroup) {
      return isFavorite
        ? this.data.removeIntegrationGroupFromFavorites(id)
        : this.data.addIntegrationGroupToFavorites(id);
    }
    return isFavorite
      ? this.data.removeIntegrationFromFavorites(id)
      : this.data.addIntegrationToFavorites(id);
  }

  private serveActivation(): void {
    const success = (_: unknown, id: number) => this.toggleIntegrationActivationSuccessEvent$.next(id);
    this.requests.write(this.deactivateIntegrationEvent$, id => id, {
      request: id => this.data.deactivateIntegration(id),
      success,
      failure: () => this.showFailure('integration-deactivate', 'integrations.deactivate.snackbar.error'),
    });
    this.requests.write(this.activateIntegrationEvent$, id => id, {
      request: id => this.data.activateIntegration(id),
      success,
      failure: () => this.showFailure('integration-activate', 'integrations.activate.snackbar.error'),
    });
  }

  private showFailure(id: string, key: string): void {
    this.snackbarService.addSnackbar$.next({
      id,
      content: String(this.translateService.instant(key)),
      context: 'error',
      duration: 5000,
      hasHideButton: false,
    });
  }

  private serveSyncAll(): void {
    this.requests.write(this.syncAllEvent$, () => 'all', {
      start: () => this.state.set({ syncAllLoading: true }),
      request: () => this.data.syncAllIntegrations(),
      success: () => {
        this.state.set({ syncAllLoading: false });
        this.syncAllSuccessEvent$.next();
      },
      failure: failure => {
        this.state.set({ syncAllLoading: false });
        this.syncAllFailureEvent$.next({ error: getApiError(failure).error });
      },
    });
  }
}
