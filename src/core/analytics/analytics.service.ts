import { DOCUMENT, Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { Subject } from 'rxjs';

interface DataLayerEntry {
  userId?: string;
}

/** Tells the page's tag manager who is signed in. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly window = inject(DOCUMENT).defaultView as
    (Window & { dataLayer?: DataLayerEntry[] }) | null;
  private readonly effects = injectEffects();

  readonly attachUserIdToDataLayerEvent$ = new Subject<string>();
  readonly removeUserIdFromDataLayerEvent$ = new Subject<void>();

  constructor() {
    this.effects.register(this.attachUserIdToDataLayerEvent$, userId => {
      if (this.window) {
        (this.window.dataLayer ??= []).push({ userId });
      }
    });
    this.effects.register(this.removeUserIdFromDataLayerEvent$, () => this.removeUserId());
  }

  private removeUserId(): void {
    const dataLayer = this.window?.dataLayer;
    if (dataLayer) {
      // In place: the tag manager watches this very list.
      dataLayer.splice(0, dataLayer.length, ...dataLayer.filter(({ userId }) => !userId));
    }
  }
}
