import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, UrlTree } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { readSsoTicket } from '@data/user/session/sso-ticket';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { toUrlTree } from '@shell/routes/to-url-tree';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import { followSignInLink } from './follow-sign-in-link';

/**
 * The way back from a single sign-on: the address carries the session. One that can't be read leads to the sign-in
 * page, since a navigation that merely fails would leave a freshly started app blank.
 */
export function ssoRedirectGuard({ queryParamMap }: ActivatedRouteSnapshot): Observable<UrlTree> {
  const token = queryParamMap.get('u');
  const { ssoLoginEvent$ } = inject(UserAuthenticationStateService);
  return followSignInLink(() => ssoLoginEvent$.next(token)).pipe(
    map(isSignedIn => {
      if (!isSignedIn) return toUrlTree({ url: NavigationRoutes.Login });
      const { isNewUser } = readSsoTicket(token);
      return toUrlTree({ url: isNewUser ? NavigationRoutes.Setup : NavigationRoutes.Dashboard });
    }),
  );
}
