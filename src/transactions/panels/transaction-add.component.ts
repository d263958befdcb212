import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { NavigationService } from '@core/navigation/navigation.service';
import type { TransactionListItem } from '@core/records/transaction';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { sendChange } from '@data/shared/outcomes';
import { mapTransactionFormToCreateRequest } from '@data/transactions/form/transaction-form-mapping';
import type { CreateTransactionEvent } from '@data/transactions/list/transaction-changes';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { TransactionFormComponent } from '../form/transaction-form.component';
import { TransactionFormState } from '../form/transaction-form-state';
import { injectStoredTransaction } from './stored-transaction';

const SNACKBAR_ID = 'create-transaction-sidebar';

/** Enters a transaction by hand: a new one, or one that starts as the copy of another. */
@Component({
  selector: 'transaction-add',
  imports: [
    DsLoadingSpinnerComponent,
    LoadErrorComponent,
    SidebarComponent,
    TransactionFormComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-panel.html',
  providers: [TransactionFormState],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionAddComponent extends ModalBaseComponent<
  TransactionListItem | null,
  CreateTransactionEvent
> {
  private readonly transactions = inject(TransactionStateService);
  private readonly navigation = inject(NavigationService);
  private readonly successSnackbar = inject(SuccessSnackbarService);

  private readonly form = inject(TransactionFormState);

  protected readonly Size = DsComponentSize;
  protected readonly heading = 'action.addTransactionTitle';
  protected readonly canSave = computed(() => this.form.isValid() && (!this.stored || !!this.stored.item()));
  protected readonly request = injectPanelRequest(this, {
    send: (event: CreateTransactionEvent) => {
      this.submit(event);
      return sendChange(event, {
        event$: this.transactions.createTransactionEvent$,
        success$: this.transactions.transactionCreatedEvent$,
        failure$: this.transactions.transactionCreateFailedEvent$,
      });
    },
    done: () => this.finish(),
    tellsFailures: true,
    failureKey: 'client.panelFailed',
  });

  /** Null for a new one. */
  protected readonly stored =
    this.ref.data && injectStoredTransaction(this.ref.data, item => this.form.take(item, { isCopy: true }));

  constructor() {
    super();
    this.form.follow(this.request.isBusy);
    inject(SnackbarService).closeSnackbar$.next(SNACKBAR_ID);
  }

  protected save(): void {
    const value = this.form.read();
    const payload = value && mapTransactionFormToCreateRequest(value);
    if (payload) this.request.send({ payload });
  }

  private finish(): void {
    this.successSnackbar.show(SNACKBAR_ID, 'transactions.add.successSnackbar');
    const [path] = this.navigation.activeUrl().split(/[?#]/);
    if (path === NavigationRoutes.Transactions) this.transactions.setTransactionsAsRefreshable$.next();
    else this.navigation.changeUrlEvent$.next({ url: NavigationRoutes.Transactions });
    this.cancel();
  }
}
