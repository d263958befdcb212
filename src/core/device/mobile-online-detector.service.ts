import { Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { ReplaySubject, Subject, from } from 'rxjs';
import { OnlineDetector } from './online-detector';
import { isNetworkConnected, networkChange$ } from './phone/network';

/** In ms. */
const SETTLING_TIME = 10_000;

@Injectable({ providedIn: 'root' })
export class MobileOnlineDetector extends OnlineDetector {
  private readonly effects = injectEffects();
  private readonly requests = injectRequests({ userBound: false });

  override readonly checkConnectionEvent$ = new Subject<void>();

  private readonly answer$ = new ReplaySubject<boolean>(1);
  override readonly connection$ = this.answer$.asObservable();
  override readonly hasConnection = toSignal(this.answer$, { initialValue: true });

  private onlineSince = Date.now();

  constructor() {
    super();
    this.effects.register(networkChange$, connected => this.take(connected));
    this.requests.newest(this.checkConnectionEvent$, {
      request: () => from(isNetworkConnected()),
      success: connected => this.take(connected),
      failure: error => {
        console.error(error);
        this.answer$.next(this.hasConnection());
      },
    });
    this.checkConnectionEvent$.next();
  }

  override isConnectionNew(): boolean {
    return Date.now() - this.onlineSince < SETTLING_TIME;
  }

  private take(connected: boolean): void {
    if (connected && !this.hasConnection()) this.onlineSince = Date.now();
    this.answer$.next(connected);
  }
}
