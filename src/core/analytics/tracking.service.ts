import { inject } from '@angular/core';
import type { TrackingEventName } from '@core/vocabulary/user';
import { Subject } from 'rxjs';

export interface TrackingEvent {
  eventName: TrackingEventName;
  eventValue?: Record<string, unknown>;
}

/** Counts what users do. The builds that count bind an implementation; the others have none. */
export abstract class TrackingService {
  readonly logEvent$ = new Subject<TrackingEvent | TrackingEventName>();
}

export const injectTrackingService = (): TrackingService | null =>
  inject(TrackingService, { optional: true });
