import { inject } from '@angular/core';
import type { ActivatedRouteSnapshot, GuardResult, RedirectFunction, UrlTree } from '@angular/router';
import { isNativeApp } from '@core/device/phone/native';
import { NavigationRoutes, UserStatus } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import { runToEnd } from '@data/shared/run-to-end';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { toReturnRequest } from '@shell/sign-in/links/return-request';
import type { Observable } from 'rxjs';
import { catchError, map, merge, of, switchMap, take, timer } from 'rxjs';
import { toUrlTree } from './to-url-tree';
import { injectWayOn } from './way-on';

/** Opens the pages of a signed-in user; for everybody else they don't exist, and `noPageRedirect` takes over. */
export function userAuthenticatedGuard(): Observable<boolean> {
  return inject(UserAuthenticationStateService).isUserLoggedIn$.pipe(take(1));
}

/**
 * For pages that open with and without a session. Anybody can send such a link, so only the server's refusal ends the
 * session, before the page opens.
 */
export function sessionCheckedGuard(): Observable<true> {
  const userData = inject(UserDataService);
  return userAuthenticatedGuard().pipe(
    // A late refusal still counts.
    switchMap(isLoggedIn =>
      isLoggedIn ? merge(userData.getUser().pipe(runToEnd()), timer(5000)) : of(null),
    ),
    catchError(() => of(null)),
    take(1),
    map(() => true),
  );
}

/** Keeps signed-in people away from the pages that sign them in. */
export function userUnauthenticatedGuard({
  queryParams,
  routeConfig,
}: ActivatedRouteSnapshot): GuardResult | Observable<GuardResult> {
  const { logoutEvent$, isUserLoggedIn$ } = inject(UserAuthenticationStateService);
  const leadOn = injectWayOn();
  const status = routeConfig?.path === 'login' ? (queryParams.status as UserStatus | undefined) : undefined;
  if (queryParams.m) {
    // A sign-in link: its own guard decides.
    return true;
  }
  const returnUrl = queryParams.returnUrl as string | undefined;
  // Whoever steps back to such an address has signed in since.
  const isDeletion = status === UserStatus.USER_DELETED && !inject(NavigationService).isHistoryStep();
  return (isDeletion ? sessionCheckedGuard() : of(true)).pipe(
    switchMap(() => isUserLoggedIn$),
    take(1),
    map(isLoggedIn => {
      if (isLoggedIn) return leadOn(toReturnRequest(returnUrl) ?? { url: NavigationRoutes.Dashboard });
      // Only what is left of the old session: an old tab that is loaded again must not end a new one.
      if (isDeletion || status === UserStatus.SESSION_EXPIRED)
        logoutEvent$.next({ status, skipRedirect: true });
      return true;
    }),
  );
}

/** The app's own address. Its query is kept: it may hold the code of a sign-in link. */
export function startRedirect({ queryParams }: Parameters<RedirectFunction>[0]): Observable<UrlTree> {
  return userAuthenticatedGuard().pipe(
    map(isLoggedIn =>
      isLoggedIn && !queryParams.m
        ? toUrlTree({ url: NavigationRoutes.Dashboard })
        : toUrlTree({ url: NavigationRoutes.Login, queryParams }),
    ),
  );
}

/**
 * Where an address leads that names no page, or none that may be opened now. Who steps back to one after a sign-out may
 * be the next person: they start afresh, and on a phone Back goes on until it leaves the app.
 */
export function noPageRedirect(): Observable<UrlTree> {
  const navigation = inject(NavigationService);
  const queryParams = navigation.isHistoryStep() ? {} : { returnUrl: navigation.getTargetUrl() };
  const leadToSignIn = isNativeApp() ? injectWayOn() : toUrlTree;
  return userAuthenticatedGuard().pipe(
    map(isLoggedIn =>
      isLoggedIn
        ? toUrlTree({ url: NavigationRoutes.Dashboard })
        : leadToSignIn({ url: NavigationRoutes.Login, queryParams }),
    ),
  );
}
