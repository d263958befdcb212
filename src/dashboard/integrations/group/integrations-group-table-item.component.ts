/*
 * Shows a group of integrations as one table row and turns the choices of its menu into outputs or
 * navigation. Computed signals derive from the group input which members can sync, whether one is
 * syncing now, and the place object that describes the row. A chosen entry comes back through act,
 * which reads the group afresh and either emits to the parent or asks the router for another page.
 * The row changes no records itself: edits, favorites and syncs are left to whoever listens to its
 * outputs.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { Router } from '@angular/router';
import { ImpactStyle, playHapticImpact } from '@core/device/phone/haptics';
import { callAndForget } from '@core/device/phone/native';
import { AddIntegrationRoute, NavigationRoutes } from '@core/navigation/navigation-routes';
import { transactionsLink } from '@core/navigation/transactions-link';
import type { Integration, IntegrationGroupItem } from '@core/records/integration';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { Breakpoint } from '@core/vocabulary/layout';
import type { UserTheme } from '@core/vocabulary/user';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { TranslatePipe } from '@ngx-translate/core';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { injectRowLayout } from '../../lists/row-layout';
import type { IntegrationPageChange } from '../row/integration-details.component';
import { getTransactionWidgetIds } from '../row/integration-requests';
import { IntegrationRowComponent } from '../row/integration-row.component';
import { IntegrationsTableItemComponent } from '../row/integrations-table-item.component';
import type { MismatchFixRequest } from '../row/mismatch-fix-request';
import { SyncBadgeComponent } from '../row/sync-badge.component';
import type { IntegrationGroupMenuEntry, IntegrationGroupPlace } from './integration-group-menu';
import { getIntegrationGroupMenu, toNewAddressParams } from './integration-group-menu';

/** A group of integrations, or the addresses of one wallet, with its totals. It opens into its members. */
@Component({
  selector: 'dashboard-integrations-group-table-item',
  imports: [
    IntegrationRowComponent,
    IntegrationsTableItemComponent,
    InTurnDirective,
    RowMenuComponent,
    SyncBadgeComponent,
    TranslatePipe,
  ],
  templateUrl: './integrations-group-table-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsGroupTableItemComponent {
  private readonly router = inject(Router);

  readonly integrationGroup = input.required<IntegrationGroupItem>();
  readonly loading = input(false);
  readonly breakpoint = input<Breakpoint>();
  readonly userTheme = input<UserTheme>();
  readonly hideMismatchesBelowFiat = input(0);
  readonly breakdownDetails = input<BalanceDetails>({});
  readonly mismatchesDetails = input<BalanceDetails>({});
  readonly spamDetails = input<BalanceDetails>({});

  readonly toggleGroupFavorite = output<IntegrationGroupItem>();
  readonly editIntegrationGroup = output<IntegrationGroupItem>();
  /**
   * Carries ids rather than records, unlike the two outputs above, since one event covers several
   * members.
   */
  readonly syncMultipleIntegrationsNow = output<{ widgetIds: number[] }>();
  // What members say: `row-events.fixture.ts` has all the names of these.
  readonly showIntegrationDetails = output<Integration>();
  readonly loadChildBreakdown = output<{ widgetId: number }>();
  readonly changeIntegrationBreakdownPagination = output<IntegrationPageChange>();
  readonly changeIntegrationMismatchesPagination = output<IntegrationPageChange>();
  readonly changeIntegrationSpamPagination = output<IntegrationPageChange>();
  readonly handleIntegrationMismatchFix = output<MismatchFixRequest>();
  readonly editIntegration = output<Integration>();
  readonly removeIntegrationFromGroup = output<Integration>();
  readonly openSyncIntegrationSidebarEvent = output<IntegrationSyncSidebarData>();
  readonly syncIntegrationNow = output<Integration>();
  readonly syncMissingTransactions = output<Integration>();
  readonly deactivateIntegration = output<Integration>();
  readonly activateIntegration = output<Integration>();

  protected readonly getMenu = getIntegrationGroupMenu;

  private readonly layout = injectRowLayout();
  /**
   * Follows the layout signal, so a change of layout also recomputes place, which carries this
   * flag.
   */
  protected readonly isPhone = computed(() => this.layout() === 'phone');
  protected readonly isOpen = signal(false);
  /**
   * One syncing member is enough to make this true. A group without members gives false.
   */
  protected readonly isAnyChildSyncing = computed(() =>
    this.integrationGroup().widgets.some(({ isSyncing }) => isSyncing),
  );
  /**
   * Members that are syncing already stay in this list; those that are deactivated or cannot sync
   * drop out. With 7 idle, 8 syncing and 9 deactivated, the result is [7, 8].
   */
  private readonly syncableWidgetIds = computed(() =>
    this.integrationGroup()
      .widgets.filter(({ canSync, isDeactivated }) => canSync && !isDeactivated)
      .map(({ id }) => id),
  );
  protected readonly place = computed((): IntegrationGroupPlace => {
    const group = this.integrationGroup();
    // The length check covers the empty group, for which every() alone would return true. With 7
    // idle and 8 syncing, canSync is true because 7 still has something to do; with 8 alone it is
    // false.
    return {
      group,
      canSync: this.syncableWidgetIds().length > 0 && !group.widgets.every(({ isSyncing }) => isSyncing),
      isPhone: this.isPhone(),
    };
  });

  /**
   * Reads the group once at the time of the choice, so the emitted record is the current input and
   * not one captured when the menu was built.
   */
  protected act(entry: IntegrationGroupMenuEntry): void {
    const group = this.integrationGroup();
    switch (entry) {
      case 'edit':
        this.editIntegrationGroup.emit(group);
        break;
      case 'syncNow':
        this.syncMultipleIntegrationsNow.emit({ widgetIds: this.syncableWidgetIds() });
        break;
      case 'favorite':
        // The haptic pulse is started without waiting for it, so the favorite event goes out at
        // once.
        callAndForget(playHapticImpact(ImpactStyle.Light));
        this.toggleGroupFavorite.emit(group);
        break;
      case 'showTransactions': {
        // A member can stand for several wallets, each with its own id, so the lists are flattened
        // into one. A member with wallets 5 and 6 next to a plain member 7 gives [5, 6, 7].
        const widgetIds = group.widgets.flatMap(getTransactionWidgetIds);
        const { url, queryParams } = transactionsLink({ integration: widgetIds });
        void this.router.navigate([url], { queryParams });
        break;
      }
      case 'addAddress':
        // The group travels in the query parameters, which lets the new address join the same
        // wallet instead of starting another.
        void this.router.navigate([this.getAddWalletRoute()], { queryParams: toNewAddressParams(group) });
    }
  }

  private getAddWalletRoute(): string {
    return `${NavigationRoutes.AddIntegration}/${AddIntegrationRoute.WALLET}`;
  }
}
