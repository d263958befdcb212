import { ComponentPortal } from '@angular/cdk/portal';
import { DestroyRef, Injectable, Injector, inject } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import { FloatingLayerService } from '@design-system/overlay/floating-layer/floating-layer.service';
import { TransactionSnackbarAction, TransactionSnackbarRef } from './transaction-snackbar-ref';
import { TransactionSnackbarComponent } from './transaction-snackbar.component';

/** Shows what can be done with the selected transactions, as long as the page says that there are any. */
@Injectable()
export class TransactionMergeService {
  private readonly layer = inject(FloatingLayerService);
  private readonly injector = inject(Injector);

  private card: TransactionSnackbarRef | null = null;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  /** An open card takes over the new selection. */
  open(transactions: readonly TransactionListItem[]): TransactionSnackbarRef {
    if (this.card) {
      this.card.dataStream$.next({ action: TransactionSnackbarAction.UPDATE, transactions });
      return this.card;
    }
    // Without a backdrop: the list behind stays usable.
    const overlay = this.layer.createEntry({});
    this.card = new TransactionSnackbarRef(overlay, transactions);
    const injector = Injector.create({
      parent: this.injector,
      providers: [{ provide: TransactionSnackbarRef, useValue: this.card }],
    });
    overlay.attach(new ComponentPortal(TransactionSnackbarComponent, null, injector));
    return this.card;
  }

  close(): void {
    this.card?.close();
    this.card = null;
  }
}
