import { Injector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IS_INITIAL_IMPORT_FINISHED, IS_INITIAL_IMPORT_RUNNING } from '@core/device/initial-import';
import { GlobalStore } from '@data/store/global-store';
import { BehaviorSubject } from 'rxjs';
import { IntegrationsSyncPollingService } from './integrations-sync.service';

/** What an answer of the list can tell, and the list before there is one. */
const ANSWERS = {
  unknown: {},
  importing: { isAnyWidgetSyncing: true, finishedInitialSync: false },
  syncing: { isAnyWidgetSyncing: true, finishedInitialSync: true },
  done: { isAnyWidgetSyncing: false, finishedInitialSync: true },
  paused: { isAnyWidgetSyncing: false, finishedInitialSync: false },
};
type Answer = keyof typeof ANSWERS;

function open() {
  const list$ = new BehaviorSubject<object>({});
  TestBed.configureTestingModule({
    providers: [
      IntegrationsSyncPollingService,
      { provide: GlobalStore, useValue: { dashboardIntegrations$: list$ } },
    ],
  });
  const isRunning = TestBed.inject(IS_INITIAL_IMPORT_RUNNING);
  const isFinished = TestBed.inject(IS_INITIAL_IMPORT_FINISHED);
  const service = TestBed.inject(Injector).get(IntegrationsSyncPollingService);
  const looks = vi.fn();
  const complete = vi.fn();
  service.reloadIntegrationsEvent$.subscribe(looks);
  service.firstImportCompleteEvent$.subscribe(complete);
  return {
    service,
    isRunning,
    tell(...answers: Answer[]) {
      answers.forEach(answer =>
        list$.next({ ...ANSWERS[answer], isLoaded: answer !== 'unknown', meta: { page: 1 } }),
      );
      TestBed.tick();
    },
    /** How often the list was looked at meanwhile. */
    wait(seconds: number) {
      vi.advanceTimersByTime(seconds * 1000);
      return looks.mock.calls.splice(0).length;
    },
    getState: () => [
      isRunning() ? 'running' : isFinished() ? 'finished' : 'nothing',
      complete.mock.calls.length,
    ],
  };
}

describe('IntegrationsSyncPollingService', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());

  it('looks at the list every 12 s while anything syncs, for 20 minutes at most', () => {
    const { tell, wait } = open();
    tell('syncing');
    expect([wait(11.9), wait(0.1), wait(12)]).toEqual([0, 1, 1]);
    expect(wait(10_000)).toBe(98);
    tell('syncing');
    expect(wait(100)).toBe(0);
    tell('done', 'syncing');
    expect(wait(24)).toBe(2);
    tell('done');
    expect(wait(100)).toBe(0);
  });

  it('begins anew when the tab is closed, as long as anything syncs', () => {
    const { service, tell, wait } = open();
    tell('syncing');
    expect(wait(1190)).toBe(99);
    service.stopIntegrationsPollingEvent$.next();
    expect([wait(11), wait(1), wait(24)]).toEqual([0, 1, 2]);
    tell('done');
    service.stopIntegrationsPollingEvent$.next();
    expect(wait(100)).toBe(0);
  });

  it.each<[Answer[], string, number]>([
    [['importing'], 'running', 0],
    [['importing', 'done'], 'finished', 1],
    [['importing', 'syncing'], 'finished', 0],
    [['importing', 'syncing', 'done', 'syncing', 'done'], 'finished', 1],
    [['importing', 'paused'], 'finished', 0],
    [['importing', 'paused', 'importing'], 'running', 0],
    [['importing', 'paused', 'done'], 'finished', 1],
    // An ordinary sync, and a list that was emptied meanwhile.
    [['done', 'syncing', 'done'], 'nothing', 0],
    [['importing', 'unknown'], 'running', 0],
    [['importing', 'unknown', 'done'], 'nothing', 0],
  ])('after %j the first import is %s, with %i calculations', (answers, state, calculations) => {
    const { tell, getState } = open();
    tell(...answers);
    expect(getState()).toEqual([state, calculations]);
  });

  it('looks once more when the end of a long import becomes known elsewhere', () => {
    const { isRunning, tell, wait, getState } = open();
    tell('importing');
    wait(10_000);
    isRunning.set(false);
    TestBed.tick();
    expect(wait(100)).toBe(1);
    tell('done');
    expect(getState()).toEqual(['finished', 1]);
  });

  it('is not held up by a late word that the import still runs', () => {
    const { isRunning, tell, wait, getState } = open();
    tell('importing', 'done');
    isRunning.set(true);
    TestBed.tick();
    expect([wait(1), getState()]).toEqual([1, ['running', 1]]);
    tell('done');
    expect([wait(100), getState()]).toEqual([0, ['finished', 1]]);
  });
});
