import { Injectable } from '@angular/core';
import { getTimezoneOffsetHours } from '@core/dates/dates';
import type { Observable } from 'rxjs';
import { defer, of } from 'rxjs';
import type { Timezones } from './timezones';
import { TIMEZONE_NAMES } from './timezones';

/** Answers like a back end, but the zones are built in and their offsets come from the platform. */
@Injectable({ providedIn: 'root' })
export class TimezoneResource {
  getTimezones(): Observable<Timezones> {
    return defer(() => {
      const entries = Object.entries(TIMEZONE_NAMES).map(
        ([zone, name]) => [zone, { delta: getTimezoneOffsetHours(zone), name }] as const,
      );
      return of(Object.fromEntries(entries));
    });
  }
}
