import { DOCUMENT, Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { BehaviorSubject, distinctUntilChanged, filter, fromEvent, map, merge, skip } from 'rxjs';

/**
 * Tells when the app is hidden or closed: phones end hidden apps without notice, so what must be saved is saved then.
 * It can also come back.
 */
@Injectable({ providedIn: 'root' })
export class PageEndService {
  private readonly document = inject(DOCUMENT);
  private readonly state$ = new BehaviorSubject(this.isHidden());
  readonly isEnding$ = this.state$.pipe(distinctUntilChanged());
  /** Somebody comes back to the app. */
  readonly return$ = this.isEnding$.pipe(
    skip(1),
    filter(isEnding => !isEnding),
  );

  constructor() {
    const window = this.document.defaultView ?? globalThis;
    const isEnding$ = merge(
      fromEvent(this.document, 'visibilitychange').pipe(map(() => this.isHidden())),
      fromEvent(window, 'pagehide').pipe(map(() => true)),
      fromEvent(window, 'pageshow').pipe(map(() => this.isHidden())),
    );
    injectEffects().register(isEnding$, isEnding => this.state$.next(isEnding));
  }

  isEnding(): boolean {
    return this.state$.value;
  }

  private isHidden(): boolean {
    return this.document.visibilityState === 'hidden';
  }
}
