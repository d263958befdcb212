import { Injectable, inject } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { ModalEvent } from '@ui/modal/modal-event';
import { ModalEventAction } from '@ui/modal/modal-event';
import type { ModalOverlayRef } from '@ui/modal/modal-overlay-ref';
import { ModalService } from '@ui/modal/modal.service';
import type { Observable } from 'rxjs';
import { TransactionListStateService } from '../list/transaction-list-state.service';
import type { TransactionIssueHandlingRequest } from './transaction-panels';

type Panel = Pick<ModalOverlayRef, 'isClosing'> & { fromModal$: Observable<ModalEvent> };

/** Opens the side panels of the page, and marks the row that a panel is about for as long as it is open. */
@Injectable()
export class TransactionPanelsService {
  private readonly modalService = inject(ModalService);
  private readonly list = inject(TransactionListStateService);

  private told: { request: unknown; panel: Panel } | null = null;

  /** Starts empty, or as the copy of a transaction. */
  add(copied: TransactionListItem | null): void {
    const panel = this.modalService.openLazy(
      () => import('./transaction-add.component').then(file => file.TransactionAddComponent),
      copied,
    );
    this.followRequests(panel);
  }

  edit(transaction: TransactionListItem, newLabel?: TransactionLabel): void {
    const panel = this.modalService.openLazy(
      () => import('./transaction-edit.component').then(file => file.TransactionEditComponent),
      { ...transaction, newLabel },
    );
    this.follow(panel, transaction);
  }

  changeValues(transaction: TransactionListItem): void {
    const panel = this.modalService.openLazy(
      () =>
        import('../values/transaction-update-asset-values.component').then(
          file => file.TransactionUpdateAssetValuesComponent,
        ),
      transaction,
    );
    this.follow(panel, transaction);
  }

  handleIssue(request: TransactionIssueHandlingRequest): void {
    const panel = this.modalService.openLazy(
      () =>
        import('../issues/transaction-issue-handling.component').then(
          file => file.TransactionIssueHandlingComponent,
        ),
      request,
    );
    this.follow(panel, request.transaction);
  }

  /** Whether an open panel tells how this change went: nobody else has to. */
  isToldByPanel(request: unknown): boolean {
    return !!this.told && request === this.told.request && !this.told.panel.isClosing;
  }

  private follow(panel: Panel, transaction: TransactionListItem): void {
    this.followRequests(panel);
    this.list.panelOpenedEvent$.next({ transaction, panel });
  }

  /** The panels submit what they send, and tell its failure for as long as they are open. */
  private followRequests(panel: Panel): void {
    panel.fromModal$.subscribe(({ action, data }) => {
      this.told = action === ModalEventAction.SUBMIT ? { request: data, panel } : null;
    });
  }
}
