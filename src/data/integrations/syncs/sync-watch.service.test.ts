import { TestBed } from '@angular/core/testing';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { IS_INITIAL_IMPORT_FINISHED, IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { SessionEndService } from '@core/session/session-end.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { IntegrationDataService } from '@data/integrations/list/integration-data.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { Observable, Subscription } from 'rxjs';
import { Subject, of, throwError } from 'rxjs';
import { FirstImportService } from './first-import.service';
import { SyncNowService } from './sync-now.service';
import { SyncWatchService } from './sync-watch.service';

const STATES = {
  importing: { isAnyWidgetSyncing: true, finishedInitialSync: false },
  syncing: { isAnyWidgetSyncing: true, finishedInitialSync: true },
  done: { isAnyWidgetSyncing: false, finishedInitialSync: true },
  paused: { isAnyWidgetSyncing: false, finishedInitialSync: false },
};
type State = keyof typeof STATES;

describe('SyncWatchService', () => {
  let service: SyncWatchService;
  let firstImport: FirstImportService;
  let state: State;
  let rows: { id: number; isSyncing: boolean; lastImportAt?: Date }[];
  let status$: Observable<object> | null;
  let log: string[];
  /** Whether anything syncs. */
  let questions: number;
  let endedSubscription: Subscription;

  /** The app starts, perhaps once more. */
  function start(userId = 'u1') {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        provideTranslateService(),
        {
          provide: IntegrationDataService,
          useValue: {
            getIntegrationSyncingStatus: () => {
              questions++;
              return status$ ?? of(STATES[state]);
            },
            getIntegrations: () => {
              log.push('look');
              return of({ ...STATES[state], data: rows, meta: {} });
            },
            syncIntegration: () => of(null),
          },
        },
      ],
    });
    service = TestBed.inject(SyncWatchService);
    firstImport = TestBed.inject(FirstImportService);
    endedSubscription = service.syncEndedEvent$.subscribe(() => log.push('ended'));
    TestBed.inject(LocalStorageService).userStorageWriteEvent$.next({ credentials: { userId } });
  }

  beforeEach(() => {
    localStorage.clear();
    vi.useFakeTimers();
    [state, rows, status$, log, questions] = ['done', [], null, [], 0];
    start();
  });
  afterEach(() => vi.useRealTimers());

  const tell = (next: State) => {
    state = next;
    service.askEvent$.next();
  };
  /** What happened meanwhile. */
  const wait = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    return log.splice(0);
  };

  it('looks soon and then every 12 s while anything syncs, for 20 minutes at most', () => {
    tell('syncing');
    // One may have ended before the first look.
    expect([wait(2.9), wait(0.1), wait(11.9), wait(0.1)]).toEqual([[], ['look', 'ended'], [], ['look']]);
    expect(wait(10_000)).toHaveLength(98);
    // Whoever comes back sees to its end what takes longer.
    service.visitEvent$.next();
    expect(wait(15)).toEqual(['look', 'look']);
    state = 'done';
    expect(wait(100)).toEqual(['look', 'ended']);
    tell('syncing');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(wait(100)).toEqual([]);
  });

  it.each<[string, () => void]>([
    ['one of several', () => (rows = [{ id: 1, isSyncing: false }, rows[1]!])],
    ['a quick one', () => (rows = [...rows, { id: 3, isSyncing: false, lastImportAt: new Date() }])],
    ['one that was deleted', () => (rows = [rows[1]!])],
    ['the last one', () => (state = 'done')],
  ])('tells once that %s has ended', (_name, end) => {
    rows = [1, 2].map(id => ({ id, isSyncing: true }));
    const seen = vi.fn();
    service.syncSeenToEndEvent$.subscribe(seen);
    tell('syncing');
    expect(wait(3)).toEqual(['look', 'ended']);
    expect(seen).not.toHaveBeenCalled();
    end();
    expect(wait(24).filter(entry => entry === 'ended')).toEqual(['ended']);
    expect(seen).toHaveBeenCalledTimes(1);
  });

  it('looks after a new integration and after a sync that somebody has asked for, however quick it is', () => {
    const seen = vi.fn();
    service.syncSeenToEndEvent$.subscribe(seen);
    TestBed.inject(IntegrationChangesService).changed$.next();
    expect(wait(100)).toEqual(['look', 'ended']);
    expect(seen).not.toHaveBeenCalled();
    // An answer from before the sync.
    const late$ = new Subject<object>();
    status$ = late$;
    service.askEvent$.next();
    TestBed.inject(SyncNowService).syncNowEvent$.next({ id: 1 } as never);
    late$.next(STATES.done);
    expect(wait(100)).toEqual(['look', 'ended']);
    expect(seen).toHaveBeenCalledTimes(1);
  });

  it('goes on when nobody answers whether anything syncs', () => {
    status$ = throwError(() => new Error('down'));
    tell('syncing');
    expect(wait(15)).toEqual(['look', 'ended', 'look']);
  });

  it('asks for no list while nobody shows figures', () => {
    endedSubscription.unsubscribe();
    tell('syncing');
    expect([wait(15), questions]).toEqual([[], 3]);
    state = 'done';
    expect([wait(100), questions]).toEqual([[], 4]);
  });

  const tellImport = () => {
    const isRunning = TestBed.inject(IS_INITIAL_IMPORT_RUNNING)();
    const isFinished = TestBed.inject(IS_INITIAL_IMPORT_FINISHED)();
    return [isRunning ? 'running' : isFinished ? 'finished' : 'nothing', firstImport.needsCalculation()];
  };

  it.each<[(State | 'restart')[], string, boolean]>([
    [['importing'], 'running', false],
    [['importing', 'done'], 'finished', true],
    [['importing', 'syncing'], 'finished', false],
    [['importing', 'syncing', 'done', 'syncing', 'done'], 'finished', true],
    [['importing', 'paused'], 'finished', false],
    [['importing', 'paused', 'importing'], 'running', false],
    [['importing', 'paused', 'done'], 'finished', true],
    // An ordinary sync, and an app that was closed meanwhile.
    [['done', 'syncing', 'done'], 'nothing', false],
    [['importing', 'restart'], 'nothing', false],
    [['importing', 'restart', 'done'], 'finished', true],
  ])('after %j the first import is %s, and wants a calculation: %s', (states, shown, needsCalculation) => {
    states.forEach(next => (next === 'restart' ? start() : tell(next)));
    expect(tellImport()).toEqual([shown, needsCalculation]);
  });

  it('remembers the import of each user until a calculation covers it', () => {
    tell('importing');
    start('u2');
    tell('done');
    expect(tellImport()).toEqual(['nothing', false]);
    start();
    tell('done');
    firstImport.forget();
    expect(tellImport()).toEqual(['finished', false]);
    start();
    tell('done');
    expect(tellImport()).toEqual(['nothing', false]);
  });
});
