import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { LostAnswersService } from '@core/errors/lost-answers.service';
import { HoldingStateService } from '@data/balances/holdings/holding-state.service';
import { IntegrationBalanceStateService } from '@data/balances/integration-balances/integration-balance-state.service';
import { IntegrationChangesService } from '@data/integrations/integration-changes.service';
import { SyncWatchService } from '@data/integrations/syncs/sync-watch.service';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import type { Observable } from 'rxjs';
import { auditTime, filter, map, merge } from 'rxjs';

/** Changes that follow each other within this time count as one. */
const PAUSE = 300;

/** One signal for everybody who shows figures: what they are worked out from is no longer as it was loaded. */
@Injectable({ providedIn: 'root' })
export class FiguresChangeService {
  private readonly syncWatch = inject(SyncWatchService);
  private readonly stored$ = merge(
    this.getTransactionChanges(),
    inject(HoldingStateService).setAssetAsSpamSuccessEvent$,
    inject(IntegrationBalanceStateService).requestBalanceAutofixSuccessEvent$,
    // Among them are finished imports.
    inject(IntegrationChangesService).changed$,
    this.getLostChanges(),
  );

  /**
   * Something that alters figures was stored, by whichever page. Several quick changes are told once, with the moment of
   * the last one.
   */
  readonly changed$: Observable<number> = merge(this.stored$, this.syncWatch.syncEndedEvent$).pipe(
    map(() => Date.now()),
    auditTime(PAUSE),
  );
  /** For who has no figures to load, and wants to hear of none that may be as they were. */
  readonly outdated$: Observable<unknown> = merge(this.stored$, this.syncWatch.syncSeenToEndEvent$);

  private getTransactionChanges(): Observable<unknown> {
    const transactions = inject(TransactionStateService);
    return merge(
      transactions.transactionCreatedEvent$,
      transactions.transactionUpdatedEvent$.pipe(filter(isMoreThanNotes)),
      transactions.transactionExcludedEvent$,
      transactions.transactionIncludedEvent$,
      transactions.transactionDeletedEvent$,
      transactions.transactionLinkedEvent$,
      transactions.transactionUnlinkedEvent$,
      transactions.transactionResetSuccessEvent$,
      transactions.transactionsRelabelSuccessEvent$,
      transactions.submitAssetUpdateValueSuccessEvent$,
    );
  }

  /** They may have been stored. Those of the account and of the taxes alter no figure. */
  private getLostChanges(): Observable<unknown> {
    const { backendUrlV2 } = inject(environment);
    return inject(LostAnswersService).lostAnswer$.pipe(
      filter(({ url }) => !!url?.startsWith(backendUrlV2) && !url.includes('/users')),
    );
  }
}

const isMoreThanNotes = ({ single, linked, isConvert }: TransactionUpdateRequest): boolean =>
  !!isConvert ||
  [single, linked, linked?.out, linked?.in]
    .flatMap(part => Object.keys(part ?? {}))
    .some(member => !['id', 'notes', 'out', 'in'].includes(member));
