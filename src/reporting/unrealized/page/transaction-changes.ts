import { inject } from '@angular/core';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { Observable } from 'rxjs';
import { merge } from 'rxjs';

/** Each change of transactions that has ended. One that failed counts too: it may have been stored all the same. */
export function injectTransactionChanges(): Observable<unknown> {
  const changes = inject(TransactionStateService);
  return merge(
    changes.transactionCreatedEvent$,
    changes.transactionCreateFailedEvent$,
    changes.transactionUpdatedEvent$,
    changes.transactionUpdateFailedEvent$,
    changes.transactionExcludedEvent$,
    changes.transactionExcludeFailedEvent$,
    changes.transactionIncludedEvent$,
    changes.transactionIncludeFailedEvent$,
    changes.transactionDeletedEvent$,
    changes.transactionDeleteFailedEvent$,
    changes.transactionLinkedEvent$,
    changes.transactionLinkFailedEvent$,
    changes.transactionUnlinkedEvent$,
    changes.transactionUnlinkFailedEvent$,
    changes.transactionResetSuccessEvent$,
    changes.transactionResetFailedEvent$,
    changes.transactionsRelabelSuccessEvent$,
    changes.transactionsRelabelFailedEvent$,
    changes.submitAssetUpdateValueSuccessEvent$,
    changes.submitAssetUpdateValueFailedEvent$,
  );
}
