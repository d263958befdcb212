import { Injectable, computed, inject, signal } from '@angular/core';
import { getAssetFilterId } from '@core/assets/asset-identity';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { QuickOptimizerDataService } from '@data/tax/optimization/quick-optimizer-data.service';
import type {
  QuickOptimizerMode,
  QuickOptimizerSelection,
} from '@data/tax/optimization/quick-optimizer-selection';
import { toSaleSelection, toSelection } from '@data/tax/optimization/quick-optimizer-selection';
import type { SimulatedSaleResult } from '@data/tax/optimization/tax-summary';
import type { UnrealizedFilter } from '@data/tax/optimization/unrealized';
import { Subject, filter, map, takeUntil } from 'rxjs';
import { TaxOptimizationStatusService } from '../page/tax-optimization-status.service';
import {
  NOTHING_SELECTED,
  isSameSale,
  selectAll,
  selectAsset,
  selectIntegration,
  selectTranche,
  takeCounted,
} from '../selection/sale-selection';
import type {
  AssetSelectionEvent,
  IntegrationSelectionEvent,
  SelectAllEvent,
  SoldAssetIds,
  TrancheSelectionEvent,
} from '../selection/selection-events';

interface SimulationState {
  /** A suggestion or a simulated sale is on its way: nothing can be selected meanwhile. */
  loading: boolean;
  /** The selection is what this mode suggests. */
  currentQuickOptimizerMode: QuickOptimizerMode | null;
  quickOptimizerAssets: QuickOptimizerSelection;
  simulatedSale: { selection: QuickOptimizerSelection; result: SimulatedSaleResult } | null;
  /** Where a range begins: at the row clicked last, or at the first one. */
  previousSelectedAsset: SoldAssetIds | null;
}

const START: SimulationState = {
  loading: false,
  currentQuickOptimizerMode: null,
  quickOptimizerAssets: NOTHING_SELECTED,
  simulatedSale: null,
  previousSelectedAsset: null,
};

const FAILURE_ID = 'quick-optimizer-error';

/** What the user would sell, picked by hand or suggested, and what that would bring. Nothing is ever sold. */
@Injectable()
export class SimulationService {
  private readonly data = inject(QuickOptimizerDataService);
  private readonly status = inject(TaxOptimizationStatusService);
  private readonly snackbars = inject(SnackbarService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();

  readonly selectAssetEvent$ = new Subject<AssetSelectionEvent>();
  readonly selectMultipleAssetsEvent$ = new Subject<readonly AssetSelectionEvent[]>();
  readonly selectIntegrationEvent$ = new Subject<IntegrationSelectionEvent>();
  readonly selectTrancheEvent$ = new Subject<TrancheSelectionEvent>();
  readonly selectAllEvent$ = new Subject<SelectAllEvent>();
  readonly selectQuickOptimizerModeEvent$ = new Subject<QuickOptimizerMode>();
  /** The selection stays. */
  readonly resetQuickOptimizerModeEvent$ = new Subject<void>();
  readonly simulateSellEvent$ = new Subject<void>();
  readonly simulateSellSuccessEvent$ = new Subject<SimulatedSaleResult>();
  readonly simulateSellErrorEvent$ = new Subject<unknown>();
  /** Back to the start, also for what is on its way. Only the page sends it: it has more to reset. */
  readonly resetSimulationEvent$ = new Subject<void>();
  /** The sold assets, which the list is to show. */
  readonly filterPrefillEvent$ = new Subject<UnrealizedFilter>();

  private readonly state = signal(START);

  readonly loading = computed(() => this.state().loading);
  readonly currentQuickOptimizerMode = computed(() => this.state().currentQuickOptimizerMode);
  readonly quickOptimizerAssets = computed(() => this.state().quickOptimizerAssets);
  readonly tranchesCount = computed(() => this.quickOptimizerAssets().totalTranchesSold);
  readonly simulatedSummary = computed(() => this.state().simulatedSale?.result ?? null);
  readonly previousSelectedAsset = computed(() => this.state().previousSelectedAsset);
  /** There is something to sell that was not simulated yet. */
  readonly isSellBarShown = computed(() => {
    const { quickOptimizerAssets, simulatedSale } = this.state();
    return (
      quickOptimizerAssets.assets !== null &&
      !(simulatedSale && isSameSale(quickOptimizerAssets, simulatedSale.selection)) &&
      !this.status.isCalculationLoading()
    );
  });

  constructor() {
    this.serveSelection();
    this.serveSuggestions();
    this.serveSimulation();
    this.effects.register(this.resetQuickOptimizerModeEvent$, () =>
      this.set({ currentQuickOptimizerMode: null }),
    );
    this.effects.register(this.resetSimulationEvent$, () => this.state.set(START));
  }

  private serveSelection(): void {
    const { effects } = this;
    effects.register(this.selectMultipleAssetsEvent$, events =>
      events.forEach(event => this.selectAssetEvent$.next(event)),
    );
    effects.register(this.selectAssetEvent$, event => {
      this.set({ previousSelectedAsset: event.asset });
      this.select(selectAsset(this.quickOptimizerAssets(), event));
    });
    effects.register(this.selectIntegrationEvent$, event =>
      this.select(selectIntegration(this.quickOptimizerAssets(), event)),
    );
    effects.register(this.selectTrancheEvent$, event =>
      this.select(selectTranche(this.quickOptimizerAssets(), event)),
    );
    effects.register(this.selectAllEvent$, event => this.select(selectAll(event)));
  }

  private serveSuggestions(): void {
    this.requests.newest(this.selectQuickOptimizerModeEvent$, {
      start: mode => this.startLoading({ currentQuickOptimizerMode: mode }),
      request: mode => this.data.getQuickOptimizer(mode).pipe(takeUntil(this.resetSimulationEvent$)),
      success: (suggestion, mode) => {
        const selection = takeCounted(suggestion);
        if (!selection.assets) {
          this.successSnackbar.show('quick-optimizer-no-assets', 'quickOptimizer.noOptimizationPossible');
        }
        // What the last sale would have brought is not what this one would.
        this.set({ simulatedSale: null, loading: false });
        this.select(selection, mode);
      },
      failure: error => {
        this.handleError(error);
        this.set({ currentQuickOptimizerMode: null });
      },
    });
  }

  private serveSimulation(): void {
    const selection$ = this.simulateSellEvent$.pipe(
      map(() => this.quickOptimizerAssets()),
      filter(({ assets }) => assets !== null),
    );
    this.requests.newest(selection$, {
      start: () => this.startLoading(),
      request: selection => this.data.postSimulateSell(selection).pipe(takeUntil(this.resetSimulationEvent$)),
      success: (result, selection) => {
        const { soldAssets, soldTranches } = result.simulatedSaleDetails;
        // The server has counted, and sells all tax categories of what was picked as a whole: what the rows told of it
        // under a filter no longer holds.
        const sold = takeCounted(toSelection({ ...toSaleSelection(selection), ...soldTranches }));
        this.set({
          quickOptimizerAssets: sold,
          simulatedSale: { selection: sold, result },
          loading: false,
        });
        this.successSnackbar.show('quick-optimizer-simulation-success', 'quickOptimizer.simulationSuccess');
        this.simulateSellSuccessEvent$.next(result);
        if (soldAssets) this.filterPrefillEvent$.next({ asset: soldAssets.map(getAssetFilterId) });
      },
      failure: error => {
        this.handleError(error);
        this.simulateSellErrorEvent$.next(error);
      },
    });
  }

  /** What was picked by hand stands under the name of no suggestion. */
  private select(
    quickOptimizerAssets: QuickOptimizerSelection,
    currentQuickOptimizerMode: QuickOptimizerMode | null = null,
  ): void {
    this.set({ quickOptimizerAssets, currentQuickOptimizerMode });
    // The bar that offers the sale takes the place of messages, among them that of the last simulation.
    if (this.isSellBarShown()) this.snackbars.closeAllSnackbars$.next();
  }

  /** The message of a failed try would stand beside the success of the next one. */
  private startLoading(change: Partial<SimulationState> = {}): void {
    this.snackbars.closeSnackbar$.next(FAILURE_ID);
    this.set({ ...change, loading: true });
  }

  private handleError(error: unknown): void {
    this.failureSnackbar.show(FAILURE_ID, error);
    this.set({ loading: false });
  }

  private set(change: Partial<SimulationState>): void {
    this.state.update(state => ({ ...state, ...change }));
  }
}
