import { Injectable, inject } from '@angular/core';
import { FirstPromoterService } from '@core/analytics/first-promoter.service';
import { environment } from '@core/environment/environment';
import { encodeSsoState } from '@data/shared/sso-state';
import type { UserSsoState } from '@data/user/user.wire';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import { getReferral } from './referral';
import type { SsoLinks } from './sso-links';
import { UserSsoResource } from './user-sso.resource';

@Injectable({ providedIn: 'root' })
export class UserSsoDataService {
  private readonly resource = inject(UserSsoResource);
  private readonly firstPromoterService = inject(FirstPromoterService);
  private readonly environment = inject(environment);

  /** Each link carries along where the visitor came from: the sign-on may make a new account. */
  getSsoLinks(): Observable<SsoLinks> {
    return this.resource.getSsoLinks().pipe(
      map(links => {
        const state = encodeSsoState(this.getState());
        const withState = Object.entries(links).map(([type, link]) => [type, `${link}&state=${state}`]);
        return Object.fromEntries(withState) as SsoLinks;
      }),
    );
  }

  private getState(): UserSsoState {
    return {
      referralPartner: getReferral(),
      registerUrl: window.location.href,
      platform: this.environment.platform,
      app: this.environment.app,
      firstPromoterReferral: this.firstPromoterService.getReferral(),
    };
  }
}
