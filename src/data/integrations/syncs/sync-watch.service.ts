import { Injectable, inject } from '@angular/core';
import { flattenIntegrations } from '@core/integrations/integration-type';
import type { Integration } from '@core/records/integration';
import { isEqual } from '@core/records/is-equal';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { DashboardIntegrationsStateService } from '@data/integrations/list/dashboard-integrations-state.service';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import type { IntegrationSyncStatus } from '@data/integrations/list/integration-requests';
import { ALL_INTEGRATIONS } from '@data/integrations/list/integration-requests';
import { pollTimer } from '@data/shared/poll-timer';
import type { Observable } from 'rxjs';
import { EMPTY, Subject, distinctUntilChanged, filter, map, merge } from 'rxjs';
import { FirstImportService } from './first-import.service';
import { SyncNowService } from './sync-now.service';

const PAUSE = 12_000;
/** A short sync would begin and end between two looks. */
const FIRST_PAUSE = 3000;
const MAX_LOOKS = 100;

/** Whether anything syncs, or one look of a series. None: what is on its way tells of the time before. */
type Question = 'any' | 'look' | 'none';

interface Answer extends IntegrationSyncStatus {
  /** Absent where it was only asked whether anything syncs. */
  integrations?: readonly Integration[];
}

/** Looks at the integrations again and again while anything syncs, on every page, and tells when a sync has ended. */
@Injectable({ providedIn: 'root' })
export class SyncWatchService {
  private readonly data = inject(IntegrationDataService);
  private readonly dashboard = inject(DashboardIntegrationsStateService);
  private readonly firstImport = inject(FirstImportService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();

  /** Asks whether anything syncs. */
  readonly askEvent$ = new Subject<void>();
  /** The same, unless it was asked just now. */
  readonly visitEvent$ = new Subject<void>();
  /** An integration may hold more than before, or has gone. */
  readonly syncEndedEvent$ = new Subject<void>();
  /** The same but for the first look, when nobody knows what has ended before. */
  readonly syncSeenToEndEvent$ = new Subject<void>();

  /** Begins a new series of looks. */
  private readonly start$ = new Subject<void>();
  private readonly stop$ = new Subject<void>();
  private isSyncing = false;
  /** As they were at the last look. */
  private integrations: readonly Integration[] | null = null;
  private isAsking = false;
  private askedAt = 0;

  constructor() {
    const look$ = pollTimer({
      start$: this.start$,
      stop$: merge(this.stop$, inject(SessionEndService).sessionEnd$),
      pause: PAUSE,
      firstPause: FIRST_PAUSE,
      maxTicks: MAX_LOOKS,
    });
    const syncRequested$ = this.followSyncRequests();
    const question$ = merge(
      this.askEvent$.pipe(map((): Question => 'any')),
      // A slow server would never get to answer.
      look$.pipe(
        filter(() => !this.isAsking),
        map((): Question => 'look'),
      ),
      syncRequested$.pipe(map((): Question => 'none')),
    );
    this.requests.newest(question$, {
      start: question => {
        this.isAsking = question !== 'none';
        this.askedAt = Date.now();
      },
      request: question => this.ask(question),
      success: (answer, question) => {
        this.isAsking = false;
        if (question === 'look' && !answer.isAnyWidgetSyncing) this.stop$.next();
        this.take(answer);
      },
      // Nobody knows whether anything syncs. A failed look is followed by the next one.
      failure: (_error, question) => {
        this.isAsking = false;
        if (question === 'any') this.start$.next();
      },
    });
    this.followOthers();
    this.requests.onSessionEnd(() => {
      this.isSyncing = false;
      this.isAsking = false;
      this.integrations = null;
    });
  }

  /** The server has taken them on. */
  private followSyncRequests(): Observable<unknown> {
    const sync = inject(SyncNowService);
    const requested$ = merge(
      sync.syncNowSuccessEvent$,
      sync.syncMultipleNowSuccessEvent$,
      sync.syncMissingTransactionsSuccessEvent$,
      this.dashboard.syncAllSuccessEvent$,
    );
    this.effects.register(requested$, () => {
      // If nothing syncs at the next look, it was quick.
      this.isSyncing = true;
      this.start$.next();
    });
    return requested$;
  }

  private followOthers(): void {
    // A new integration imports. Whether it does is asked for along with the number of integrations.
    this.effects.register(inject(IntegrationChangesService).changed$, () => this.start$.next());
    this.effects.register(this.visitEvent$, () => {
      // What takes longer than a series of looks is seen to its end by whoever comes for it.
      if (this.isSyncing) this.start$.next();
      if (Math.abs(Date.now() - this.askedAt) > FIRST_PAUSE) this.askEvent$.next();
    });
    const listTellsSync$ = this.dashboard.dashboardIntegrations$.pipe(
      // Each answer brings a paging of its own.
      distinctUntilChanged((a, b) => a.meta === b.meta),
      filter(({ isAnyWidgetSyncing }) => !!isAnyWidgetSyncing && !this.isSyncing),
    );
    this.effects.register(listTellsSync$, () => this.askEvent$.next());
  }

  private ask(question: Question): Observable<Answer> {
    if (question === 'none') return EMPTY;
    // How each one stands is of interest to whoever shows figures.
    if (question === 'any' || !this.syncEndedEvent$.observed) return this.data.getIntegrationSyncingStatus();
    return this.data.getIntegrations({ pagination: ALL_INTEGRATIONS }).pipe(
      map(({ data, isAnyWidgetSyncing, finishedInitialSync }) => ({
        isAnyWidgetSyncing,
        finishedInitialSync,
        integrations: flattenIntegrations(data),
      })),
    );
  }

  private take({ integrations, ...status }: Answer): void {
    const { isSyncing: wasSyncing, integrations: before } = this;
    this.isSyncing = status.isAnyWidgetSyncing;
    if (this.isSyncing && !wasSyncing) this.start$.next();
    this.firstImport.take(status);
    if (integrations) this.integrations = integrations;
    const isDone = wasSyncing && !this.isSyncing;
    // Nobody knows what has ended before the first look.
    if (isDone || (integrations && (!before || hasNewData(before, integrations)))) {
      this.syncEndedEvent$.next();
      if (before || isDone) this.syncSeenToEndEvent$.next();
    } else if (integrations && !isEqual(integrations, before)) {
      // The rows show how far each one is.
      this.dashboard.reloadDashboardIntegrationsEvent$.next();
    }
  }
}

function hasNewData(before: readonly Integration[], now: readonly Integration[]): boolean {
  const known = new Map(before.map(integration => [integration.id, integration]));
  const isAnyNew = now.some(({ id, isSyncing, lastImportAt }) => {
    const old = known.get(id);
    known.delete(id);
    return !isSyncing && (!!old?.isSyncing || Number(lastImportAt ?? 0) > Number(old?.lastImportAt ?? 0));
  });
  // Another device may have deleted what is left.
  return isAnyNew || known.size > 0;
}
