import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { Router } from '@angular/router';
import type { Asset } from '@core/assets/asset';
import { withNftIdentifier } from '@core/assets/asset-labels';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { transactionsLink } from '@core/navigation/transactions-link';
import { isMissing } from '@core/numbers/number-format';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { getTransactionAssetQueryParams } from '@core/transactions/transaction-query-params';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { Breakpoint } from '@core/vocabulary/layout';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import type { SpamMark } from '@data/balances/holdings/holding-state.service';
import { TimeScale, TimeScaleToLabelMap } from '@data/dashboard/chart/time-scale';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconDatabaseComponent } from '@design-system/icons/family/ds-icon-database.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentCorner, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { CodeLoadErrorComponent } from '@ui/table/load-error/code-load-error.component';
import { RowHeaderComponent } from '@ui/table/row-header/row-header.component';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { AllocationComponent } from '../../lists/detail-tables/allocation.component';
import { createIsRowOpen } from '../../lists/is-row-open';
import { MismatchBadgeComponent } from '../../lists/mismatch-badge.component';
import { ROW_COLUMNS, injectRowLayout } from '../../lists/row-layout';
import { StarButtonComponent } from '../../lists/star-button.component';
import { HoldingChangePipe } from '../breakdown/holding-change.pipe';
import { isGain } from '../trend';
import type { HoldingPageChange } from './holding-details.component';
import { HoldingDetailsComponent } from './holding-details.component';
import type { HoldingMenuEntry } from './holding-menu';
import { getHoldingMenu } from './holding-menu';
import { isHoldingItemMismatched } from './holding-mismatch';
import { RowFiguresComponent } from './row-figures.component';

/** One holding, which opens into its details. Without a holding it keeps the place of one. */
@Component({
  selector: 'dashboard-holdings-table-item',
  imports: [
    AllocationComponent,
    AmountComponent,
    ChangeBadgeComponent,
    ClickStopPropagationDirective,
    CodeLoadErrorComponent,
    DsAvatarComponent,
    DsIconComponent,
    DsIconDatabaseComponent,
    DsLoadingSpinnerComponent,
    HoldingChangePipe,
    HoldingDetailsComponent,
    InTurnDirective,
    MismatchBadgeComponent,
    NgTemplateOutlet,
    NumberFormatPipe,
    RowFiguresComponent,
    RowHeaderComponent,
    RowMenuComponent,
    StarButtonComponent,
    TooltipDirective,
    TooltipIfOverflowDirective,
    TranslatePipe,
  ],
  templateUrl: './holdings-table-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoldingsTableItemComponent {
  private readonly router = inject(Router);

  readonly holding = input<AssetBalance>();
  /** The list behind the row is busy. */
  readonly loading = input(false);
  readonly breakpoint = input<Breakpoint>();
  readonly timeSelection = input(TimeScale.ONE_WEEK);
  /** Smaller differences between balances are not worth a badge. In the user's currency. */
  readonly hideMismatchesBelowFiat = input(0);
  readonly breakdownDetail = input<BalanceDetail>();
  readonly mismatchesDetail = input<BalanceDetail>();
  readonly userTheme = input<UserTheme>();
  readonly isInGroup = input(false);
  readonly isGlobalCalculationRunning = input(false);

  readonly toggleFavorite = output<Asset>();
  /** The details were opened: they have to be loaded. */
  readonly showDetails = output<true>();
  readonly changeBreakdownPagination = output<HoldingPageChange>();
  readonly changeMismatchesPagination = output<HoldingPageChange>();
  readonly setAsSpam = output<SpamMark>();
  readonly addToGroup = output<AssetBalance>();
  readonly removeFromGroup = output<AssetBalance>();

  protected readonly isMissing = isMissing;
  protected readonly Icon = DsIconType;
  protected readonly Color = DsComponentFgColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly Size = DsComponentSize;
  protected readonly columns = ROW_COLUMNS;
  protected readonly isGain = isGain;
  protected readonly getMenu = getHoldingMenu;

  protected readonly layout = injectRowLayout();
  protected readonly isOpen = createIsRowOpen(this.breakpoint);
  protected readonly currentTab = signal(DashboardTableItemTab.BREAKDOWN);

  protected readonly isOpenable = computed(() => this.holding()?.asset.isSpam === false);
  protected readonly isMismatched = computed(() => {
    const holding = this.holding();
    return !!holding && isHoldingItemMismatched(holding, this.hideMismatchesBelowFiat());
  });
  protected readonly name = computed(() => {
    const asset = this.holding()?.asset;
    if (!asset) return '';
    return asset.name ? withNftIdentifier(asset.name, asset.type, asset.identifier) : asset.ticker;
  });
  protected readonly place = computed(() => {
    const asset = this.holding()?.asset;
    return asset && { asset, isInGroup: this.isInGroup() };
  });
  protected readonly period = computed(() => TimeScaleToLabelMap[this.timeSelection()]);

  protected toggle(): void {
    if (!this.isOpenable()) return;
    this.isOpen.update(isOpen => !isOpen);
    if (this.isOpen()) this.showDetails.emit(true);
  }

  protected jumpToMismatches(): void {
    this.toggle();
    if (this.isOpen()) this.currentTab.set(DashboardTableItemTab.MISMATCHED_BALANCE);
  }

  protected act(entry: HoldingMenuEntry, holding: AssetBalance): void {
    const { asset } = holding;
    switch (entry) {
      case 'showTransactions': {
        const { url, queryParams } = transactionsLink(getTransactionAssetQueryParams({ asset }));
        void this.router.navigate([url], { queryParams });
        break;
      }
      case 'addToGroup':
        this.addToGroup.emit(holding);
        break;
      case 'removeFromGroup':
        this.removeFromGroup.emit(holding);
        break;
      case 'setAsSpam':
        if (asset.assetId) this.setAsSpam.emit({ assetIds: [asset.assetId], isSpam: !asset.isSpam });
    }
  }
}
