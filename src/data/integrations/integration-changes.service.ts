import { Injectable } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import { injectFollowUp } from '@data/shared/follow-up';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { Subject } from 'rxjs';

/** Tells that the user's integrations are no longer as they were loaded: whoever holds them asks for them again. */
@Injectable({ providedIn: 'root' })
export class IntegrationChangesService {
  private readonly followUp = injectFollowUp();

  readonly changed$ = new Subject<void>();

  /** For the calls that change them. An answer that got lost may have told of a success. */
  tellSuccess<Answer>(): MonoTypeOperatorFunction<Answer> {
    return this.followUp(
      () => this.changed$.next(),
      error => {
        if (error instanceof LostAnswerError) this.changed$.next();
      },
    );
  }
}
