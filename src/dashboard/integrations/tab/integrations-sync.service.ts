import { Injectable, effect, inject, untracked } from '@angular/core';
import { injectIsInitialImportFinished, injectIsInitialImportRunning } from '@core/device/initial-import';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import type { DashboardIntegrations } from '@data/integrations/list/dashboard-integrations-state.service';
import type { IntegrationSyncStatus } from '@data/integrations/list/integration-requests';
import { pollTimer } from '@data/shared/poll-timer';
import { GlobalStore } from '@data/store/global-store';
import type { Observable } from 'rxjs';
import { Subject, distinctUntilChanged, filter, map } from 'rxjs';
import { UNKNOWN_IMPORT, followFirstImport, isImportComplete } from './first-import';

const POLLING_INTERVAL_MS = 12_000;
const POLLING_MAX_ATTEMPTS = 100;

/** Looks at the list again and again while anything syncs, and follows a new user's first import to its end. */
@Injectable()
export class IntegrationsSyncPollingService {
  private readonly store = inject(GlobalStore);
  private readonly isImportRunning = injectIsInitialImportRunning();
  private readonly isImportFinished = injectIsInitialImportFinished();
  private readonly effects = injectEffects();

  /** Begins a new series of looks. */
  readonly startIntegrationsPollingEvent$ = new Subject<void>();
  /** Ends the series. While anything syncs, a new one follows at once. */
  readonly stopIntegrationsPollingEvent$ = new Subject<void>();
  /** It is time to look at the list. */
  readonly reloadIntegrationsEvent$ = new Subject<void>();
  /** Once per first import: it is over, and nothing else syncs. */
  readonly firstImportCompleteEvent$ = new Subject<void>();

  /** Null until an answer tells, as the next but one. */
  readonly isAnyWidgetSyncing$ = this.select(({ isAnyWidgetSyncing }) => isAnyWidgetSyncing ?? null);
  readonly isSyncAllLoading$ = this.select(({ syncAllLoading }) => syncAllLoading);
  readonly finishedInitialSync$ = this.select(({ finishedInitialSync }) => finishedInitialSync ?? null);

  private firstImport = UNKNOWN_IMPORT;

  constructor() {
    const { startIntegrationsPollingEvent$: start$, stopIntegrationsPollingEvent$: stop$, effects } = this;
    const tick$ = pollTimer({
      start$,
      stop$,
      pause: POLLING_INTERVAL_MS,
      maxTicks: POLLING_MAX_ATTEMPTS,
    });
    effects.register(tick$, () => this.reloadIntegrationsEvent$.next());
    effects.register(stop$, () => {
      if (this.isSyncing()) start$.next();
    });
    effects.register(this.selectAnswers(), status => this.take(status));
    effect(() => {
      const isRunning = this.isImportRunning();
      // Somebody else has learned otherwise, perhaps from a late answer. The list settles it.
      if (this.firstImport.isRunning !== null && isRunning !== this.firstImport.isRunning) {
        untracked(() => this.reloadIntegrationsEvent$.next());
      }
    });
  }

  private take(status: IntegrationSyncStatus | null): void {
    const before = this.firstImport;
    const wasSyncing = this.isSyncing();
    this.firstImport = followFirstImport(before, status);
    const { isRunning, isFinished } = this.firstImport;
    if (isRunning !== null) this.isImportRunning.set(isRunning);
    if (isFinished !== null) this.isImportFinished.set(isFinished);

    if (this.isSyncing() !== wasSyncing) {
      (wasSyncing ? this.stopIntegrationsPollingEvent$ : this.startIntegrationsPollingEvent$).next();
    }
    if (isImportComplete(this.firstImport) && !isImportComplete(before)) {
      this.firstImportCompleteEvent$.next();
    }
  }

  private isSyncing(): boolean {
    return !!this.firstImport.told?.isAnyWidgetSyncing;
  }

  /** What each answer tells, also when it is the same again, and null when the list was emptied. */
  private selectAnswers(): Observable<IntegrationSyncStatus | null> {
    return this.store.dashboardIntegrations$.pipe(
      // Each answer brings a paging of its own.
      distinctUntilChanged((a, b) => a.meta === b.meta && isEqual(getStatus(a), getStatus(b))),
      filter(list => list.isLoaded || !getStatus(list)),
      map(getStatus),
    );
  }

  private select<Value>(read: (list: DashboardIntegrations) => Value): Observable<Value> {
    return this.store.dashboardIntegrations$.pipe(map(read), distinctUntilChanged<Value>(isEqual));
  }
}

const getStatus = ({
  isAnyWidgetSyncing,
  finishedInitialSync,
}: DashboardIntegrations): IntegrationSyncStatus | null =>
  isAnyWidgetSyncing === undefined
    ? null
    : { isAnyWidgetSyncing, finishedInitialSync: finishedInitialSync === true };
