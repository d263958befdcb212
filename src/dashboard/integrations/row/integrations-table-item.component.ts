import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { Router } from '@angular/router';
import { injectIsInitialImportRunning } from '@core/device/initial-import';
import { LinkOpener } from '@core/device/link-opener';
import { transactionsLink } from '@core/navigation/transactions-link';
import type { Integration } from '@core/records/integration';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { Breakpoint } from '@core/vocabulary/layout';
import type { UserTheme } from '@core/vocabulary/user';
import type { BalanceDetail, BalanceDetails } from '@data/balances/holdings/balance-detail';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { TranslateService } from '@ngx-translate/core';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { createIsRowOpen } from '../../lists/is-row-open';
import { injectRowLayout } from '../../lists/row-layout';
import type { IntegrationPageChange } from './integration-details.component';
import { IntegrationDetailsComponent } from './integration-details.component';
import type { IntegrationMenuEntry, IntegrationPlace } from './integration-menu';
import { getIntegrationMenu } from './integration-menu';
import { getTransactionWidgetIds, toBulkFix, toSyncSidebarData, toUploadLink } from './integration-requests';
import type { IntegrationTab } from './integration-tabs';
import { IntegrationRowComponent } from './integration-row.component';
import type { MismatchFixRequest } from './mismatch-fix-request';
import { SyncStateComponent } from './sync-state.component';

/** One integration, which opens into its details. What its outputs are called further up stands in `row-events.fixture.ts`. */
@Component({
  selector: 'dashboard-integrations-table-item',
  imports: [
    IntegrationDetailsComponent,
    IntegrationRowComponent,
    InTurnDirective,
    RowMenuComponent,
    SyncStateComponent,
  ],
  template: `
    @if (integration(); as integration) {
      <dashboard-integration-row
        hasIssueDetails
        [item]="integration"
        [isSyncing]="integration.isSyncing"
        [hasError]="!!integration.error"
        [isOpen]="isOpen()"
        [loading]="loading()"
        [hasStar]="hasStar()"
        [isMember]="isInGroup()"
        [isFaded]="isDeactivated()"
        (toggleRow)="toggle()"
        (toggleFavorite)="toggleFavorite.emit(integration)"
        (openIssue)="jumpToMismatches(integration)"
      >
        @if (layout() !== 'phone') {
          <dashboard-sync-state syncState [integration]="integration" />
        }
        @if (!isInitialImportRunning()) {
          <ui-row-menu
            [width]="240"
            [subject]="integration.name"
            [record]="place()!"
            [entries]="getMenu"
            [isLoading]="loading()"
            (choose)="act($event, integration)"
          />
        }
      </dashboard-integration-row>

      @if (isOpen()) {
        <dashboard-integration-details
          *qyInTurn
          class="border-qy-border-inner border-t"
          [(currentTab)]="currentTab"
          [integration]="integration"
          [loading]="loading()"
          [hasStar]="hasStar()"
          [breakdownDetails]="breakdownDetails() ?? {}"
          [mismatchesDetail]="mismatchesDetail()"
          [spamDetail]="spamDetail()"
          [userTheme]="userTheme()"
          (toggleFavorite)="toggleFavorite.emit(integration)"
          (loadChildBreakdown)="loadChildBreakdown.emit($event)"
          (handleMismatchFix)="handleMismatchFix.emit($event)"
          (changeBreakdownPagination)="changeBreakdownPagination.emit($event)"
          (changeMismatchesPagination)="changeMismatchesPagination.emit($event)"
          (changeSpamPagination)="changeSpamPagination.emit($event)"
        />
      }
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationsTableItemComponent {
  private readonly router = inject(Router);
  private readonly linkOpener = inject(LinkOpener);
  private readonly translateService = inject(TranslateService);

  readonly integration = input<Integration>();
  /** The list behind the row is busy. */
  readonly loading = input(false);
  readonly isDeactivated = input(false);
  readonly breakpoint = input<Breakpoint>();
  readonly userTheme = input<UserTheme>();
  /** Callers bind it as for holdings. Here the server tells what counts as a mismatch. */
  readonly hideMismatchesBelowFiat = input(0);
  readonly breakdownDetails = input<BalanceDetails>();
  readonly mismatchesDetail = input<BalanceDetail>();
  readonly spamDetail = input<BalanceDetail>();
  readonly hasFavoriteButton = input(true);
  readonly isInGroup = input(false);
  readonly parentGroupType = input<SharedIntegrationType>();

  readonly toggleFavorite = output<Integration>();
  /** The details were opened: they have to be loaded. */
  readonly showDetails = output<true>();
  readonly loadChildBreakdown = output<{ widgetId: number }>();
  readonly changeBreakdownPagination = output<IntegrationPageChange>();
  readonly changeMismatchesPagination = output<IntegrationPageChange>();
  readonly changeSpamPagination = output<IntegrationPageChange>();
  readonly handleMismatchFix = output<MismatchFixRequest>();
  readonly editIntegration = output<Integration>();
  readonly addIntegrationToGroup = output<Integration>();
  readonly removeIntegrationFromGroup = output<Integration>();
  readonly openSyncIntegrationSidebarEvent = output<IntegrationSyncSidebarData>();
  readonly syncNowEvent = output<Integration>();
  readonly syncMissingEvent = output<Integration>();
  readonly deactivateIntegration = output<Integration>();
  readonly activateIntegration = output<Integration>();

  protected readonly getMenu = getIntegrationMenu;

  protected readonly layout = injectRowLayout();
  protected readonly isInitialImportRunning = injectIsInitialImportRunning();
  protected readonly isOpen = createIsRowOpen(this.breakpoint);
  protected readonly currentTab = signal<IntegrationTab>(DashboardTableItemTab.BREAKDOWN);
  /** The list doesn't sort deactivated integrations by favourites. */
  protected readonly hasStar = computed(() => this.hasFavoriteButton() && !this.isDeactivated());
  protected readonly place = computed((): IntegrationPlace | undefined => {
    const integration = this.integration();
    return (
      integration && {
        integration,
        isDeactivated: this.isDeactivated(),
        isInGroup: this.isInGroup(),
        parentGroupType: this.parentGroupType(),
      }
    );
  });

  protected toggle(): void {
    this.isOpen.update(isOpen => !isOpen);
    if (this.isOpen()) this.showDetails.emit(true);
  }

  protected jumpToMismatches({ hasMismatch }: Integration): void {
    this.toggle();
    if (this.isOpen() && hasMismatch) this.currentTab.set(DashboardTableItemTab.MISMATCHED_BALANCE);
  }

  protected act(entry: IntegrationMenuEntry, integration: Integration): void {
    const actions: Record<IntegrationMenuEntry, () => void> = {
      edit: () => this.editIntegration.emit(integration),
      showTransactions: () =>
        this.open(transactionsLink({ integration: getTransactionWidgetIds(integration) })),
      fixMismatches: () => this.handleMismatchFix.emit(toBulkFix(integration)),
      showInExplorer: () => this.linkOpener.open(integration.explorerLinkWallet ?? '', true),
      addToGroup: () => this.addIntegrationToGroup.emit(integration),
      removeFromGroup: () => this.removeIntegrationFromGroup.emit(integration),
      setUpSync: () => this.openSyncIntegrationSidebarEvent.emit(toSyncSidebarData(integration)),
      uploadFile: () => this.open(toUploadLink(integration)),
      syncNow: () => this.syncNowEvent.emit(integration),
      syncMissing: () => this.syncMissingEvent.emit(integration),
      deactivate: () => this.deactivateIntegration.emit(integration),
      activate: () => this.activateIntegration.emit(integration),
      openGuide: () => {
        const articles = this.translateService.instant('helpCenter.link') as string;
        this.linkOpener.open(`${articles}/${integration.helpcenterId}`, true);
      },
    };
    actions[entry]();
  }

  private open({ url, queryParams }: { url: string; queryParams: object }): void {
    void this.router.navigate([url], { queryParams });
  }
}
