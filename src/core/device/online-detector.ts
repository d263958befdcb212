import type { Signal } from '@angular/core';
import type { Subject } from 'rxjs';

export abstract class OnlineDetector {
  /** Asks the device now; the answer lands in `hasConnection`. */
  abstract readonly checkConnectionEvent$: Subject<void>;
  abstract readonly hasConnection: Signal<boolean>;
}
