/*
 * Connects the selection in the list with the card and the card with the actions of the page. A
 * selection opens the card or updates it, and an empty one closes it. What the card sends is
 * passed to one of three subjects, depending on the kind of message. Creating the service is
 * enough to start all this, as the constructor sets up the whole chain.
 */
import { Injectable, inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { injectEffects } from '@core/state/effects';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { EMPTY, distinctUntilChanged, map, switchMap } from 'rxjs';
import { TransactionActionsService } from '../actions/transaction-actions.service';
import { TransactionListStateService } from '../list/transaction-list-state.service';
import { TransactionMergeService } from './transaction-merge.service';
import type { TransactionSnackbarMessage } from './transaction-snackbar-ref';
import { TransactionSnackbarAction } from './transaction-snackbar-ref';

/**
 * The messages without an entry are merge and relabel, which carry a request, and the two that
 * come from the page.
 */
const ITEM_ACTIONS: Partial<Record<TransactionSnackbarAction, TransactionActionType>> = {
  [TransactionSnackbarAction.EXCLUDE]: TransactionActionType.EXCLUDE,
  [TransactionSnackbarAction.INCLUDE]: TransactionActionType.INCLUDE,
  [TransactionSnackbarAction.DELETE]: TransactionActionType.DELETE,
  [TransactionSnackbarAction.RESET]: TransactionActionType.RESET,
  [TransactionSnackbarAction.MARK_AS_SPAM]: TransactionActionType.ADD_TO_SPAM,
};

/** Keeps the card open exactly while something is selected, and has done what is chosen there. */
@Injectable()
export class TransactionItemSnackbarEventService {
  private readonly actions = inject(TransactionActionsService);
  private readonly mergeService = inject(TransactionMergeService);

  constructor() {
    // An open card is returned again for each new selection, and distinctUntilChanged keeps the
    // one subscription to it. Subscribing anew would replay its latest messages and could repeat
    // an action. The null of an empty selection ends the subscription.
    const messages$ = toObservable(inject(TransactionListStateService).selected).pipe(
      map(selected => {
        if (selected.length) return this.mergeService.open(selected);
        this.mergeService.close();
        return null;
      }),
      distinctUntilChanged(),
      switchMap(card => card?.dataStream$ ?? EMPTY),
    );
    injectEffects().register(messages$, message => this.act(message));
  }

  private act(message: TransactionSnackbarMessage): void {
    if (message.action === TransactionSnackbarAction.MERGE) {
      this.actions.mergeEvent$.next(message.request);
    } else if (message.action === TransactionSnackbarAction.RELABEL) {
      this.actions.relabelEvent$.next(message.request);
    } else {
      // INIT and UPDATE find nothing here and are dropped. An action with the value 0 would still
      // pass.
      const action = ITEM_ACTIONS[message.action];
      if (action !== undefined) this.actions.selectionActionEvent$.next(action);
    }
  }
}
