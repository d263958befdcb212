import { Injector, inject } from '@angular/core';
import type { ParamMap, UrlTree } from '@angular/router';
import { NavigationRoutes, UserStatus } from '@core/navigation/navigation-routes';
import { SignInLinkService } from '@data/user/session/sign-in-link.service';
import { readSsoTicket } from '@data/user/session/sso-ticket';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { toUrlTree } from '@shell/routes/to-url-tree';
import type { Observable } from 'rxjs';
import { EMPTY, defer, from, ignoreElements, map, merge, switchMap, take, tap, withLatestFrom } from 'rxjs';
import { toReturnRequest } from './return-request';
import { StatusSnackbarService } from './status-snackbar.service';

/**
 * Signs people in who come with the code of a mail, and leads on. It redirects instead of navigating, so that the code,
 * which works only once, does not stay behind in the history.
 */
export function followMagicLink(code: string, query: ParamMap): Observable<UrlTree> {
  const { magicLinkLoginEvent$ } = inject(UserAuthenticationStateService);
  const status = query.get('status');
  const returnUrl = query.get('returnUrl');
  const { handleStatusChangeSnackbarEvent$ } = inject(StatusSnackbarService);
  return follow(() => magicLinkLoginEvent$.next(code)).pipe(
    tap(isSignedIn => {
      // Nobody typed an address: the mail may have been meant for another account of the same person.
      if (isSignedIn) handleStatusChangeSnackbarEvent$.next(UserStatus.ACCOUNT_CHANGED);
    }),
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

/** Takes the session that the way back from a single sign-on carries in its address, and leads on. */
export function followSsoLink(token: string | null): Observable<UrlTree> {
  const { ssoLoginEvent$ } = inject(UserAuthenticationStateService);
  return follow(() => ssoLoginEvent$.next(token)).pipe(
    map(isSignedIn => {
      if (!isSignedIn) return toUrlTree({ url: NavigationRoutes.Login });
      const { isNewUser } = readSsoTicket(token);
      return toUrlTree({ url: isNewUser ? NavigationRoutes.Setup : NavigationRoutes.Dashboard });
    }),
  );
}

/** Emits once whether a link has signed people in; `send` sends its event. Some are asked first. */
function follow(send: () => void): Observable<boolean> {
  const injector = inject(Injector);
  const { magicLinkLoginResultEvent$, isUserLoggedIn$, error$, clearErrorEvent$ } = inject(
    UserAuthenticationStateService,
  );
  const { signInFailureEvent$ } = inject(StatusSnackbarService);
  return merge(
    magicLinkLoginResultEvent$.pipe(
      withLatestFrom(isUserLoggedIn$, error$),
      map(([isSignedIn, isLoggedIn, error]) => {
        // Whoever is signed in doesn't get to the sign-in page now, and would read it there much later.
        if (isLoggedIn && error) {
          signInFailureEvent$.next(error);
          clearErrorEvent$.next();
        }
        return isSignedIn;
      }),
    ),
    inject(SignInLinkService).accountQuestionEvent$.pipe(
      // Hardly anybody is asked.
      switchMap(question =>
        from(import('./account-question.component')).pipe(
          switchMap(({ askAboutAccount }) => askAboutAccount(question, injector)),
        ),
      ),
      ignoreElements(),
    ),
    // After the lines above, which have to hear what follows.
    defer(() => {
      send();
      return EMPTY;
    }),
  ).pipe(take(1));
}
