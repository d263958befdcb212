import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, GuardResult, MaybeAsync } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { toUrlTree } from '@shell/routes/to-url-tree';
import { EMPTY, defer, map, merge, take } from 'rxjs';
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
  const { magicLinkLoginEvent$, magicLinkLoginResultEvent$ } = inject(UserAuthenticationStateService);
  const status = queryParamMap.get('status');
  const returnUrl = queryParamMap.get('returnUrl');
  return merge(
    magicLinkLoginResultEvent$,
    // After the line above, which has to hear the result.
    defer(() => {
      magicLinkLoginEvent$.next(code);
      return EMPTY;
    }),
  ).pipe(
    take(1),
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
