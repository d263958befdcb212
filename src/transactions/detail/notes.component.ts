import type { OnDestroy, OnInit } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  afterNextRender,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { injectSelfSavingForm } from '@core/forms/self-saving-form';
import { injectEffects } from '@core/state/effects';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { EMPTY, catchError } from 'rxjs';
import type { TransactionEntry } from '../entry/transaction-entry';
import { getNotes } from '../entry/transaction-entry';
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
  private readonly data = inject(TransactionDataService);
  private readonly injector = inject(Injector);
  private readonly effects = injectEffects();

  readonly entry = input.required<Pick<TransactionEntry, 'id' | 'item' | 'notes'>>();

  readonly notesChange = output<string>();

  private readonly listed = computed(() => this.entry().notes);
  /** What was listed can be older. */
  private readonly stored = linkedSignal(() => this.listed());
  protected readonly updateForm = new FormGroup({ notes: new FormControl('', { nonNullable: true }) });
  protected readonly saving = injectSelfSavingForm({
    form: this.updateForm,
    held: computed(() => ({ notes: this.stored() })),
    save: ({ notes }) => this.notesChange.emit(notes ?? ''),
  });

  constructor() {
    const { transactionUpdateFailedEvent$ } = inject(TransactionStateService);
    this.effects.register(transactionUpdateFailedEvent$, ({ request: { single, linked } }) => {
      if ((linked ?? single)?.id !== this.entry().id) return;
      this.saving.keepUnsaved();
      // The row has shown it as saved, and takes it back.
      afterNextRender(() => this.showUnsaved(), { injector: this.injector });
    });
  }

  ngOnInit(): void {
    this.updateForm.setValue({ notes: this.listed() });
    this.showUnsaved();
    this.loadStored();
  }

  /** The last moment at which anybody hears the output: the form's own end comes after it. */
  ngOnDestroy(): void {
    this.saving.save();
  }

  /** Unless something else was typed since. */
  private showUnsaved(): void {
    const notes = this.unsavedNotes.get(this.entry().id);
    if (notes !== undefined && this.updateForm.value.notes === this.stored()) {
      this.updateForm.setValue({ notes });
    }
  }

  /** Nobody replaces unseen what was written on another device. */
  private loadStored(): void {
    const listed = this.listed();
    // After a failure, which is logged, what is listed has to do.
    const stored$ = this.data.getStoredTransaction(this.entry().item).pipe(catchError(() => EMPTY));
    this.effects.register(stored$, stored => {
      // Where the row reads differently by now, a save has overtaken the answer.
      if (stored && this.listed() === listed) this.stored.set(getNotes(stored));
    });
  }
}
