import { Injectable, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { getTaxYear } from '@core/dates/years';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { injectRequests } from '@core/state/requests';
import { DisabledState } from '@core/vocabulary/layout';
import { holdData } from '@data/shared/held-data';
import { TaxOptimizationDataService } from '@data/tax/optimization/tax-optimization-data.service';
import type { TaxOptimizationSummary } from '@data/tax/optimization/tax-summary';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { TabItem } from '@ui/tabs/tab-item';
import { Subject, map, merge } from 'rxjs';
import { TaxOptimizationStatusService } from '../page/tax-optimization-status.service';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import { SimulationService } from '../simulation/simulation.service';

/** This year's tax position, as it is or as a simulated sale would leave it. */
@Injectable()
export class TaxSummaryStateService {
  private readonly data = inject(TaxOptimizationDataService);
  private readonly page = inject(TaxOptimizationService);
  private readonly status = inject(TaxOptimizationStatusService);
  private readonly simulation = inject(SimulationService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly loaded = holdData<TaxOptimizationSummary | null>(null);

  /** Once more, after a failure. The rest follows the table of reloads. */
  readonly loadSummaryEvent$ = new Subject<void>();

  private readonly loadedSummary = toSignal(this.loaded.data$, { requireSync: true });
  private readonly load = toSignal(this.loaded.load$, { requireSync: true });

  /** Of the figures: a page can stay open over the end of a year. */
  readonly year = computed(() => {
    this.loadedSummary();
    return getTaxYear(this.page.userCountry());
  });
  /** Worked out, so that no reload and no late answer can make simulated figures pass for real ones. */
  readonly summary = computed(() => this.simulation.simulatedSummary() ?? this.loadedSummary());
  /** Something changed since the last calculation. A sale may have been simulated before or after that. */
  readonly shouldCalculate = computed(
    () =>
      !this.page.isCalculationLoading() &&
      [this.loadedSummary(), this.simulation.simulatedSummary()].some(summary => summary?.shouldCalculate),
  );
  /** The figures are about to change. */
  readonly loading = computed(() => this.load().loading || this.page.isCalculationLoading());
  /** There is nothing to show, and nothing on its way. */
  readonly hasFailed = computed(
    () => this.summary() === null && this.load().error !== null && !this.loading(),
  );
  private readonly hasNonOptimizableReturn = computed(
    () => !!this.summary()?.nonOptimizableReturn?.detailsPerTaxCategory.length,
  );
  readonly tabs = computed((): TabItem[] => {
    const isLoading = this.loading();
    return [
      {
        id: SummaryTab.OPTIMIZABLE_RETURN,
        label: 'unrealized.tabs.optimizable',
        icon: DsIconType.LIGHTNING_BOLT,
        disabledState: isLoading ? DisabledState.LOADING : undefined,
      },
      {
        id: SummaryTab.NON_OPTIMIZABLE_RETURN,
        label: 'unrealized.tabs.nonOptimizable',
        icon: DsIconType.BAN,
        disabledState: this.getNonOptimizableState(isLoading),
      },
    ];
  });

  constructor() {
    // What was said before a calculation no longer holds after it, least of all that it has to be made.
    const steps = this.loaded.load(
      () => this.data.getSummary(),
      () => this.status.lastCalculation(),
    );
    const comeback$ = this.page.comebacksTo(this.loaded.data$).pipe(map(() => 'comeback' as const));
    injectRequests().newest(merge(this.page.reloadsOf('summary'), this.loadSummaryEvent$, comeback$), {
      ...steps,
      // Nobody asked for newer ones: until they are there, the old ones can be read and used.
      start: event => {
        const isUnasked = event === 'transactionsChanged' || event === 'comeback';
        if (!isUnasked || this.loaded.get() === null) steps.start?.(event);
      },
      success: (summary, event) => {
        steps.success(summary, event);
        this.leaveEmptyTab();
      },
      failure: (error, event) => {
        this.failureSnackbar.show('failed-to-load-summary', error);
        steps.failure(error, event);
      },
    });
  }

  private getNonOptimizableState(isLoading: boolean): DisabledState | undefined {
    if (isLoading) return DisabledState.LOADING;
    return this.hasNonOptimizableReturn() ? undefined : DisabledState.DISABLED;
  }

  private leaveEmptyTab(): void {
    if (!this.hasNonOptimizableReturn() && this.page.currentTabId() === SummaryTab.NON_OPTIMIZABLE_RETURN) {
      this.page.tabChangeEvent$.next(SummaryTab.OPTIMIZABLE_RETURN);
    }
  }
}
