import { Injector, inject } from '@angular/core';
import { SignInLinkService } from '@data/user/session/sign-in-link.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { Observable } from 'rxjs';
import { EMPTY, defer, from, ignoreElements, merge, switchMap, take } from 'rxjs';

/**
 * Emits once whether a link has signed people in; `send` sends its event. Whoever is signed in to another account is
 * asked first.
 */
export function followSignInLink(send: () => void): Observable<boolean> {
  const injector = inject(Injector);
  return merge(
    inject(UserAuthenticationStateService).magicLinkLoginResultEvent$,
    inject(SignInLinkService).accountSwitchEvent$.pipe(
      // Hardly anybody is asked, and the sign-in page shall be light.
      switchMap(question =>
        from(import('./account-switch.component')).pipe(
          switchMap(({ askForAccountSwitch }) => askForAccountSwitch(question, injector)),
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
