import { ErrorHandler, inject } from '@angular/core';
import type { ActivatedRouteSnapshot, UrlTree } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import type { SignIn } from '@data/user/session/session';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { toUrlTree } from '@shell/routes/to-url-tree';

/** What the server packs into the first part of the token. */
interface SsoTicket extends SignIn {
  isNewUser?: boolean;
}

/**
 * The way back from a single sign-on: the address carries the session. One that can't be read leads to the sign-in
 * page, since a navigation that merely fails would leave a freshly started app blank.
 */
export function ssoRedirectGuard({ queryParamMap }: ActivatedRouteSnapshot): UrlTree {
  const errorHandler = inject(ErrorHandler);
  const { loginSuccessfulEvent$ } = inject(UserAuthenticationStateService);
  try {
    const { isNewUser, ...signIn } = readToken(queryParamMap.get('u'));
    loginSuccessfulEvent$.next(signIn);
    return toUrlTree({ url: isNewUser ? NavigationRoutes.Setup : NavigationRoutes.Dashboard });
  } catch (error) {
    errorHandler.handleError(error);
    return toUrlTree({ url: NavigationRoutes.Login });
  }
}

function readToken(token: string | null): SsoTicket {
  if (!token) {
    throw new Error('No token found when redirecting after SSO login');
  }
  const { accessToken, expiresAt, tokenType, userId, isNewUser } = decodeTokenPart(token, 0) as SsoTicket;
  const { email } = decodeTokenPart(accessToken, 1) as Pick<SsoTicket, 'email'>;
  return { accessToken, expiresAt, tokenType, userId, isNewUser, email, isAgent: false };
}

/** Reads a part of a JSON Web Token: JSON in UTF-8, written in the base64 of addresses. */
function decodeTokenPart(token: string, index: number): unknown {
  const part = token.split('.')[index] ?? '';
  const bytes = atob(part.replace(/-/g, '+').replace(/_/g, '/'));
  const text = new TextDecoder().decode(Uint8Array.from(bytes, byte => byte.charCodeAt(0)));
  return JSON.parse(text);
}
