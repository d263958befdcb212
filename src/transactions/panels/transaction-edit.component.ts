import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { getTransactionId } from '@core/transactions/transaction-item';
import { sendChange } from '@data/shared/outcomes';
import { mapTransactionFormToUpdateRequest } from '@data/transactions/form/transaction-form-mapping';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { toNotesUpdate } from '../entry/transaction-entry';
import { TransactionFormComponent } from '../form/transaction-form.component';
import { TransactionFormState } from '../form/transaction-form-state';
import type { StoredTransaction } from './stored-transaction';
import { injectStoredTransaction } from './stored-transaction';
import type { TransactionPanelData } from './transaction-panels';

/**
 * Changes a transaction, or makes a pair of it. It reports each request as it goes out, since the page tells the
 * failures that nobody else does: those of a panel that is gone.
 */
@Component({
  selector: 'transaction-edit',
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
export class TransactionEditComponent extends ModalBaseComponent<
  TransactionPanelData['edit'],
  TransactionUpdateRequest
> {
  private readonly transactions = inject(TransactionStateService);

  private readonly form = inject(TransactionFormState);

  protected readonly Size = DsComponentSize;
  protected readonly heading = 'dialog.editTransaction.heading';
  protected readonly canSave = computed(() => this.form.isValid() && !this.form.isPristine());
  protected readonly request = injectPanelRequest(this, {
    send: (request: TransactionUpdateRequest) => {
      this.submit(request);
      const change$ = sendChange(request, {
        event$: this.transactions.updateTransactionEvent$,
        success$: this.transactions.transactionUpdatedEvent$,
        failure$: this.transactions.transactionUpdateFailedEvent$,
      });
      return change$.pipe(this.held.endIfGone());
    },
    tellsFailures: true,
    failureKey: 'client.panelFailed',
  });

  private readonly newLabel = this.ref.data.newLabel;
  private readonly held = injectStoredTransaction(this.ref.data, item =>
    this.form.take(item, { newLabel: this.newLabel }),
  );
  /** The panel that adds one shares the template, and may have none. */
  protected readonly stored: StoredTransaction | null = this.held;

  constructor() {
    super();
    this.form.follow(this.request.isBusy);
  }

  protected save(): void {
    const originalTransaction = this.held.item();
    const form = this.form.read();
    if (!originalTransaction || !form) return;
    const id = getTransactionId(originalTransaction);
    // The other fields stand as they were loaded: they would undo what another device has corrected since.
    const request = this.form.isOnlyNoteChanged()
      ? toNotesUpdate(originalTransaction, form.notes ?? '')
      : mapTransactionFormToUpdateRequest({ id, form, originalTransaction });
    if (request) this.request.send(request);
  }
}
