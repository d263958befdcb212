import { Injectable, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { Observable } from 'rxjs';
import { defer, tap } from 'rxjs';

/**
 * Puts off the sign-out of a refused token while a change to the account is under way: a deletion ends the session on
 * the server, so that another call may be refused before the deletion is answered. Nobody would hear of its success.
 */
@Injectable({ providedIn: 'root' })
export class RefusedTokenService {
  private readonly underWay = new Set<object>();
  private signOut: (() => void) | null = null;
  /** After a deletion whose answer got lost a refused token is the answer. */
  private tellDeletion: (() => void) | null = null;

  constructor() {
    inject(UserAuthenticationStateService).handleRefusal = signOut => {
      this.signOut = signOut;
      this.goOn();
    };
    injectEffects().register(inject(SessionEndService).sessionEnd$, () => {
      this.underWay.clear();
      this.signOut = null;
      this.tellDeletion = null;
    });
  }

  isRefused(): boolean {
    return !!this.signOut;
  }

  /** For the request of a change to the account; `tellDeletion` for the one that deletes it. */
  watch<Answer>(request$: Observable<Answer>, tellDeletion: (() => void) | null): Observable<Answer> {
    return defer(() => {
      const request = {};
      this.underWay.add(request);
      return request$.pipe(
        tap({
          // The page goes on from here, signed out or not.
          next: () => this.underWay.delete(request),
          error: (error: unknown) => {
            this.underWay.delete(request);
            if (error instanceof LostAnswerError) this.tellDeletion ??= tellDeletion;
            this.goOn();
          },
        }),
      );
    });
  }

  private goOn(): void {
    if (!this.signOut || this.underWay.size) return;
    const end = this.tellDeletion ?? this.signOut;
    this.signOut = null;
    this.tellDeletion = null;
    end();
  }
}
