import { Injectable } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { Subject } from 'rxjs';

const page = window as Window & { dataLayer?: { userId?: string }[] };

/** Tells the page's tag manager who is signed in. */
@Injectable({ providedIn: 'root' })
export class AnalyticsService {
  private readonly effects = injectEffects();

  readonly attachUserIdToDataLayerEvent$ = new Subject<string>();
  readonly removeUserIdFromDataLayerEvent$ = new Subject<void>();

  constructor() {
    this.effects.register(this.attachUserIdToDataLayerEvent$, userId =>
      (page.dataLayer ??= []).push({ userId }),
    );
    // In place: the tag manager watches this very list.
    this.effects.register(this.removeUserIdFromDataLayerEvent$, () =>
      page.dataLayer?.splice(0, Infinity, ...page.dataLayer.filter(({ userId }) => !userId)),
    );
  }
}
