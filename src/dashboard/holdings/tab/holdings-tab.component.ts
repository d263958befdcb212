/*
 * Connects the state of the holdings tab to its template. State comes in as one signal made from
 * the service's vm$, and user actions go back as values pushed into the service's event subjects.
 * The selected time scale arrives as an input and is passed on to the service, which the requests
 * for the list depend on.
 */
import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { TopMargin } from '@core/vocabulary/layout';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { DashboardFilterBarComponent } from '../../filter-bar/dashboard-filter-bar.component';
import { ListLoadingComponent } from '../../lists/list-loading.component';
import { HOLDINGS_SORT_ITEMS } from '../../lists/sort-tables';
import { StickyBarComponent } from '../../lists/sticky-bar.component';
import { injectTabStart } from '../../lists/tab-start';
import { HoldingsTableComponent } from '../table/holdings-table.component';
import { HoldingsTabStateService } from './holdings-tab-state.service';
import { HoldingsTableHiddenComponent } from './holdings-table-hidden.component';

/** The dashboard's tab of what the user owns. */
@Component({
  selector: 'dashboard-holdings-tab',
  imports: [
    DashboardFilterBarComponent,
    HoldingsTableComponent,
    HoldingsTableHiddenComponent,
    InTurnDirective,
    ListLoadingComponent,
    LoadErrorComponent,
    StickyBarComponent,
  ],
  templateUrl: './holdings-tab.component.html',
  host: { class: 'block', '[style.scroll-margin-top.px]': 'topBarEnd()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTabComponent {
  protected readonly state = inject(HoldingsTabStateService);

  readonly timeSelection = input(TimeScale.ONE_WEEK);
  readonly topMarginType = input(TopMargin.NONE);

  protected readonly holdingsSortItems = HOLDINGS_SORT_ITEMS;
  /**
   * With requireSync, vm$ has to emit as soon as it is subscribed to, or toSignal throws. The
   * field must stay below state and above topBarEnd, because initialisers run in order.
   */
  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  protected readonly topBarEnd = injectTabStart(this.vm);
  /**
   * Spam counts as well: with no normal holdings and one marked as spam this is still true.
   */
  protected readonly hasHoldings = computed(
    () => this.vm().holdings.length > 0 || this.vm().spamHoldings.length > 0,
  );

  constructor() {
    // Runs once with the initial scale and again when the input changes to another value, so the
    // service learns of the starting scale too.
    effect(() => this.state.setTimeSelectionEvent$.next(this.timeSelection()));
  }

  /** Both lists, so that each of the row's tabs has something to show. */
  showDetails(assetId?: string): void {
    if (!assetId) return;
    this.state.initialLoadHoldingBreakdownEvent$.next(assetId);
    this.state.initialLoadHoldingMismatchesEvent$.next(assetId);
  }

  protected removeFromGroup({ asset: { assetId } }: AssetBalance): void {
    // An entry without an asset id, such as one known by its basket id, sends nothing.
    if (assetId) this.state.removeAssetFromGroupEvent$.next({ assetId });
  }
}
