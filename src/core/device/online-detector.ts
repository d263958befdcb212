import type { Signal } from '@angular/core';
import { untracked } from '@angular/core';
import type { Observable, Subject } from 'rxjs';
import { defer, first, of } from 'rxjs';

export abstract class OnlineDetector {
  /** Asks the device now; the answer lands in `hasConnection`. */
  abstract readonly checkConnectionEvent$: Subject<void>;
  /** True until the device has answered for the first time. */
  abstract readonly hasConnection: Signal<boolean>;
  /** The device's last answer and those that follow; silent until there is one. */
  abstract readonly connection$: Observable<boolean>;
  /** Emits once: at once with a connection, else when it is back. */
  readonly whenOnline$: Observable<unknown> = defer(() =>
    untracked(this.hasConnection) ? of(true) : this.connection$.pipe(first(Boolean)),
  );

  /** Whether the app has only just started or come back online: phones tell so before their connection works. */
  abstract isConnectionNew(): boolean;
}
