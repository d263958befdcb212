import { Injectable } from '@angular/core';
import type { ReportCalculationResult } from '@core/records/calculation-result';
import { isSuccessful } from '@core/records/calculation-result';
import { injectEffects } from '@core/state/effects';
import { Subject, filter, pairwise } from 'rxjs';
import { requestStoreReview } from './phone/app-store';
import { callAndForget } from './phone/native';
import type { ReportCalculationHandler } from './report-calculation-handler';

/** Asks for a review in the store at a happy moment: a year was just calculated, every other time it was. */
@Injectable({ providedIn: 'root' })
export class MobileReportCalculationHandler implements ReportCalculationHandler {
  private readonly effects = injectEffects();

  readonly calculationResultChangeEvent$ = new Subject<{ result: ReportCalculationResult }>();

  constructor() {
    const success$ = this.calculationResultChangeEvent$.pipe(
      pairwise(),
      filter(
        ([{ result: before }, { result }]) =>
          before.year === result.year &&
          !isSuccessful(before) &&
          isSuccessful(result) &&
          result.totalSuccessfulCalculations % 2 === 1,
      ),
    );
    this.effects.register(success$, () => callAndForget(requestStoreReview()));
  }
}
