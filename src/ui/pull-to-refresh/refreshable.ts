import { InjectionToken } from '@angular/core';
import type { Observable } from 'rxjs';

/** The part of a page that the user pulls down to load it again. */
export interface Refreshable {
  /** Emits once per refresh, after the page itself was told. */
  readonly refreshEvent$: Observable<void>;
  /** Takes the spinner away: a refresh never ends by itself. */
  stopRefresh(): void;
}

/** For whatever stands inside of such a part. */
export const REFRESHABLE = new InjectionToken<Refreshable>('REFRESHABLE');
