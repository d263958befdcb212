import { Injectable, inject } from '@angular/core';
import { StartedSignOnsService } from '@core/client-record/started-sign-ons.service';
import { UserDataService } from '@data/user/account/user-data.service';
import type { Observable } from 'rxjs';
import { ReplaySubject, Subject, defer, map, of, switchMap, take } from 'rxjs';
import type { SignIn } from './session';
import { readSsoTicket } from './sso-ticket';

/** Asks whether a link may take people to an account. */
export interface AccountQuestion {
  email: string;
  /** Then it is another account that takes the place of theirs. */
  isSignedIn: boolean;
  answer$: Subject<boolean>;
}

/**
 * Gets the sessions that links bring. Anybody can send a link: whoever is signed in keeps their session until there is
 * one that works, and decides when it is that of another account. Else they would connect their exchanges to it. So
 * does whoever is signed out, unless they have just left for the provider's page that leads back with such a link.
 */
@Injectable({ providedIn: 'root' })
export class SignInLinkService {
  private readonly userDataService = inject(UserDataService);
  private readonly startedSignOns = inject(StartedSignOnsService);

  readonly accountQuestionEvent$ = new Subject<AccountQuestion>();

  /** Gives null when the user does not want it; `userId` is theirs, or null when nobody is signed in. */
  followMagicLink(code: string, userId: string | null): Observable<SignIn | null> {
    return this.userDataService
      .getMagicLogin(code)
      .pipe(
        switchMap(ticket =>
          userId !== null && isSomebodyElse(ticket, userId)
            ? this.userDataService.identify(ticket).pipe(switchMap(signIn => this.ask(signIn, true)))
            : of(ticket),
        ),
      );
  }

  followSsoLink(token: string | null, userId: string | null): Observable<SignIn | null> {
    // Whose session it is stands in the address too, where anybody can write it.
    return defer(() => this.userDataService.identify(readSsoTicket(token))).pipe(
      switchMap(signIn => {
        const isSignedIn = userId !== null;
        const isExpected = isSignedIn
          ? !isSomebodyElse(signIn, userId)
          : this.startedSignOns.isUnderWay('account');
        return isExpected ? of(signIn) : this.ask(signIn, isSignedIn);
      }),
    );
  }

  private ask(signIn: SignIn, isSignedIn: boolean): Observable<SignIn | null> {
    return defer(() => {
      const answer$ = new ReplaySubject<boolean>(1);
      this.accountQuestionEvent$.next({ email: signIn.email ?? '', isSignedIn, answer$ });
      return answer$.pipe(
        take(1),
        map(isWanted => (isWanted ? signIn : null)),
      );
    });
  }
}

const isSomebodyElse = (signIn: SignIn, userId: string): boolean => userId !== String(signIn.userId ?? '');
