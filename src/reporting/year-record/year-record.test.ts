import { TestBed } from '@angular/core/testing';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { Subject } from 'rxjs';
import { injectYearRecord } from './year-record';

it('never shows the figures of another year, and keeps those of a year whose reload fails', () => {
  const show = vi.fn();
  TestBed.configureTestingModule({ providers: [{ provide: FailureSnackbarService, useValue: { show } }] });
  const load$ = new Subject<number>();
  const answers: Subject<string>[] = [];
  const { get } = TestBed.runInInjectionContext(() =>
    injectYearRecord({
      load$,
      request: () => {
        answers.push(new Subject());
        return answers.at(-1)!;
      },
      failureId: 'results',
    }),
  );
  load$.next(2023);
  answers[0]!.next('gains of 2023');
  load$.next(2023);
  answers[1]!.error('down');
  expect([get(), show.mock.calls.length]).toEqual([
    { year: 2023, data: 'gains of 2023', loading: false, error: 'down' },
    1,
  ]);
  load$.next(2024);
  expect(get()).toEqual({ year: 2024, data: null, loading: true, error: null });
  answers[2]!.error('down');
  expect([get(), show.mock.calls.length]).toEqual([
    { year: 2024, data: null, loading: false, error: 'down' },
    1,
  ]);
});
