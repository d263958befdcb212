import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { RenewalOutcomesService, injectRenewals } from '@data/shared/renewals';
import type { Observable } from 'rxjs';
import { BehaviorSubject } from 'rxjs';

/** How the loads of Tax reports have ended. */
@Injectable({ providedIn: 'root' })
export class YearOutcomesService extends RenewalOutcomesService {}

/** What one tax year has of something: figures never stand under another year than their own. */
export interface YearRecord<Data> {
  /** Null before the first load. */
  year: number | null;
  /** Null until the year's answer. */
  data: Data | null;
  loading: boolean;
  /** Of the year's last load. With data it is the failure of a reload. */
  error: unknown;
}

export interface YearRecordOptions<Data> {
  /** The year to load or load again; the newest wins. */
  load$: Observable<number>;
  request: (year: number) => Observable<Data>;
}

export interface HeldYearRecord<Data> {
  readonly record$: Observable<YearRecord<Data>>;
  get(): YearRecord<Data>;
  /** Takes over what the server has stored, for the case that the reload fails. */
  update(change: (data: Data) => Data): void;
}

const START = { year: null, data: null, loading: false, error: null };

/** Held by the service that is being created. Another year empties it at once, and the end of the session too. */
export function injectYearRecord<Data>({ load$, request }: YearRecordOptions<Data>): HeldYearRecord<Data> {
  const requests = injectRequests();
  const record$ = new BehaviorSubject<YearRecord<Data>>(START);
  injectRenewals(inject(YearOutcomesService))(load$, {
    start: year => {
      const { value } = record$;
      record$.next(value.year === year ? { ...value, loading: true } : { ...START, year, loading: true });
    },
    request,
    success: (data, year) => record$.next({ year, data, loading: false, error: null }),
    failure: error => record$.next({ ...record$.value, loading: false, error }),
    isShown: () => record$.value.data !== null,
  });
  requests.onSessionEnd(() => record$.next(START));
  return {
    record$,
    get: () => record$.value,
    update: change => {
      const { value } = record$;
      if (value.data !== null) record$.next({ ...value, data: change(value.data) });
    },
  };
}
