import type { Signal } from '@angular/core';
import { DestroyRef, Injector, afterNextRender, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { FormControl } from '@angular/forms';
import { BLOCKCHAIN_QR_SCANNER } from '@core/device/page-devices';
import { environment } from '@core/environment/environment';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { injectEffects } from '@core/state/effects';
import { TranslateService } from '@ngx-translate/core';
import { Subject, defer, finalize, switchMap } from 'rxjs';

/** Browsers draw the camera's picture into the element with this id. */
export const QR_VIDEO_ID = 'blockchain-qr-video';
const FAILURE_ID = 'scan-failed';

export interface AddressScan {
  canScan: Signal<boolean>;
  /** In a browser the picture takes the place of the form; on the phone it covers the screen. */
  isVideoShown: Signal<boolean>;
  start(): void;
  cancel(): void;
}

/** Reads a wallet address from a QR code into a control. The camera goes off with the page or panel. */
export function injectAddressScan(control: FormControl<string>): AddressScan {
  const scanner = inject(BLOCKCHAIN_QR_SCANNER);
  const layers = inject(ClosableLayersService);
  const isBrowser = inject(environment).platform === 'web';
  const isSupported = toSignal(scanner.canScanQrCode$, { initialValue: false });
  const isPermitted = toSignal(scanner.hasCameraPermission$, { requireSync: true });
  const canScan = computed(() => isSupported() && isPermitted());
  const isVideoShown = signal(false);
  const start$ = new Subject<void>();
  const effects = injectEffects();
  const injector = inject(Injector);
  const failureSnackbar = inject(FailureSnackbarService);
  const { closeSnackbar$ } = inject(SnackbarService);
  const translateService = inject(TranslateService);

  const scan$ = defer(() => {
    closeSnackbar$.next(FAILURE_ID);
    const takeOff = layers.add({ close: () => scanner.stopVideoStream$.next() });
    return scanner.scanAddressFromQrCode(QR_VIDEO_ID).pipe(finalize(takeOff));
  });
  effects.register(start$.pipe(switchMap(() => scan$)), text => {
    isVideoShown.set(false);
    const address = toAddress(text);
    if (!address) {
      failureSnackbar.show(FAILURE_ID, translateService.instant('client.scanFailed'));
      return;
    }
    control.setValue(address);
    control.markAsTouched();
  });
  effects.register(scanner.stopVideoStream$, () => isVideoShown.set(false));
  inject(DestroyRef).onDestroy(() => scanner.stopVideoStream$.next());

  return {
    canScan,
    isVideoShown,
    start: () => {
      if (control.disabled || !canScan()) return;
      isVideoShown.set(isBrowser);
      // The scanner looks for the element.
      if (isBrowser) afterNextRender(() => start$.next(), { injector });
      else start$.next();
    },
    cancel: () => scanner.stopVideoStream$.next(),
  };
}

/**
 * Codes for payments carry more than the address: "bitcoin:bc1…?amount=1", "ethereum:pay-0x…@1/transfer",
 * "ton://transfer/EQ…".
 */
export function toAddress(code: string): string {
  const withoutScheme = code.trim().replace(/^[a-z][a-z0-9+.-]*:(\/\/)?(pay-|transfer\/)?/i, '');
  // Whoever asks for a token names its contract first.
  const recipient = /\/transfer\?(?:.*&)?address=([^&]+)/.exec(withoutScheme)?.[1];
  return recipient ?? /^[^?@/&]*/.exec(withoutScheme)?.[0] ?? '';
}
