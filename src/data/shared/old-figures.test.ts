import { TestBed } from '@angular/core/testing';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { SnackbarConfig } from '@core/snackbar/snackbar';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { provideTranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { Subject, defer, map, of, throwError, timer } from 'rxjs';
import { injectPagedList } from './lists/paged-list';
import { injectOldFigures } from './old-figures';
import { RenewalOutcomesService, injectRenewals } from './renewals';

const nothing = () => undefined;

it.each<[string, (load$: Observable<number>, answer$: Observable<number>) => unknown]>([
  [
    'figures',
    (load$, answer$) =>
      injectRenewals()(load$, { request: () => answer$, success: nothing, failure: nothing }),
  ],
  [
    'lists',
    (load$, answer$) =>
      injectPagedList({
        start: { data: [] as number[], meta: DEFAULT_META },
        load$,
        request: () => answer$.pipe(map(row => ({ data: [row], meta: DEFAULT_META }))),
        failureId: 'list',
      }),
  ],
])('asks again for %s that could not be renewed, and says so when that is in vain', (_name, serve) => {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const load$ = new Subject<number>();
  let [isUp, isSlow, questions] = [false, false, 0];
  const answer$ = defer(() => {
    questions++;
    if (isSlow) return timer(5000);
    return isUp ? of(1) : throwError(() => new Error('down'));
  });
  let message: SnackbarConfig | undefined;
  TestBed.inject(SnackbarService).items$.subscribe(
    items => (message = items.find(({ config, visible }) => visible && config.id === 'old-figures')?.config),
  );
  TestBed.runInInjectionContext(() => {
    serve(load$, answer$);
    TestBed.inject(RenewalOutcomesService).outcome$.subscribe(injectOldFigures());
  });
  /** How often it was asked for meanwhile, and whether there is a message. */
  const wait = (seconds: number) => {
    vi.advanceTimersByTime(seconds * 1000);
    const asked = questions;
    questions = 0;
    return [asked, !!message];
  };
  const load = (isServerUp: boolean) => {
    isUp = isServerUp;
    load$.next(1);
  };

  load(false);
  expect(wait(100)).toEqual([1, false]);
  load(true);
  load(false);
  expect([wait(1), wait(1), wait(6), wait(17), wait(1), wait(100)]).toEqual([
    [2, false],
    [1, false],
    [1, false],
    [0, false],
    [1, true],
    [0, true],
  ]);
  const refresh = () => message!.actions![0]!.handleClick!();
  refresh();
  expect(wait(0)).toEqual([1, true]);
  isUp = true;
  refresh();
  expect(wait(100)).toEqual([1, false]);

  load(false);
  isSlow = true;
  load(true);
  expect(wait(100), 'what is under way goes on').toEqual([2, false]);
  vi.useRealTimers();
});
