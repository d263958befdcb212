import { Injectable, inject } from '@angular/core';
import { LostAnswerError } from '@core/errors/lost-answer';
import type { CalculationResult } from '@core/records/calculation-result';
import { isEqual } from '@core/records/is-equal';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { injectFollowUp } from '@data/shared/follow-up';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { defer, map } from 'rxjs';

/** So long the tax service may take to tell of a calculation that it has taken on. */
const PATIENCE = 30_000;

interface Start {
  /** The latest result before it. */
  former?: CalculationResult;
  time: number;
  /** What the former result stands for meanwhile: whether one has begun is unknown when the answer got lost. */
  status: CalculationStatus | null;
}

/** Right after a start the tax service may still tell how the calculation before has ended: that is no news. */
@Injectable({ providedIn: 'root' })
export class FormerResultService {
  private readonly followUp = injectFollowUp();
  /** By the year of the calculation; that of all years has none. */
  private readonly latest = new Map<number | undefined, CalculationResult>();
  private readonly starts = new Map<number | undefined, Start>();

  constructor() {
    injectEffects().register(inject(SessionEndService).sessionEnd$, () => {
      this.latest.clear();
      this.starts.clear();
    });
  }

  /** For the start of a calculation. */
  noteStart<Answer>(year?: number): MonoTypeOperatorFunction<Answer> {
    const note = (status: Start['status']) =>
      this.starts.set(year, { former: this.latest.get(year), time: Date.now(), status });
    return this.followUp(
      () => note(CalculationStatus.PROCESSING),
      error => {
        if (error instanceof LostAnswerError) note(null);
      },
    );
  }

  /** For the question how it stands. */
  markFormer<Result extends CalculationResult>(year?: number): MonoTypeOperatorFunction<Result> {
    return question$ =>
      defer(() => {
        const askTime = Date.now();
        return question$.pipe(
          map(result => {
            this.latest.set(year, result);
            const start = this.starts.get(year);
            if (!start?.former || !isEqual(result, start.former)) {
              // It knows of the new one by now, which may fail as the one before did.
              this.starts.delete(year);
              return result;
            }
            return Math.abs(askTime - start.time) < PATIENCE
              ? { ...result, status: start.status }
              : { ...result, isFormer: true };
          }),
        );
      });
  }
}
