import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { isIntegrationGroup } from '@core/integrations/integration-type';
import type { PageMeta } from '@core/paging/page-meta';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { Integration, IntegrationGroupItem, IntegrationListItem } from '@core/records/integration';
import type { UserTheme } from '@core/vocabulary/user';
import type { BalanceDetails } from '@data/balances/holdings/balance-detail';
import type { SyncRequest } from '@data/integrations/syncs/sync-now.service';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { TranslatePipe } from '@ngx-translate/core';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { getListPageSizes } from '../../lists/row-details/page-sizes';
import { IntegrationsGroupTableItemComponent } from '../group/integrations-group-table-item.component';
import type { IntegrationPageChange } from '../row/integration-details.component';
import { IntegrationsTableItemComponent } from '../row/integrations-table-item.component';
import type { MismatchFixRequest } from '../row/mismatch-fix-request';
import type { DetailsOwner } from '../tab/integration-breakdown.service';
import { IntegrationTableHiddenComponent } from './integration-table-hidden.component';

interface Row {
  key: string;
  group?: IntegrationGroupItem;
  integration?: Integration;
}

/** One page of the integrations and the groups that the user made of them, and below it the deactivated ones. */
@Component({
  selector: 'dashboard-integrations-table',
  imports: [
    IntegrationTableHiddenComponent,
    IntegrationsGroupTableItemComponent,
    IntegrationsTableItemComponent,
    ListPaginationComponent,
    RowBlocksComponent,
    RowTemplateDirective,
    TranslatePipe,
  ],
  templateUrl: './integrations-table.component.html',
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsTableComponent {
  private readonly breakpointService = inject(BreakpointService);

  readonly integrations = input.required<readonly IntegrationListItem[]>();
  readonly hiddenIntegrations = input<readonly Integration[]>([]);
  readonly meta = input<PageMeta>(DEFAULT_META);
  readonly loading = input(false);
  /** The list shows what the filter names: if it is empty, there is nothing. */
  readonly filtersApplied = input(false);
  readonly hideMismatchesBelowFiat = input(0);
  /** By the id of the integration or wallet, as the next two. */
  readonly breakdownDetails = input<BalanceDetails>({});
  readonly mismatchesDetails = input<BalanceDetails>({});
  readonly spamDetails = input<BalanceDetails>({});
  readonly userTheme = input<UserTheme>();

  readonly toggleFavorite = output<Integration>();
  readonly toggleFavoriteGroup = output<IntegrationGroupItem>();
  readonly showDetails = output<Integration>();
  readonly loadChildBreakdown = output<DetailsOwner>();
  readonly changeIntegrationsPagination = output<{ meta: PageMeta }>();
  readonly changeBreakdownPagination = output<IntegrationPageChange>();
  readonly changeMismatchesPagination = output<IntegrationPageChange>();
  readonly changeSpamPagination = output<IntegrationPageChange>();
  readonly handleMismatchFix = output<MismatchFixRequest>();
  readonly editIntegration = output<Integration>();
  readonly editIntegrationGroup = output<IntegrationGroupItem>();
  readonly addIntegrationToGroup = output<Integration>();
  readonly removeIntegrationFromGroup = output<Integration>();
  readonly openSyncIntegrationSidebarEvent = output<IntegrationSyncSidebarData>();
  readonly syncIntegrationNow = output<Integration>();
  readonly syncMultipleIntegrationsNow = output<SyncRequest>();
  readonly syncMissingTransactions = output<Integration>();
  readonly deactivateIntegration = output<Integration>();
  readonly activateIntegration = output<Integration>();

  protected readonly breakpoint = toSignal(this.breakpointService.breakpoint$, { requireSync: true });
  protected readonly pageSizes = computed(() => getListPageSizes(this.breakpoint()));
  protected readonly rows = computed(() =>
    this.integrations().map((item): Row =>
      // Groups count their own.
      isIntegrationGroup(item)
        ? { key: `group ${item.id}`, group: item }
        : { key: `integration ${item.id}`, integration: item },
    ),
  );

  protected getKey(this: void, { key }: Row): string {
    return key;
  }
}
