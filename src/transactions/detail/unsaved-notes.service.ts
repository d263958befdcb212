import { Injectable, inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { merge } from 'rxjs';
import { isNotesUpdate } from '../entry/transaction-entry';

/** Notes that could not be saved: they stand in their row again when it is opened, whoever closed it meanwhile. */
@Injectable({ providedIn: 'root' })
export class UnsavedNotesService {
  private readonly transactions = inject(TransactionStateService);

  /** By transaction. */
  private readonly notes = new Map<string, string>();

  constructor() {
    const effects = injectEffects();
    const { updateTransactionEvent$, transactionUpdatedEvent$, transactionUpdateFailedEvent$ } =
      this.transactions;
    effects.register(transactionUpdateFailedEvent$, ({ request }) => {
      const { id, notes } = read(request);
      if (isNotesUpdate(request) && notes != null) this.notes.set(id, notes);
    });
    // What is being sent takes the place of what failed before.
    effects.register(merge(updateTransactionEvent$, transactionUpdatedEvent$), request => {
      const { id, notes } = read(request);
      if (notes != null) this.notes.delete(id);
    });
    effects.register(inject(SessionEndService).sessionEnd$, () => this.notes.clear());
  }

  get(transactionId: string): string | undefined {
    return this.notes.get(transactionId);
  }
}

const read = ({ single, linked }: TransactionUpdateRequest) => ({
  id: single?.id ?? linked?.id ?? '',
  notes: (single ?? linked?.out)?.notes,
});
