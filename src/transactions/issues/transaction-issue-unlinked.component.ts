/*
 * Asks for a label for a transaction that moved in one direction and hands the chosen one to the
 * parent through the inherited save output. The picker writes to a form control, a signal mirrors
 * that control, and the signal both enables the action and supplies the value that is emitted. The
 * direction of the transaction decides whether labels for inflows or for outflows are asked of the
 * picker.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import type { TransactionListItem } from '@core/records/transaction';
import { getFormDirection } from '@core/transactions/transaction-item';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TranslatePipe } from '@ngx-translate/core';
import { TransactionLabelPickerComponent } from '@ui/transaction-label/transaction-label-picker.component';
import { TransactionIssueBase } from './transaction-issue-base';
import { TransactionIssueFrameComponent } from './transaction-issue-frame.component';

/** A deposit or withdrawal without a counterpart needs a label that says how it is taxed. */
@Component({
  selector: 'transaction-issue-unlinked',
  imports: [
    ReactiveFormsModule,
    TransactionIssueFrameComponent,
    TransactionLabelPickerComponent,
    TranslatePipe,
  ],
  template: `
    <transaction-issue-frame
      actionKey="transaction.list.updateAssetValues.save"
      [type]="IssueType.UnlinkedInflow"
      [isActionDisabled]="!chosen()"
      [isLoading]="isLoading()"
      (action)="submit()"
      (cancelFix)="cancelFix.emit()"
    >
      <div class="flex min-h-10 items-center justify-between gap-3 text-sm">
        <span class="font-medium">{{ 'transaction.modal.label' | translate }}</span>
        <transaction-label-picker
          [title]="'transaction.modal.label' | translate"
          [formControl]="label"
          [showInOutLabels]="false"
          [showInLabels]="direction() === Direction.Inflow"
          [showOutLabels]="direction() === Direction.Outflow"
        />
      </div>
    </transaction-issue-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionIssueUnlinkedComponent extends TransactionIssueBase<TransactionLabel> {
  readonly transaction = input.required<TransactionListItem>();
  readonly isLoading = input(false);

  protected readonly IssueType = IssueType;
  protected readonly Direction = TransactionTypeDirection;

  protected readonly label = new FormControl<TransactionLabel | null>(null, Validators.required);
  /**
   * valueChanges does not emit on subscription, so the initial null has to repeat the start value
   * of the control. As a signal the choice also refreshes the template under OnPush. The action
   * stays disabled until it holds a label.
   */
  protected readonly chosen = toSignal(this.label.valueChanges, { initialValue: null });
  /**
   * A linked pair has no single; the empty object then keeps the call from receiving undefined.
   */
  protected readonly direction = computed(() => getFormDirection(this.transaction().single ?? {}));

  protected submit(): void {
    // The check narrows null away for the output and keeps a submit without a choice from
    // emitting, whatever state the button is in.
    const label = this.chosen();
    if (label) this.save.emit(label);
  }
}
