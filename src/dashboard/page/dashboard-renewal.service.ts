import { Injectable, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { createComeback } from '@core/device/comeback';
import { injectEffects } from '@core/state/effects';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { FirstImportService } from '@data/integrations/syncs/first-import.service';
import { SyncWatchService } from '@data/integrations/syncs/sync-watch.service';
import { injectOldFigures } from '@data/shared/old-figures';
import { RenewalOutcomesService } from '@data/shared/renewals';
import { DashboardInterfaceService } from '@data/store/dashboard-interface.service';
import { FiguresChangeService } from '@data/store/figures-change.service';
import { GlobalStore } from '@data/store/global-store';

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
    this.effects.register(inject(RenewalOutcomesService).outcome$, injectOldFigures());
    effect(() => {
      if (this.firstImport.needsCalculation()) untracked(() => this.calculateFirstImport());
    });
    this.effects.register(this.store.calculationState$, () => this.calculateFirstImport());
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
