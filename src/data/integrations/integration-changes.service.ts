import { Injectable, inject } from '@angular/core';
import { isGone } from '@core/errors/is-gone';
import { LostAnswerError } from '@core/errors/lost-answer';
import { injectFollowUp } from '@data/shared/follow-up';
import { TranslateService } from '@ngx-translate/core';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { Subject, catchError } from 'rxjs';

/** Tells that the user's integrations are no longer as they were loaded: whoever holds them asks for them again. */
@Injectable({ providedIn: 'root' })
export class IntegrationChangesService {
  private readonly translateService = inject(TranslateService);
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

  /** For the calls about one that is listed: where another device has deleted it, the failure says so. */
  tellGone<Answer>(): MonoTypeOperatorFunction<Answer> {
    return answer$ =>
      answer$.pipe(
        this.followUp(
          () => undefined,
          error => isGone(error) && this.changed$.next(),
        ),
        catchError((error: unknown) => {
          throw isGone(error) ? String(this.translateService.instant('client.gone')) : error;
        }),
      );
  }
}
