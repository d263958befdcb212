import { Injectable, inject } from '@angular/core';
import { FirstPromoterService } from '@core/analytics/first-promoter.service';
import { environment } from '@core/environment/environment';
import { encodeSsoState } from '@data/shared/sso-state';
import type { UserSsoState } from '@data/user/user.wire';
import type { Observable } from 'rxjs';
import { getReferral } from './referral';
import type { SsoLinks } from './sso-links';
import { UserSsoResource } from './user-sso.resource';

@Injectable({ providedIn: 'root' })
export class UserSsoDataService {
  private readonly resource = inject(UserSsoResource);
  private readonly firstPromoterService = inject(FirstPromoterService);
  private readonly environment = inject(environment);

  getSsoLinks(): Observable<SsoLinks> {
    return this.resource.getSsoLinks();
  }

  /**
   * The link carries along where the visitor came from: the sign-on may make a new account. Only once it is tapped, since
   * the affiliate script may come later than the links.
   */
  addState(link: string): string {
    const state: UserSsoState = {
      referralPartner: getReferral(),
      registerUrl: window.location.href,
      platform: this.environment.platform,
      app: this.environment.app,
      firstPromoterReferral: this.firstPromoterService.getReferral(),
    };
    return `${link}&state=${encodeSsoState(state)}`;
  }
}
