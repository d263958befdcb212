import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { TimezoneResource } from './timezone.resource';
import type { Timezones } from './timezones';

@Injectable({ providedIn: 'root' })
export class TimezoneDataService {
  private readonly resource = inject(TimezoneResource);

  getTimezones(): Observable<Timezones> {
    return this.resource.getTimezones();
  }
}
