import { Injectable, Injector, effect, inject, runInInjectionContext, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { createComeback } from '@core/device/comeback';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { FirstImportService } from '@data/integrations/syncs/first-import.service';
import { SyncWatchService } from '@data/integrations/syncs/sync-watch.service';
import type { RenewalOutcome } from '@data/shared/renewals';
import { RenewalOutcomesService } from '@data/shared/renewals';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { FiguresChangeService } from '@data/store/figures-change.service';
import { GlobalStore } from '@data/store/global-store';
import { concatMap, skipWhile } from 'rxjs';

/** Keeps the figures of an open dashboard up to date. It lives as long as the page, which loads them when it opens. */
@Injectable()
export class DashboardRenewalService {
  private readonly store = inject(GlobalStore);
  private readonly firstImport = inject(FirstImportService);
  private readonly effects = injectEffects();
  private readonly calculation = toSignal(this.store.calculationState$, { requireSync: true });
  /** In this visit: a start that failed has told so, and the next visit tries again. */
  private hasStartedCalculation = false;

  constructor() {
    const { renewEvent$ } = inject(DashboardInterfaceService);
    const { visitEvent$ } = inject(SyncWatchService);
    this.effects.register(inject(FiguresChangeService).changed$, changedAt => renewEvent$.next(changedAt));
    this.effects.register(createComeback(renewEvent$), () => {
      renewEvent$.next();
      visitEvent$.next();
    });
    visitEvent$.next();
    this.followFailures();
    effect(() => {
      if (this.firstImport.needsCalculation()) untracked(() => this.calculateFirstImport());
    });
    this.effects.register(this.store.calculationState$, () => this.calculateFirstImport());
  }

  /** What asks again loads with the first failure. */
  private followFailures(): void {
    const injector = inject(Injector);
    const failureSnackbar = inject(FailureSnackbarService);
    let take: ((outcome: RenewalOutcome) => void) | undefined;
    const step$ = inject(RenewalOutcomesService).outcome$.pipe(
      skipWhile(({ isOld }) => !isOld),
      concatMap(outcome =>
        import('./old-figures').then(
          ({ injectOldFigures }) =>
            () =>
              (take ??= runInInjectionContext(injector, injectOldFigures))(outcome),
          (error: unknown) => () => {
            if (outcome.isOld) failureSnackbar.show('old-figures', error, 0);
          },
        ),
      ),
    );
    this.effects.register(step$, step => step());
  }

  /** Nobody has calculated anything for a new user. Every later calculation is up to them. */
  private calculateFirstImport(): void {
    if (!this.firstImport.needsCalculation()) return;
    const { status, loading } = this.calculation();
    if (status === CalculationStatus.PROCESSING) {
      this.firstImport.forget();
    } else if (!loading && !this.hasStartedCalculation) {
      this.hasStartedCalculation = true;
      this.store.startCalculationEvent$.next();
    }
  }
}
