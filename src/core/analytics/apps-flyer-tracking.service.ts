import { Injectable } from '@angular/core';
import { logAttributionEvent } from '@core/device/phone/install-attribution';
import { callAndForget } from '@core/device/phone/native';
import { injectEffects } from '@core/state/effects';
import { TrackingService } from './tracking.service';

/** Tells the install-attribution service what the people do whom an advertisement brought. */
@Injectable({ providedIn: 'root' })
export class AppsFlyerTrackingService extends TrackingService {
  private readonly effects = injectEffects();

  constructor() {
    super();
    this.effects.register(this.logEvent$, event =>
      callAndForget(logAttributionEvent(typeof event === 'string' ? { eventName: event } : event)),
    );
  }
}
