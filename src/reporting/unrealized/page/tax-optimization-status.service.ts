import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { GlobalStore } from '@data/store/global-store';

/** What the calculation of the user's taxes means for figures that are worked out from it. */
@Injectable({ providedIn: 'root' })
export class TaxOptimizationStatusService {
  private readonly store = inject(GlobalStore);
  private readonly calculation = toSignal(this.store.calculationState$, { requireSync: true });

  readonly startCalculationEvent$ = this.store.startCalculationEvent$;
  readonly calculationFinishedSuccessfullyEvent$ = this.store.calculationFinishedSuccessfullyEvent$;

  /** While it is unknown, it may run. When nobody can tell, none does: the page would be locked for good. */
  readonly isCalculationLoading = computed(() => {
    const { status, loading } = this.calculation();
    return status === null ? loading : status === CalculationStatus.PROCESSING;
  });
  readonly lastCalculation = computed(() => this.calculation().lastSuccessfulCalculationDate);
  /** There are figures, and nothing has gone wrong or begun anew since. */
  readonly hasSuccessfulCalculation = computed(() => {
    const { status, lastSuccessfulCalculationDate } = this.calculation();
    return (
      !!lastSuccessfulCalculationDate &&
      (status === CalculationStatus.COMPLETED || status === CalculationStatus.COMPLETED_WITH_FALLBACK)
    );
  });

  /** The one request at the sign-in can have failed. */
  loadMissingStatus(): void {
    const { status, loading } = this.calculation();
    if (status === null && !loading) this.store.loadCalculationStatusEvent$.next();
  }
}
