import { Injectable, inject } from '@angular/core';
import { LedgerStateService } from '@data/transactions/ledger/ledger-state.service';

/** One door to the ledger. Each member is that of the state service itself. */
@Injectable({ providedIn: 'root' })
export class LedgerInterfaceService {
  private readonly state = inject(LedgerStateService);

  readonly ledgerItems$ = this.state.ledgerItems$;
  readonly ledgerItemsLoading$ = this.state.ledgerItemsLoading$;
  readonly loadLedgerItemsEvent$ = this.state.loadLedgerItemsEvent$;
}
