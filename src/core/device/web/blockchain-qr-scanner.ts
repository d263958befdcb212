import { DOCUMENT, inject } from '@angular/core';
import { BehaviorSubject, Subject, catchError, defer, of, switchMap, take, takeUntil } from 'rxjs';
import type { BlockchainQrScanner } from '../blockchain-qr-scanner';

/** Reads codes from the camera's picture, which stands in the page. */
export function createWebQrScanner(): BlockchainQrScanner {
  const document = inject(DOCUMENT);
  const stopVideoStream$ = new Subject<void>();
  const hasCameraPermission$ = new BehaviorSubject(true);
  followPermission(hasCameraPermission$).catch(() => {
    // Some browsers don't tell: there each scan asks.
  });
  return {
    stopVideoStream$,
    hasCameraPermission$,
    // A page that came without encryption gets no devices at all.
    canScanQrCode$: defer(hasCamera).pipe(catchError(() => of(false))),
    scanAddressFromQrCode(videoElementId) {
      return defer(() => import('./qr-codes')).pipe(
        switchMap(({ readQrCodes }) =>
          readQrCodes(document.getElementById(videoElementId) as HTMLVideoElement),
        ),
        catchError((error: unknown) => {
          console.error(error);
          return of('');
        }),
        take(1),
        takeUntil(stopVideoStream$),
      );
    },
  } satisfies BlockchainQrScanner;
}

async function hasCamera(): Promise<boolean> {
  const devices = await navigator.mediaDevices.enumerateDevices();
  return devices.some(({ kind }) => kind === 'videoinput');
}

/** A prompt that was only closed counts as permitted: the next scan may ask again. */
async function followPermission(isPermitted$: BehaviorSubject<boolean>): Promise<void> {
  const permission = await navigator.permissions.query({ name: 'camera' });
  const tell = () => isPermitted$.next(permission.state !== 'denied');
  permission.addEventListener('change', tell);
  tell();
}
