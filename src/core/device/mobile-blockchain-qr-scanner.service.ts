import { DOCUMENT, Injectable, inject } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import {
  BehaviorSubject,
  Observable,
  Subject,
  defer,
  filter,
  from,
  merge,
  shareReplay,
  switchMap,
  takeUntil,
} from 'rxjs';
import type { BlockchainQrScanner } from './blockchain-qr-scanner';
import { PageEndService } from './page-end.service';
import {
  checkCameraPermission,
  isBarcodeScanSupported,
  requestCameraPermission,
  startBarcodeScan,
  stopBarcodeScan,
} from './phone/barcode-scanner';
import { callAndForget } from './phone/native';

const scannerClass = 'barcode-scanner-active';
const closeButtonId = 'close-qr-scan';

/**
 * The camera's picture lies behind the page, so the page turns transparent during a scan: its body loses all its
 * classes, and the close button of the root component is all that is left to see.
 */
@Injectable({ providedIn: 'root' })
export class MobileBlockchainQrScanner implements BlockchainQrScanner {
  private readonly document = inject(DOCUMENT);
  private readonly effects = injectEffects();

  readonly stopVideoStream$ = new Subject<void>();

  readonly canScanQrCode$ = from(isBarcodeScanSupported().catch(() => false)).pipe(shareReplay(1));
  readonly hasCameraPermission$ = new BehaviorSubject(true);
  /** The body's own classes while a scan runs. */
  private bodyClasses: string | null = null;
  private scannerCall = Promise.resolve();

  constructor() {
    // It can be allowed in the phone's settings; asking again would bring up the question at each return.
    const check$ = inject(PageEndService).return$.pipe(
      filter(() => !this.hasCameraPermission$.value),
      switchMap(checkCameraPermission),
    );
    const permission$ = merge(defer(requestCameraPermission), check$);
    this.effects.register(permission$, isAllowed => this.hasCameraPermission$.next(isAllowed));
    // When memory runs short, iOS loads the page anew and leaves the camera on.
    callAndForget(this.inOrder(stopBarcodeScan));
    this.effects.register(this.stopVideoStream$, () => this.stop());
  }

  /** The element is for scanners that draw the picture into the page. */
  scanAddressFromQrCode(_videoElementId: string): Observable<string> {
    return new Observable<string>(subscriber => {
      const finish = (text: string) => {
        if (!subscriber.closed) {
          subscriber.next(text);
          this.stopVideoStream$.next();
        }
      };
      const close = () => this.stopVideoStream$.next();
      const closeButton = this.document.getElementById(closeButtonId);
      closeButton?.addEventListener('click', close);
      this.start(closeButton, finish).catch((error: unknown) => {
        console.error(error);
        finish('');
      });
      return () => closeButton?.removeEventListener('click', close);
    }).pipe(takeUntil(this.stopVideoStream$));
  }

  private async start(closeButton: HTMLElement | null, onText: (text: string) => void): Promise<void> {
    if (!closeButton) {
      throw new Error(`A scan needs a way out: there is no element with the id "${closeButtonId}".`);
    }
    const { body } = this.document;
    this.bodyClasses ??= body.className;
    body.className = scannerClass;
    await this.inOrder(() =>
      startBarcodeScan(text => {
        if (text) {
          onText(text);
        }
      }),
    );
  }

  private stop(): void {
    // Screens also send a stop when they close without a scan.
    if (this.bodyClasses === null) {
      return;
    }
    this.document.body.className = this.bodyClasses;
    this.bodyClasses = null;
    callAndForget(this.inOrder(stopBarcodeScan));
  }

  /** A scan that is closed while it starts would otherwise start after its end, and leave the camera on. */
  private inOrder(call: () => Promise<void>): Promise<void> {
    const done = this.scannerCall.then(call);
    this.scannerCall = done.catch(() => undefined);
    return done;
  }
}
