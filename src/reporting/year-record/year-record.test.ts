import { TestBed } from '@angular/core/testing';
import { RenewalOutcomesService } from '@data/shared/renewals';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { YearOutcomesService, injectYearRecord } from './year-record';

it('never shows the figures of another year, and keeps those of a year whose reload fails', () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const ends: boolean[] = [];
  TestBed.inject(YearOutcomesService).outcome$.subscribe(({ isOld }) => ends.push(isOld));
  const dashboard = vi.fn();
  TestBed.inject(RenewalOutcomesService).outcome$.subscribe(dashboard);
  const load$ = new Subject<number>();
  const answers: Subject<string>[] = [];
  const { get } = TestBed.runInInjectionContext(() =>
    injectYearRecord({
      load$,
      request: () => {
        answers.push(new Subject());
        return answers.at(-1)!;
      },
    }),
  );
  load$.next(2023);
  answers[0]!.next('gains of 2023');
  load$.next(2023);
  answers[1]!.error('down');
  expect([get(), ends]).toEqual([
    { year: 2023, data: 'gains of 2023', loading: false, error: 'down' },
    [false, true],
  ]);
  load$.next(2024);
  expect(get()).toEqual({ year: 2024, data: null, loading: true, error: null });
  answers[2]!.error('down');
  expect([get(), ends]).toEqual([
    { year: 2024, data: null, loading: false, error: 'down' },
    [false, true, false],
  ]);
  expect(dashboard).not.toHaveBeenCalled();
});
