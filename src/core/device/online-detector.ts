import type { Signal } from '@angular/core';
import type { Observable, Subject } from 'rxjs';

export abstract class OnlineDetector {
  /** Asks the device now; the answer lands in `hasConnection`. */
  abstract readonly checkConnectionEvent$: Subject<void>;
  /** True until the device has answered for the first time. */
  abstract readonly hasConnection: Signal<boolean>;
  /** The device's last answer and those that follow; silent until there is one. */
  abstract readonly connection$: Observable<boolean>;
}
