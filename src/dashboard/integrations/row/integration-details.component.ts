import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  model,
  output,
  signal,
} from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { FormsModule } from '@angular/forms';
import type { PageMeta } from '@core/paging/page-meta';
import type { Integration } from '@core/records/integration';
import { isEqual } from '@core/records/is-equal';
import { injectEffects } from '@core/state/effects';
import type { UserTheme } from '@core/vocabulary/user';
import type { BalanceDetail, BalanceDetails } from '@data/balances/holdings/balance-detail';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { GlobalStore } from '@data/store/global-store';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { IconsListComponent } from '@ui/display/icons-list/icons-list.component';
import { TableItemTabsComponent } from '@ui/table/item-tabs/table-item-tabs.component';
import { filter, map, merge, pairwise } from 'rxjs';
import { injectHasDetailTable } from '../../lists/detail-tables/has-detail-table';
import { leaveUnlistedTab } from '../../lists/row-details/listed-tab';
import { BreakdownPageSizes, MismatchesPageSizes } from '../../lists/row-details/page-sizes';
import { RowDetailsComponent } from '../../lists/row-details/row-details.component';
import { injectRowLayout } from '../../lists/row-layout';
import { maxShownAssetIconsCount, toAssetImages } from './integration-row.component';
import type { IntegrationTab } from './integration-tabs';
import { getFurtherWallets, getIntegrationTabs } from './integration-tabs';
import { IntegrationsTableItemBreakdownComponent } from './integrations-table-item-breakdown.component';
import { IntegrationsTableItemMismatchesComponent } from './integrations-table-item-mismatches.component';
import type { MismatchFixRequest } from './mismatch-fix-request';
import { SyncErrorComponent } from './sync-error.component';
import { SyncStateComponent } from './sync-state.component';

export interface IntegrationPageChange {
  meta: PageMeta;
  widgetId: number;
}

/** An opened integration: what it holds, wallet by wallet, and where its balances don't match its transactions. */
@Component({
  selector: 'dashboard-integration-details',
  imports: [
    DsDropdownComponent,
    DsDropdownItemComponent,
    DsIconButtonComponent,
    FormsModule,
    IconsListComponent,
    IntegrationsTableItemBreakdownComponent,
    IntegrationsTableItemMismatchesComponent,
    RowDetailsComponent,
    SyncErrorComponent,
    SyncStateComponent,
    TableItemTabsComponent,
    TranslatePipe,
  ],
  templateUrl: './integration-details.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationDetailsComponent {
  private readonly store = inject(GlobalStore);
  private readonly effects = injectEffects();

  readonly integration = input.required<Integration>();
  readonly loading = input.required<boolean>();
  readonly hasStar = input.required<boolean>();
  readonly breakdownDetails = input.required<BalanceDetails>();
  readonly mismatchesDetail = input<BalanceDetail>();
  readonly spamDetail = input<BalanceDetail>();
  readonly userTheme = input<UserTheme>();
  readonly currentTab = model.required<IntegrationTab>();

  readonly toggleFavorite = output();
  readonly loadChildBreakdown = output<{ widgetId: number }>();
  readonly handleMismatchFix = output<MismatchFixRequest>();
  readonly changeBreakdownPagination = output<IntegrationPageChange>();
  readonly changeMismatchesPagination = output<IntegrationPageChange>();
  readonly changeSpamPagination = output<IntegrationPageChange>();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly BreakdownSizes = BreakdownPageSizes;
  protected readonly MismatchesSizes = MismatchesPageSizes;
  protected readonly maxShownAssetIconsCount = maxShownAssetIconsCount;

  protected readonly layout = injectRowLayout();
  protected readonly hasTable = injectHasDetailTable();
  protected readonly showApiError = signal(true);
  protected readonly isMismatches = computed(
    () => this.currentTab() === DashboardTableItemTab.MISMATCHED_BALANCE,
  );
  protected readonly isSpam = computed(() => this.currentTab() === DashboardTableItemTab.SPAM);
  protected readonly detail = computed(() => {
    if (this.isMismatches()) return this.mismatchesDetail();
    return this.isSpam() ? this.spamDetail() : this.breakdownDetails()[this.getWidgetId()];
  });
  protected readonly storedSection = computed(() => {
    if (this.isSpam()) return null;
    return this.isMismatches() ? 'integrationMismatches' : 'integrationBreakdown';
  });
  protected readonly tabs = computed(() =>
    getIntegrationTabs(this.integration(), this.mismatchesDetail(), this.spamDetail()),
  );
  protected readonly assetImages = computed(() => toAssetImages(this.integration().assets));

  constructor() {
    // The integration lists its wallets; the other tabs come with their lists.
    const areTabsKnown = computed(() => typeof this.currentTab() === 'number' || !!this.detail()?.isLoaded);
    leaveUnlistedTab(this.currentTab, this.tabs, areTabsKnown);

    const lastIsMended$ = toObservable(computed(() => this.mismatchesDetail()?.meta.total)).pipe(
      pairwise(),
      filter(([before, now]) => before === 1 && now === 0),
    );
    const allAreMended$ = this.store.requestBalanceAutofixSuccessEvent$.pipe(
      filter(({ widgetId, assetId }) => !assetId && widgetId === this.integration().id),
    );
    this.effects.register(merge(lastIsMended$, allAreMended$), () =>
      this.currentTab.set(DashboardTableItemTab.BREAKDOWN),
    );

    // Else new totals would stand over an old split. Right after the opening this concerns only wallets that were
    // looked at before: everything else is being loaded.
    const record = computed(() => this.integration(), { equal: isEqual });
    const widgetIds$ = toObservable(record).pipe(
      map(integration => [integration, ...getFurtherWallets(integration)].map(({ id }) => id)),
    );
    this.effects.register(widgetIds$, widgetIds =>
      widgetIds.forEach(widgetId => this.store.reloadIntegrationDetailsEvent$.next(widgetId)),
    );
  }

  protected setTab(tab: IntegrationTab): void {
    this.currentTab.set(tab);
    if (typeof tab === 'number') this.loadChildBreakdown.emit({ widgetId: tab });
  }

  /** A dropdown also reports when its entries change. */
  protected chooseTab(tab: IntegrationTab): void {
    if (tab !== this.currentTab()) this.setTab(tab);
  }

  protected turnPage(meta: PageMeta): void {
    const change = { meta, widgetId: this.getWidgetId() };
    if (this.isMismatches()) this.changeMismatchesPagination.emit(change);
    else if (this.isSpam()) this.changeSpamPagination.emit(change);
    else this.changeBreakdownPagination.emit(change);
  }

  /** The wallet whose tab is open, else the integration. */
  private getWidgetId(): number {
    const tab = this.currentTab();
    return typeof tab === 'number' ? tab : this.integration().id;
  }
}
