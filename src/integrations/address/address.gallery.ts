import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl } from '@angular/forms';
import type { BlockchainQrScanner } from '@core/device/blockchain-qr-scanner';
import { BLOCKCHAIN_QR_SCANNER } from '@core/device/page-devices';
import { environment, environmentRecord } from '@core/environment/environment';
import { BehaviorSubject, Subject, map, of, takeUntil, timer } from 'rxjs';
import { AddressFieldComponent } from './address-field.component';
import { injectAddressScan } from './address-scan';
import { AddressVideoComponent } from './address-video.component';

/** Finds a code after three seconds. */
function createScanner() {
  const stopVideoStream$ = new Subject<void>();
  return {
    canScanQrCode$: of(true),
    hasCameraPermission$: new BehaviorSubject(true),
    stopVideoStream$,
    scanAddressFromQrCode: () =>
      timer(3000).pipe(
        map(() => 'bitcoin:1BoatSLRHtKNngkdXEeobR76b53LETtpyT?amount=1'),
        takeUntil(stopVideoStream$),
      ),
  } satisfies BlockchainQrScanner;
}

/** The address field as browsers show it, for the component page of the development build. */
@Component({
  selector: 'app-gallery-address',
  imports: [AddressFieldComponent, AddressVideoComponent],
  template: `
    <div class="bg-qy-card-background max-w-[420px] rounded-lg p-4">
      @if (scan.isVideoShown()) {
        <integration-address-video (handleCancel)="scan.cancel()" />
      } @else {
        <integration-address-field label="Wallet address" [control]="address" [scan]="scan" />
      }
    </div>
  `,
  providers: [
    { provide: environment, useValue: { ...environmentRecord, platform: 'web' } },
    { provide: BLOCKCHAIN_QR_SCANNER, useFactory: createScanner },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressGalleryComponent {
  protected readonly address = new FormControl('', { nonNullable: true });
  protected readonly scan = injectAddressScan(this.address);
}
