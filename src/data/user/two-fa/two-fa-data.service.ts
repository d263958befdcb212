import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type {
  AuthenticateTwoFaRequest,
  DisableTwoFaRequest,
  EnableTwoFaRequest,
  TwoFaInit,
  TwoFaSignIn,
} from './two-fa';
import { TwoFaResource } from './two-fa.resource';

@Injectable({ providedIn: 'root' })
export class TwoFaDataService {
  private readonly resource = inject(TwoFaResource);

  initializeTwoFa(): Observable<TwoFaInit> {
    return this.resource.initializeTwoFa().pipe(
      map(({ qrcode, code, recoveryKey }) => ({ qrcode, code, recoveryKey })),
      logFailure(),
    );
  }

  enableTwoFa({ token }: EnableTwoFaRequest): Observable<unknown> {
    return this.resource.enableTwoFa({ token }).pipe(logFailure());
  }

  disableTwoFa({ token, password }: DisableTwoFaRequest): Observable<unknown> {
    return this.resource.disableTwoFa({ token, password }).pipe(logFailure());
  }

  authenticateTwoFa({ token, loginToken, doNotAskAgain }: AuthenticateTwoFaRequest): Observable<TwoFaSignIn> {
    return this.resource.authenticateTwoFa({ token, loginToken, doNotAskAgain }).pipe(logFailure());
  }
}
