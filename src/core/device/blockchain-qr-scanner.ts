import type { BehaviorSubject, Observable, Subject } from 'rxjs';

/** Reads wallet addresses from QR codes. */
export interface BlockchainQrScanner {
  canScanQrCode$: Observable<boolean>;
  hasCameraPermission$: BehaviorSubject<boolean>;
  /** Emits the text of each code; the empty text when the camera can't be used. */
  scanAddressFromQrCode(videoElementId: string): Observable<string>;
  /** Ends a running scan; screens that scan also send it when they close. */
  stopVideoStream$: Subject<void>;
}
