import { Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { Integration, IntegrationListItem } from '@core/records/integration';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { injectChanges } from '@data/shared/changes';
import { ChosenChanges } from '@data/shared/chosen-changes';
import type { ListState } from '@data/shared/lists/list-state';
import { injectPagedList } from '@data/shared/lists/paged-list';
import type { FailedChange } from '@data/shared/outcomes';
import { rxState } from '@rx-angular/state';
import type { Observable } from 'rxjs';
import { Subject, combineLatest, map, merge } from 'rxjs';
import { IntegrationDataService } from './integration-data.service';
import type { IntegrationListQuery, IntegrationSyncStatus } from './integration-requests';

/** What the server says about syncing is absent before it answered, and stays when a load fails. */
interface IntegrationPage extends Partial<IntegrationSyncStatus> {
  data: readonly IntegrationListItem[];
  meta: PageMeta;
}

interface HiddenIntegrationPage extends Pick<Partial<IntegrationSyncStatus>, 'isAnyWidgetSyncing'> {
  data: readonly Integration[];
  meta: PageMeta;
}

type IntegrationList = ListState<IntegrationListQuery, IntegrationPage>;

/** The page of the list that the dashboard shows. */
export interface DashboardIntegrations extends IntegrationList {
  isFavoriteLoading: boolean;
  syncAllLoading: boolean;
}

/** The deactivated integrations, without groups. There is one list of them. */
export type HiddenIntegrations = ListState<'hidden', HiddenIntegrationPage>;

export type FavoriteToggle = Pick<IntegrationListItem, 'id' | 'isFavorite'>;

const START = { data: [], meta: DEFAULT_META };

/** The dashboard's view of the user's integrations, and what can be changed right in it. */
@Injectable({ providedIn: 'root' })
export class DashboardIntegrationsStateService {
  private readonly data = inject(IntegrationDataService);
  private readonly snackbarService = inject(SnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly errorService = inject(ErrorService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly syncAll = injectChanges();
  private readonly favorites = rxState<{ isLoading: boolean }>(({ set }) => set({ isLoading: false }));

  /** Loads the hidden integrations too. */
  readonly loadDashboardIntegrationsEvent$ = new Subject<IntegrationListQuery>();
  /** Loads both lists again as they are shown, and says nothing when that fails. For polling. */
  readonly reloadDashboardIntegrationsEvent$ = new Subject<void>();
  /** Both lists have changed on the server, and load again as quietly. */
  readonly renewDashboardIntegrationsEvent$ = new Subject<void>();
  readonly clearDashboardIntegrationsEvent$ = new Subject<void>();

  readonly toggleIntegrationFavoriteEvent$ = new Subject<FavoriteToggle>();
  readonly toggleIntegrationFavoriteSuccessEvent$ = new Subject<FavoriteToggle>();
  readonly toggleIntegrationGroupFavoriteEvent$ = new Subject<FavoriteToggle>();
  readonly toggleIntegrationGroupFavoriteSuccessEvent$ = new Subject<FavoriteToggle>();
  /** These three carry the integration's id. */
  readonly deactivateIntegrationEvent$ = new Subject<number>();
  readonly activateIntegrationEvent$ = new Subject<number>();
  readonly toggleIntegrationActivationSuccessEvent$ = new Subject<number>();

  readonly syncAllEvent$ = new Subject<void>();
  readonly syncAllSuccessEvent$ = new Subject<void>();
  /** Carries the text for the user. */
  readonly syncAllFailureEvent$ = new Subject<FailedChange<void, string>>();
  private readonly list = injectPagedList<IntegrationListQuery, IntegrationPage>({
    start: START,
    // Groups count their own.
    getId: item => `${'widgets' in item ? 'group' : 'integration'} ${item.id}`,
    getLasting: ({ isAnyWidgetSyncing, finishedInitialSync }) => ({
      isAnyWidgetSyncing,
      finishedInitialSync,
    }),
    load$: this.loadDashboardIntegrationsEvent$,
    reloadQuietly$: this.reloadDashboardIntegrationsEvent$,
    renew$: this.renewDashboardIntegrationsEvent$,
    request: query => this.data.getIntegrations(query),
    failureId: 'dashboard-integrations-error',
  });
  private readonly chosenStars = new ChosenChanges<IntegrationList>();
  private readonly hiddenList = injectPagedList<'hidden', HiddenIntegrationPage>({
    start: START,
    getId: ({ id }) => id,
    load$: this.loadDashboardIntegrationsEvent$.pipe(map(() => 'hidden')),
    reloadQuietly$: this.reloadDashboardIntegrationsEvent$,
    renew$: this.renewDashboardIntegrationsEvent$,
    request: () => this.data.getDeactivatedIntegrations(),
    failureId: 'dashboard-integrations-error',
  });

  readonly dashboardIntegrations$ = combineLatest([
    this.chosenStars.over(this.list.state$),
    this.favorites.select('isLoading'),
    this.syncAll.isBusy$,
  ]).pipe(
    map(([list, isFavoriteLoading, syncAllLoading]): DashboardIntegrations => ({
      ...list,
      isFavoriteLoading,
      syncAllLoading,
    })),
  );
  readonly hiddenIntegrations$: Observable<HiddenIntegrations> = this.hiddenList.state$;

  constructor() {
    this.serveFavorites();
    this.serveActivation();
    this.syncAll.serve({
      event$: this.syncAllEvent$,
      key: () => 'all',
      send: () => this.data.syncAllIntegrations(),
      success: () => this.syncAllSuccessEvent$.next(),
      failure$: this.syncAllFailureEvent$,
    });
    // The list that it was asked for in may have been left by then.
    this.effects.register(this.syncAllFailureEvent$, ({ error }) =>
      this.failureSnackbar.show('sync-all-failure', error),
    );
    this.effects.register(this.clearDashboardIntegrationsEvent$, () => {
      this.list.clear();
      this.hiddenList.clear();
    });
    this.requests.onSessionEnd(() => this.favorites.set({ isLoading: false }));
  }

  /** Takes a deleted integration out of both lists, should their reload fail. */
  dropIntegration(id: number): void {
    const isOther = (item: IntegrationListItem) => 'widgets' in item || item.id !== id;
    this.list.update(({ data }) => ({
      data: data
        .filter(isOther)
        .map(item => ('widgets' in item ? { ...item, widgets: item.widgets.filter(isOther) } : item)),
    }));
    this.hiddenList.update(({ data }) => ({ data: data.filter(isOther) }));
  }

  /** The lists load anew after each change, but people look for the new name right away. */
  rename(kind: 'integration' | 'group', id: number, name: string): void {
    const withName = <Item extends IntegrationListItem>(item: Item): Item =>
      item.id === id && (kind === 'group') === 'widgets' in item ? { ...item, name } : item;
    this.list.update(({ data }) => ({
      data: data
        .map(withName)
        .map(item => ('widgets' in item ? { ...item, widgets: item.widgets.map(withName) } : item)),
    }));
    this.hiddenList.update(({ data }) => ({ data: data.map(withName) }));
  }

  private serveFavorites(): void {
    const toggles$ = merge(
      this.toggleIntegrationFavoriteEvent$.pipe(map(toggle => ({ toggle, isGroup: false }))),
      this.toggleIntegrationGroupFavoriteEvent$.pipe(map(toggle => ({ toggle, isGroup: true }))),
    );
    this.requests.write(toggles$, ({ toggle, isGroup }) => `${isGroup} ${toggle.id}`, {
      busy: isLoading => this.favorites.set({ isLoading }),
      start: star => this.chosenStars.start(star, toggled(star)),
      request: ({ toggle, isGroup }) => this.toggleFavorite(toggle, isGroup),
      success: (_, star) => {
        this.list.update(toggled(star));
        this.chosenStars.end(star);
        (star.isGroup
          ? this.toggleIntegrationGroupFavoriteSuccessEvent$
          : this.toggleIntegrationFavoriteSuccessEvent$
        ).next(star.toggle);
      },
      failure: (error, star) => {
        this.chosenStars.end(star);
        this.failureSnackbar.show('favorite-error', error);
      },
    });
  }

  private toggleFavorite({ id, isFavorite }: FavoriteToggle, isGroup: boolean): Observable<unknown> {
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
      failure: error =>
        this.showFailure('integration-deactivate', error, 'integrations.deactivate.snackbar.error'),
    });
    this.requests.write(this.activateIntegrationEvent$, id => id, {
      request: id => this.data.activateIntegration(id),
      success,
      failure: error =>
        this.showFailure('integration-activate', error, 'integrations.activate.snackbar.error'),
    });
  }

  private showFailure(id: string, error: unknown, key: string): void {
    this.snackbarService.addSnackbar$.next({
      id,
      // Where it is gone, that is said already.
      content: typeof error === 'string' ? error : this.errorService.getChangeFailureMessage(error, key),
      context: 'error',
      duration: 5000,
      hasHideButton: false,
    });
  }
}

const toggled =
  ({ toggle: { id, isFavorite }, isGroup }: { toggle: FavoriteToggle; isGroup: boolean }) =>
  (list: IntegrationList): IntegrationList => ({
    ...list,
    data: list.data.map(item =>
      item.id === id && 'widgets' in item === isGroup ? { ...item, isFavorite: !isFavorite } : item,
    ),
  });
