import { Injectable, signal } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { Subject, from } from 'rxjs';
import { OnlineDetector } from './online-detector';
import { isNetworkConnected, networkChange$ } from './phone/network';

@Injectable({ providedIn: 'root' })
export class MobileOnlineDetector extends OnlineDetector {
  private readonly effects = injectEffects();
  private readonly requests = injectRequests({ userBound: false });

  override readonly checkConnectionEvent$ = new Subject<void>();

  private readonly connected = signal(true);
  override readonly hasConnection = this.connected.asReadonly();

  constructor() {
    super();
    this.effects.register(networkChange$, connected => this.connected.set(connected));
    this.requests.newest(this.checkConnectionEvent$, {
      request: () => from(isNetworkConnected()),
      success: connected => this.connected.set(connected),
      failure: error => console.error(error),
    });
    this.checkConnectionEvent$.next();
  }
}
