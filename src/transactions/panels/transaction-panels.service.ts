import { Injectable, inject } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import type { ModalOverlayRef } from '@ui/modal/modal-overlay-ref';
import { ModalService } from '@ui/modal/modal.service';
import { TransactionListStateService } from '../list/transaction-list-state.service';

/** Opens the side panels of the page, and marks the row that a panel is about for as long as it is open. */
@Injectable()
export class TransactionPanelsService {
  private readonly modalService = inject(ModalService);
  private readonly list = inject(TransactionListStateService);

  private markRow(transaction: TransactionListItem, panel: Pick<ModalOverlayRef, 'fromModal$'>): void {
    this.list.panelOpenedEvent$.next({ transaction, panel });
  }
}
