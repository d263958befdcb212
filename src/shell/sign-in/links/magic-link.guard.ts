import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, GuardResult, MaybeAsync } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { toUrlTree } from '@shell/routes/to-url-tree';
import { map } from 'rxjs';
import { followSignInLink } from './follow-sign-in-link';
import { toReturnRequest } from './return-request';

/**
 * Signs people in who come with the code of a mail, whichever signed-out page the link names. It redirects instead of
 * navigating, so that the code, which works only once, does not stay behind in the history.
 */
export function magicLinkGuard({ queryParamMap }: ActivatedRouteSnapshot): MaybeAsync<GuardResult> {
  const code = queryParamMap.get('m');
  if (!code) {
    return true;
  }
  const { magicLinkLoginEvent$ } = inject(UserAuthenticationStateService);
  const status = queryParamMap.get('status');
  const returnUrl = queryParamMap.get('returnUrl');
  return followSignInLink(() => magicLinkLoginEvent$.next(code)).pipe(
    map(isSignedIn =>
      toUrlTree(
        isSignedIn
          ? (toReturnRequest(returnUrl) ?? { url: NavigationRoutes.Dashboard })
          : {
              url: NavigationRoutes.Login,
              queryParams: { ...(status && { status }), ...(returnUrl && { returnUrl }) },
            },
      ),
    ),
  );
}
