/*
 * Shows a page of holdings in which single holdings and groups are mixed. The entries are turned
 * into rows that have a key and say which of the two kinds they are, and the template picks the
 * row component from that. Loading, paging and changes are left to the parent: the table gets the
 * data and flags as inputs and reports the user's actions through outputs. The screen's breakpoint
 * decides which page sizes are offered.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { Asset } from '@core/assets/asset';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance, BalanceGroupItem } from '@data/balances/holdings/asset-balance';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import type { SpamMark } from '@data/balances/holdings/holding-state.service';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { TranslatePipe } from '@ngx-translate/core';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { getListPageSizes } from '../../lists/row-details/page-sizes';
import { identifyRow, isHoldingGroup } from '../is-holding-group';
import type { HoldingPageChange } from '../row/holding-details.component';
import { HoldingsTableItemComponent } from '../row/holdings-table-item.component';
import type { GroupFavorite } from './holdings-group-table-item.component';
import { HoldingsGroupTableItemComponent } from './holdings-group-table-item.component';

/**
 * A row has either group or holding set, not both, so a test for one of them tells the kind.
 */
interface Row {
  key: string;
  group?: BalanceGroupItem;
  holding?: AssetBalance;
}

/** One page of the holdings and the groups that the user made of them. */
@Component({
  selector: 'dashboard-holdings-table',
  imports: [
    HoldingsGroupTableItemComponent,
    HoldingsTableItemComponent,
    ListPaginationComponent,
    RowBlocksComponent,
    RowTemplateDirective,
    TranslatePipe,
  ],
  templateUrl: './holdings-table.component.html',
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableComponent {
  private readonly breakpointService = inject(BreakpointService);

  readonly holdings = input<readonly (AssetBalance | BalanceGroupItem)[]>([]);
  readonly meta = input<PageMeta>(DEFAULT_META);
  readonly loading = input(false);
  readonly isFavoriteLoading = input(false);
  readonly groupsLoading = input(false);
  /** Whether there are any at all, hidden ones included. */
  readonly hasHoldings = input(false);
  /**
   * An empty page is said to have found nothing when this is true, hasHoldings is false and the
   * list is not loading.
   */
  readonly filtersApplied = input(false);
  readonly hideMismatchesBelowFiat = input(0);
  readonly timeSelection = input(TimeScale.ONE_WEEK);
  /** By the id of the asset, as the next one. */
  readonly breakdownDetails = input<BalanceDetails>({});
  readonly mismatchesDetails = input<BalanceDetails>({});
  readonly userTheme = input<UserTheme>();
  readonly isGlobalCalculationRunning = input(false);

  readonly toggleFavorite = output<Asset>();
  readonly toggleGroupFavorite = output<GroupFavorite>();
  readonly showDetails = output<Asset>();
  readonly changeBreakdownPagination = output<HoldingPageChange>();
  readonly changeMismatchesPagination = output<HoldingPageChange>();
  /**
   * Holds the page that is asked for; the rows stay as they are until the parent sets new
   * holdings.
   */
  readonly changeHoldingsPagination = output<{ meta: PageMeta }>();
  readonly setAsSpam = output<SpamMark>();
  readonly addToGroup = output<AssetBalance>();
  readonly removeFromGroup = output<AssetBalance>();
  readonly editGroup = output<BalanceGroupItem>();

  /**
   * Needs a breakpoint$ that emits on subscription, since requireSync makes toSignal throw
   * otherwise.
   */
  protected readonly breakpoint = toSignal(this.breakpointService.breakpoint$, { requireSync: true });
  protected readonly pageSizes = computed(() => getListPageSizes(this.breakpoint()));
  /**
   * One flag for three kinds of work: the table stays busy until the last of them has ended.
   */
  protected readonly isBusy = computed(
    () => this.loading() || this.isFavoriteLoading() || this.groupsLoading(),
  );
  /**
   * New holdings give new row objects even for entries that did not change, so the key and not the
   * object has to tell which row is which. The type guard narrows the entry, which makes the two
   * shapes type-check without a cast.
   */
  protected readonly rows = computed(() =>
    this.holdings().map((entry): Row => {
      const key = identifyRow(entry);
      return isHoldingGroup(entry) ? { key, group: entry } : { key, holding: entry };
    }),
  );

  /**
   * The this: void parameter lets the function be passed on without its instance and makes the
   * compiler reject a use of this inside it.
   */
  protected getKey(this: void, { key }: Row): string {
    return key;
  }
}
