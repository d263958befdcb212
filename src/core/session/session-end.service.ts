import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';

/**
 * One signal for everybody who holds data of the signed-in user: sent when a sign-out is complete, and before a
 * sign-in with another user id is recorded. Who hears it goes back to its start state, so that the next person on
 * this phone never sees the former one's figures.
 */
@Injectable({ providedIn: 'root' })
export class SessionEndService {
  readonly sessionEnd$ = new Subject<void>();
  /** How many sessions have ended: tells whether something began in another one. */
  count = 0;

  constructor() {
    this.sessionEnd$.subscribe(() => this.count++);
  }
}
