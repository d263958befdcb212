import { Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { ReplaySubject, Subject, from, switchMap } from 'rxjs';
import { OnlineDetector } from './online-detector';
import type { NetworkStatus } from './phone/network';
import { getNetworkStatus, isOnline$, networkChange$ } from './phone/network';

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

  private readonly status$ = new Subject<NetworkStatus>();
  private status = '';
  private statusTime = Date.now();

  constructor() {
    super();
    this.effects.register(this.status$.pipe(switchMap(isOnline$)), answer => this.answer$.next(answer));
    this.effects.register(networkChange$, status => this.take(status));
    this.requests.newest(this.checkConnectionEvent$, {
      request: () => from(getNetworkStatus()),
      success: status => this.take(status),
      failure: error => {
        console.error(error);
        this.answer$.next(this.hasConnection());
      },
    });
    this.checkConnectionEvent$.next();
  }

  override isConnectionNew(): boolean {
    return Math.abs(Date.now() - this.statusTime) < SETTLING_TIME;
  }

  private take(status: NetworkStatus): void {
    // The same network is told again and again; from Wi-Fi to the mobile one, phones don't go offline.
    const text = `${status.connected} ${status.connectionType}`;
    if (text !== this.status || !this.hasConnection()) this.statusTime = Date.now();
    this.status = text;
    this.status$.next(status);
  }
}
