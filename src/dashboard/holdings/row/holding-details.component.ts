import { ChangeDetectionStrategy, Component, computed, inject, input, model, output } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import type { PageMeta } from '@core/paging/page-meta';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import type { TimeScale } from '@data/dashboard/chart/time-scale';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { GlobalStore } from '@data/store/global-store';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';
import { TableItemTabsComponent } from '@ui/table/item-tabs/table-item-tabs.component';
import { skip } from 'rxjs';
import { toCountedTab } from '../../lists/row-details/counted-tab';
import { leaveUnlistedTab } from '../../lists/row-details/listed-tab';
import { BreakdownPageSizes, MismatchesPageSizes } from '../../lists/row-details/page-sizes';
import { RowDetailsComponent } from '../../lists/row-details/row-details.component';
import { injectRowLayout } from '../../lists/row-layout';
import { HoldingsTableItemBreakdownComponent } from '../breakdown/holdings-table-item-breakdown.component';
import { HoldingsTableItemMismatchesComponent } from '../breakdown/holdings-table-item-mismatches.component';
import { isHoldingItemMismatched } from './holding-mismatch';

export interface HoldingPageChange {
  meta: PageMeta;
  assetId: string;
}

/** An opened holding: where it is held, and where its balance doesn't match its transactions. */
@Component({
  selector: 'dashboard-holding-details',
  imports: [
    DsIconButtonComponent,
    HoldingsTableItemBreakdownComponent,
    HoldingsTableItemMismatchesComponent,
    RowDetailsComponent,
    TableItemTabsComponent,
    TranslatePipe,
  ],
  template: `
    @let holding = this.holding();
    @let isBreakdown = currentTab() === Tab.BREAKDOWN;
    @let detail = isBreakdown ? breakdownDetail() : mismatchesDetail();
    @let isLoading = detail?.loading ?? true;
    <dashboard-row-details
      [view]="currentTab()"
      [detail]="detail"
      [pageSizes]="isBreakdown ? BreakdownSizes : MismatchesSizes"
      [storedSection]="isBreakdown ? 'holdingBreakdown' : 'holdingMismatches'"
      [hasMismatches]="mismatchesCount() > 0"
      (changePagination)="turnPage($event)"
    >
      <ui-table-item-tabs
        rowTabs
        class="self-start"
        [tabs]="tabs()"
        [currentTab]="currentTab()"
        (setTab)="currentTab.set($event)"
      >
        @if (layout() === 'phone') {
          <ds-icon-button
            [icon]="Icon.STAR"
            [type]="holding.asset.isFavorite ? Type.Primary : Type.Ghost"
            [aria-label]="
              ((holding.asset.isFavorite ? 'holdings.table.removeFavorite' : 'holdings.table.addFavorite')
                | translate) +
              ': ' +
              (holding.asset.name || holding.asset.ticker)
            "
            (handleClick)="toggleFavorite.emit()"
          />
        }
      </ui-table-item-tabs>
      @if (isBreakdown) {
        <dashboard-holdings-table-item-breakdown
          [breakdownItems]="detail?.data ?? []"
          [isLoading]="isLoading"
          [timeSelection]="timeSelection()"
          [holdingAllocation]="holding.synced.allocation"
          [overallCost]="holding.overallCost"
          [unitCost]="holding.unitCost"
          [gain]="holding.gain"
          [userTheme]="userTheme()"
        />
      } @else {
        <dashboard-holdings-table-item-mismatches
          [mismatchedItems]="detail?.data ?? []"
          [isLoading]="isLoading"
        />
      }
    </dashboard-row-details>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingDetailsComponent {
  private readonly store = inject(GlobalStore);
  private readonly effects = injectEffects();

  readonly holding = input.required<AssetBalance>();
  readonly loading = input.required<boolean>();
  readonly breakdownDetail = input<BalanceDetail>();
  readonly mismatchesDetail = input<BalanceDetail>();
  readonly timeSelection = input.required<TimeScale>();
  readonly userTheme = input<UserTheme>();
  readonly currentTab = model.required<DashboardTableItemTab>();

  readonly toggleFavorite = output();
  readonly changeBreakdownPagination = output<HoldingPageChange>();
  readonly changeMismatchesPagination = output<HoldingPageChange>();

  protected readonly Icon = DsIconType;
  protected readonly Tab = DashboardTableItemTab;
  protected readonly Type = DsComponentTypes;
  protected readonly BreakdownSizes = BreakdownPageSizes;
  protected readonly MismatchesSizes = MismatchesPageSizes;

  protected readonly layout = injectRowLayout();
  protected readonly mismatchesCount = computed(() => this.mismatchesDetail()?.itemsCount ?? 0);
  protected readonly tabs = computed((): TableItemTab<DashboardTableItemTab>[] => [
    BREAKDOWN_TAB,
    ...toCountedTab(MISMATCHES_TAB, this.mismatchesDetail(), isHoldingItemMismatched(this.holding(), 0)),
  ]);

  constructor() {
    const areTabsKnown = computed(() => !!this.mismatchesDetail()?.isLoaded);
    leaveUnlistedTab(this.currentTab, this.tabs, areTabsKnown);

    // Else new totals would stand over an old split.
    const record = computed(() => this.holding(), { equal: isEqual });
    this.effects.register(toObservable(record).pipe(skip(1)), ({ asset }) => {
      if (asset.assetId) this.store.reloadHoldingDetailsEvent$.next(asset.assetId);
    });
  }

  protected turnPage(meta: PageMeta): void {
    const { assetId } = this.holding().asset;
    if (!assetId) return;
    if (this.currentTab() === DashboardTableItemTab.BREAKDOWN) {
      this.changeBreakdownPagination.emit({ meta, assetId });
    } else {
      this.changeMismatchesPagination.emit({ meta, assetId });
    }
  }
}

const BREAKDOWN_TAB = {
  id: DashboardTableItemTab.BREAKDOWN,
  label: 'holding.item.menuTab.breakdown',
  icon: DsIconType.PIE_CHART,
};
const MISMATCHES_TAB = {
  id: DashboardTableItemTab.MISMATCHED_BALANCE,
  label: 'holding.item.menuTab.mismatchedBalance',
  icon: DsIconType.EXCLAMATION_CIRCLE,
};
