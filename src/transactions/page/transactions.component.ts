import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { createComeback } from '@core/device/comeback';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { injectEffects } from '@core/state/effects';
import { AnewDirective } from '@core/turns/anew.directive';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { Breakpoint } from '@core/vocabulary/layout';
import { SyncWatchService } from '@data/integrations/syncs/sync-watch.service';
import { injectOldFigures } from '@data/shared/old-figures';
import { GlobalStore } from '@data/store/global-store';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { FilterStripDirective } from '@ui/filter/filter-strip.directive';
import { TopPositionService } from '@ui/layout/top-position.service';
import { PullToRefreshComponent } from '@ui/pull-to-refresh/pull-to-refresh.component';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { DropdownWithModalComponent } from '@ui/selection/dropdown-with-modal/dropdown-with-modal.component';
import { combineLatest, filter, map, merge } from 'rxjs';
import { TransactionActionsService } from '../actions/transaction-actions.service';
import { TransactionCsvSnackbarService } from '../actions/transaction-csv-snackbar.service';
import { TransactionFilterBarComponent } from '../filter/transaction-filter-bar.component';
import { OPENS_ISSUES } from '../item/transaction-list-issue.component';
import { TransactionDetailsService } from '../list/transaction-details.service';
import { TransactionLedgerListComponent } from '../list/transaction-ledger-list.component';
import { TransactionListStateService } from '../list/transaction-list-state.service';
import { TransactionListComponent } from '../list/transaction-list.component';
import { TransactionPanelsService } from '../panels/transaction-panels.service';
import { TransactionItemSnackbarEventService } from '../selection/transaction-item-snackbar-event.service';
import { TransactionMergeService } from '../selection/transaction-merge.service';
import { TransactionFilterOptionsService } from './transaction-filter-options.service';
import { TransactionIssueProgressComponent } from './transaction-issue-progress.component';
import { TRANSACTION_SORT_ITEMS } from './transaction-sorting';
import { TransactionsStateService } from './transactions-state.service';

/** How long the spinner of a refresh turns, however long the answer takes: the list shows by itself that it loads. */
const REFRESH_MS = 500;

/** All transactions of the user, as a list or as a ledger. */
@Component({
  selector: 'transaction-transactions',
  imports: [
    AnewDirective,
    BadgeComponent,
    DropdownWithModalComponent,
    DsButtonComponent,
    DsCardComponent,
    DsCheckboxComponent,
    DsLoadingSpinnerComponent,
    DsSwitchToggleComponent,
    FilterStripDirective,
    InTurnDirective,
    NgTemplateOutlet,
    NumberFormatPipe,
    PageHeadingDirective,
    PullToRefreshComponent,
    RouterLink,
    TransactionFilterBarComponent,
    TransactionIssueProgressComponent,
    TransactionLedgerListComponent,
    TransactionListComponent,
    TranslatePipe,
  ],
  templateUrl: './transactions.component.html',
  host: { class: 'block w-full' },
  providers: [
    TransactionActionsService,
    TransactionDetailsService,
    TransactionFilterOptionsService,
    TransactionItemSnackbarEventService,
    TransactionListStateService,
    TransactionMergeService,
    TransactionPanelsService,
    TransactionsStateService,
    { provide: OPENS_ISSUES, useValue: true },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionsComponent {
  protected readonly state = inject(TransactionsStateService);
  protected readonly list = inject(TransactionListStateService);
  protected readonly panels = inject(TransactionPanelsService);
  protected readonly options = inject(TransactionFilterOptionsService);
  private readonly transactions = inject(TransactionStateService);
  private readonly store = inject(GlobalStore);
  private readonly storage = inject(LocalStorageService);

  private readonly refreshable = viewChild.required(REFRESHABLE);

  protected readonly Icon = DsIconType;
  protected readonly Routes = NavigationRoutes;
  protected readonly Type = DsComponentTypes;
  protected readonly TabletLg = Breakpoint.TabletLg;
  protected readonly sortItems = TRANSACTION_SORT_ITEMS;

  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });
  protected readonly topPosition = toSignal(inject(TopPositionService).topPositionClass$);
  protected readonly isExportingCsv = toSignal(this.transactions.isExportRunning$, { requireSync: true });
  protected readonly isCalculating = toSignal(this.store.isCalculationPollingRunning$, { requireSync: true });
  protected readonly totalNumber = toSignal(this.transactions.totalNumberOfTransactions$, {
    requireSync: true,
  });
  protected readonly numberWithIssues = toSignal(this.transactions.transactionsWithIssues$, {
    requireSync: true,
  });
  protected readonly isBannerShown = toSignal(
    this.storage.transactionIssues$.pipe(map(({ showBanner }) => !!showBanner)),
    { requireSync: true },
  );
  /** Only an answer can say so. */
  protected readonly hasNoIntegrations = toSignal(
    combineLatest([this.store.groupedIntegrations$, this.store.integrationsLoad$]).pipe(
      map(([integrations, { loading, error }]) => !integrations.length && !loading && error === null),
    ),
    { requireSync: true },
  );
  protected readonly isExportDisabled = computed(
    () =>
      this.isExportingCsv() ||
      this.isCalculating() ||
      this.hasNoIntegrations() ||
      this.state.isLoading() ||
      !this.state.hasRows(),
  );

  constructor() {
    // These only have to be there.
    inject(TransactionCsvSnackbarService);
    inject(TransactionActionsService);
    inject(TransactionItemSnackbarEventService);
    this.store.loadAllUserIntegrationsEvent$.next();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const effects = injectEffects();
    // Further down, rows would move under the finger.
    const imported$ = inject(SyncWatchService).syncEndedEvent$.pipe(filter(() => window.scrollY <= 0));
    effects.register(merge(createComeback(this.state.pageAnsweredEvent$), imported$), () => {
      // Nobody loses their place in a row or menu.
      const isBusy = this.list.selected().length || host.querySelector('[aria-expanded="true"]');
      if (!isBusy) this.state.renewPageDataEvent$.next();
    });
    effects.register(this.transactions.renewalOutcome$, injectOldFigures());
  }

  protected refresh(): void {
    const refreshable = this.refreshable();
    this.state.reloadPageDataEvent$.next();
    setTimeout(() => refreshable.stopRefresh(), REFRESH_MS);
  }

  protected closeBanner(): void {
    this.storage.transactionIssuesStorageWriteEvent$.next({ showBanner: false });
  }
}
