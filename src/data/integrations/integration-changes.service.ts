import { Injectable } from '@angular/core';
import { injectFollowUp } from '@data/shared/follow-up';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { Subject } from 'rxjs';

/** Tells that the user's integrations are no longer as they were loaded: whoever holds them asks for them again. */
@Injectable({ providedIn: 'root' })
export class IntegrationChangesService {
  private readonly followUp = injectFollowUp();

  readonly changed$ = new Subject<void>();

  /** For the calls that change them. */
  tellSuccess<Answer>(): MonoTypeOperatorFunction<Answer> {
    return this.followUp(() => this.changed$.next());
  }
}
