import type { OnDestroy, OnInit } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { injectSelfSavingForm } from '@core/forms/self-saving-form';
import { injectEffects } from '@core/state/effects';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import type { TransactionEntry } from '../entry/transaction-entry';
import { UnsavedNotesService } from './unsaved-notes.service';

/** What the user noted down about a transaction. It saves itself, at the latest when it goes away. */
@Component({
  selector: 'transaction-notes',
  imports: [DsInputComponent, ReactiveFormsModule, TranslatePipe],
  template: `
    <form [formGroup]="updateForm">
      <ds-input
        formControlName="notes"
        [isTextArea]="true"
        [hasBottomLine]="false"
        [label]="'transactions.list.detail.addNote' | translate"
        (handleFocusOutAction)="saving.save()"
        (handleClearIconClick)="saving.save()"
      />
    </form>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionNotesComponent implements OnDestroy, OnInit {
  private readonly unsavedNotes = inject(UnsavedNotesService);

  readonly entry = input.required<Pick<TransactionEntry, 'id' | 'notes'>>();

  readonly notesChange = output<string>();

  protected readonly updateForm = new FormGroup({ notes: new FormControl('', { nonNullable: true }) });
  protected readonly saving = injectSelfSavingForm({
    form: this.updateForm,
    held: computed(() => ({ notes: this.entry().notes })),
    save: ({ notes }) => this.notesChange.emit(notes ?? ''),
  });

  constructor() {
    const { transactionUpdateFailedEvent$ } = inject(TransactionStateService);
    injectEffects().register(transactionUpdateFailedEvent$, ({ request: { single, linked } }) => {
      if ((linked ?? single)?.id === this.entry().id) this.saving.keepUnsaved();
    });
  }

  ngOnInit(): void {
    const { id, notes } = this.entry();
    this.updateForm.setValue({ notes: this.unsavedNotes.get(id) ?? notes });
  }

  /** The last moment at which anybody hears the output: the form's own end comes after it. */
  ngOnDestroy(): void {
    this.saving.save();
  }
}
