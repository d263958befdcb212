import { ElementRef, Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { createComeback } from '@core/device/comeback';
import { injectPageAddress } from '@core/navigation/page-address';
import { injectEffects } from '@core/state/effects';
import { FiguresChangeService } from '@data/store/figures-change.service';
import { GlobalStore } from '@data/store/global-store';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import type { UnrealizedFilter, UnrealizedSort } from '@data/tax/optimization/unrealized';
import type { Observable } from 'rxjs';
import { Subject, filter, merge, startWith } from 'rxjs';
import { SimulationService } from '../simulation/simulation.service';
import type { ReloadTrigger, UnrealizedData } from './reloads';
import { isReloadedBy } from './reloads';
import { TaxOptimizationStatusService } from './tax-optimization-status.service';
import type { UnrealizedView } from './unrealized-address';
import { UNREALIZED_PARAMS, mapQueryParamsToFilter, readUnrealizedQuery } from './unrealized-address';
import { DEFAULT_SORT } from './unrealized-sorting';

interface TaxOptimizationPageState extends UnrealizedView {
  /** A new object for each filter that did not come from the filter bar: the bar has to show it. */
  prefilledFilter: UnrealizedFilter;
  /** From the first selection to the next reset, also when nothing is selected any more. */
  filterDisabled: boolean;
}

/**
 * The filter, the order and the tab in force; filter bar, list and address follow. It also decides what each change on
 * the page makes load.
 */
@Injectable()
export class TaxOptimizationService {
  private readonly simulation = inject(SimulationService);
  private readonly status = inject(TaxOptimizationStatusService);
  private readonly effects = injectEffects();
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly address = injectPageAddress({
    names: UNREALIZED_PARAMS,
    read: query => {
      const view = readUnrealizedQuery(query);
      this.show({ ...view, prefilledFilter: { ...view.filter } });
    },
  });

  /** From the filter bar. */
  readonly filterChangeEvent$ = new Subject<UnrealizedFilter>();
  /** From anywhere else: it counts also while the bar is locked, and when it is the same as the last one. */
  readonly filterPrefillEvent$ = new Subject<UnrealizedFilter>();
  readonly sortChangeEvent$ = new Subject<UnrealizedSort>();
  readonly tabChangeEvent$ = new Subject<SummaryTab>();
  readonly resetAllEvent$ = new Subject<void>();

  private readonly state = signal(this.getStart());
  private readonly reloadTrigger$ = new Subject<ReloadTrigger>();

  readonly filter = computed(() => this.state().filter);
  readonly prefilledFilter = computed(() => this.state().prefilledFilter);
  readonly filterDisabled = computed(() => this.state().filterDisabled);
  readonly sort = computed(() => this.state().sort);
  readonly currentTabId = computed(() => this.state().currentTabId);
  readonly isCalculationLoading = this.status.isCalculationLoading;
  readonly hasSuccessfulCalculation = this.status.hasSuccessfulCalculation;
  /** Null until the settings are there, which may fail to load. */
  readonly userCountry = toSignal(inject(GlobalStore).userCountry$, { initialValue: null });

  constructor() {
    this.writeAddress();
    this.status.loadMissingStatus();
    this.serveView();
    this.followSimulation();
    this.followCalculation();
  }

  /** Tells when to load this kind of data: at once, and after each change that the table of reloads names. */
  reloadsOf(data: UnrealizedData): Observable<ReloadTrigger> {
    return this.reloadTrigger$.pipe(
      startWith('pageEntered' as const),
      filter(trigger => isReloadedBy(data, trigger)),
    );
  }

  /** Tells when to load data anew in place, since somebody comes back to what was answered too long ago. */
  comebacksTo(answer$: Observable<unknown>): Observable<unknown> {
    return createComeback(answer$).pipe(filter(() => !this.isInUse()));
  }

  /** Nobody loses their place, nor what a sale was to be worked out from. */
  private isInUse(): boolean {
    const { simulation, host } = this;
    return (
      simulation.quickOptimizerAssets().assets !== null ||
      simulation.simulatedSummary() !== null ||
      host.querySelector('[aria-expanded="true"]') !== null
    );
  }

  private getStart(): TaxOptimizationPageState {
    const view = readUnrealizedQuery(this.address.query);
    return { ...view, prefilledFilter: view.filter, filterDisabled: false };
  }

  private serveView(): void {
    const { effects } = this;
    effects.register(this.filterChangeEvent$, change =>
      this.show({ filter: mapQueryParamsToFilter(change) }),
    );
    effects.register(this.filterPrefillEvent$, change => this.prefill(change));
    effects.register(this.sortChangeEvent$, sort => this.show({ sort }));
    effects.register(this.tabChangeEvent$, currentTabId => this.set({ currentTabId }));
    effects.register(this.resetAllEvent$, () => this.reset('reset', { sort: DEFAULT_SORT }));
  }

  private followSimulation(): void {
    const { effects, simulation } = this;
    const selected$ = merge(
      simulation.selectAssetEvent$,
      simulation.selectIntegrationEvent$,
      simulation.selectTrancheEvent$,
      simulation.selectAllEvent$,
    );
    effects.register(selected$, () => this.set({ filterDisabled: true }));
    // The suggestion is shown on the whole list.
    effects.register(simulation.selectQuickOptimizerModeEvent$, () =>
      this.prefill({}, { sort: DEFAULT_SORT, filterDisabled: true }),
    );
    effects.register(simulation.simulateSellSuccessEvent$, () =>
      this.set({ currentTabId: SummaryTab.OPTIMIZABLE_RETURN }),
    );
    effects.register(simulation.filterPrefillEvent$, change => this.prefill(change));
  }

  private followCalculation(): void {
    this.effects.register(this.status.startCalculationEvent$, () =>
      this.simulation.resetQuickOptimizerModeEvent$.next(),
    );
    this.effects.register(this.status.calculationFinishedSuccessfullyEvent$, () =>
      this.reset('calculationSucceeded'),
    );
    // One that was still on its way when the page opened.
    this.effects.register(inject(FiguresChangeService).changed$, () =>
      this.reloadTrigger$.next('transactionsChanged'),
    );
  }

  private reset(trigger: ReloadTrigger, change: Partial<TaxOptimizationPageState> = {}): void {
    this.simulation.resetSimulationEvent$.next();
    this.prefill({}, { filterDisabled: false, ...change }, trigger);
  }

  private prefill(
    change: UnrealizedFilter,
    others: Partial<TaxOptimizationPageState> = {},
    trigger?: ReloadTrigger,
  ): void {
    const next = mapQueryParamsToFilter(change);
    this.show({ ...others, filter: next, prefilledFilter: { ...next } }, trigger);
  }

  /** The one way to other rows. */
  private show(
    change: Partial<TaxOptimizationPageState>,
    trigger: ReloadTrigger = 'filterOrSortChanged',
  ): void {
    this.set(change);
    this.reloadTrigger$.next(trigger);
  }

  private set(change: Partial<TaxOptimizationPageState>): void {
    this.state.update(state => ({ ...state, ...change }));
    this.writeAddress();
  }

  private writeAddress(): void {
    const { filter: current, sort, currentTabId } = this.state();
    this.address.write({ ...current, sort, tab: currentTabId });
  }
}
