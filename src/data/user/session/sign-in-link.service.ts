import { Injectable, inject } from '@angular/core';
import { UserDataService } from '@data/user/account/user-data.service';
import type { Observable } from 'rxjs';
import { ReplaySubject, Subject, defer, map, of, switchMap, take } from 'rxjs';
import type { SignIn } from './session';
import { readSsoTicket } from './sso-ticket';

/** Asks whoever is signed in whether a link may take them to another account. */
export interface AccountSwitch {
  /** Of the other account. */
  email: string;
  answer$: Subject<boolean>;
}

/**
 * Gets the sessions that links bring. Anybody can send a link: whoever is signed in keeps their session until there is
 * one that works, and decides when it is that of another account. Else they would connect their exchanges to it.
 */
@Injectable({ providedIn: 'root' })
export class SignInLinkService {
  private readonly userDataService = inject(UserDataService);

  readonly accountSwitchEvent$ = new Subject<AccountSwitch>();

  /** Gives null when the user wants to stay; `userId` is theirs, or null when nobody is signed in. */
  followMagicLink(code: string, userId: string | null): Observable<SignIn | null> {
    return this.userDataService
      .getMagicLogin(code)
      .pipe(
        switchMap(ticket =>
          isSomebodyElse(ticket, userId)
            ? this.userDataService.identify(ticket).pipe(switchMap(signIn => this.ask(signIn)))
            : of(ticket),
        ),
      );
  }

  followSsoLink(token: string | null, userId: string | null): Observable<SignIn | null> {
    // Whose session it is stands in the address too, where anybody can write it.
    return defer(() => this.userDataService.identify(readSsoTicket(token))).pipe(
      switchMap(signIn => (isSomebodyElse(signIn, userId) ? this.ask(signIn) : of(signIn))),
    );
  }

  private ask(signIn: SignIn): Observable<SignIn | null> {
    return defer(() => {
      const answer$ = new ReplaySubject<boolean>(1);
      this.accountSwitchEvent$.next({ email: signIn.email ?? '', answer$ });
      return answer$.pipe(
        take(1),
        map(isWanted => (isWanted ? signIn : null)),
      );
    });
  }
}

const isSomebodyElse = (signIn: SignIn, userId: string | null): boolean =>
  userId !== null && userId !== String(signIn.userId ?? '');
