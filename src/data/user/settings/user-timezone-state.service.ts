import { Injectable, inject } from '@angular/core';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import { TimezoneDataService } from './timezone-data.service';
import type { Timezones } from './timezones';

/** The time zones to choose from, with their offsets at the moment they were first asked for. */
@Injectable({ providedIn: 'root' })
export class UserTimezoneStateService {
  private readonly timezoneDataService = inject(TimezoneDataService);
  private readonly state = rxState<{ timezones: Timezones }>(({ set }) => set({ timezones: {} }));

  readonly loadTimezonesEvent$ = new Subject<void>();

  readonly timezones$ = this.state.select('timezones');

  constructor() {
    injectRequests({ userBound: false }).newest(this.loadTimezonesEvent$, {
      request: () => this.timezoneDataService.getTimezones(),
      success: timezones => this.state.set({ timezones }),
      failure: error => console.error(error),
    });
    this.loadTimezonesEvent$.next();
  }
}
