import { DestroyRef, Injectable, inject } from '@angular/core';
import { ErrorService } from '@core/errors/error.service';
import { isGone } from '@core/errors/is-gone';
import { LostAnswerError } from '@core/errors/lost-answer';
import type { TransactionListItem } from '@core/records/transaction';
import { SessionEndService } from '@core/session/session-end.service';
import { FailureSnackbarService } from '@core/snackbar/failure-snackbar.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { injectEffects } from '@core/state/effects';
import { getTransactionAssetIds, getTransactionId } from '@core/transactions/transaction-item';
import { TRANSACTION_UPDATING_SNACKBAR_ID } from '@core/vocabulary/snackbar-ids';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { GlobalStore } from '@data/store/global-store';
import type {
  LinkTransactionsRequest,
  TransactionRelabelRequest,
} from '@data/transactions/list/transaction-requests';
import { NOT_ALL_DELETED, TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslateService } from '@ngx-translate/core';
import { MarkAsSpamInfoService } from '@ui/modal/mark-as-spam-info/mark-as-spam-info.service';
import { ModalEventAction } from '@ui/modal/modal-event';
import type { ModalOverlayRef } from '@ui/modal/modal-overlay-ref';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, filter, map, merge, switchMap, take, takeUntil, timer } from 'rxjs';
import { isNotesUpdate } from '../entry/transaction-entry';
import type { TransactionItemEvent } from '../list/transaction-item-event';
import { TransactionListStateService } from '../list/transaction-list-state.service';
import { TransactionPanelsService } from '../panels/transaction-panels.service';
import { TransactionsStateService } from '../page/transactions-state.service';
import type { TransactionChange } from './transaction-outcomes';
import { getTransactionChanges } from './transaction-outcomes';

const MESSAGE_TIME = 2000;
/** How long a change may take until people are told that it is under way. */
const QUIET_TIME = 500;
const FAILURE_ID = `${TRANSACTION_UPDATING_SNACKBAR_ID}-failed`;

/** Carries out what people do with a row or with all that they have selected, and tells how it went. */
@Injectable()
export class TransactionActionsService {
  private readonly transactions = inject(TransactionStateService);
  private readonly store = inject(GlobalStore);
  private readonly page = inject(TransactionsStateService);
  private readonly list = inject(TransactionListStateService);
  private readonly panels = inject(TransactionPanelsService);
  private readonly modalService = inject(ModalService);
  private readonly spamGate = inject(MarkAsSpamInfoService);
  private readonly snackbars = inject(SnackbarService);
  private readonly translate = inject(TranslateService);
  private readonly successSnackbar = inject(SuccessSnackbarService);
  private readonly failureSnackbar = inject(FailureSnackbarService);
  private readonly errorService = inject(ErrorService);
  private readonly sessionEnd = inject(SessionEndService);
  private readonly effects = injectEffects();

  /** From the menu and the checkbox of a row. */
  readonly transactionItemClickEvent$ = new Subject<TransactionItemEvent>();
  readonly transactionLabelChangedEvent$ = new Subject<{
    transaction: TransactionListItem;
    label: TransactionLabel;
  }>();
  /** From the card of the selection, for all that is selected. */
  readonly selectionActionEvent$ = new Subject<TransactionActionType>();
  readonly mergeEvent$ = new Subject<LinkTransactionsRequest>();
  readonly relabelEvent$ = new Subject<TransactionRelabelRequest>();

  private readonly deleteEvent$ = new Subject<string[]>();

  constructor() {
    const changes = getTransactionChanges(this.transactions, this.store);
    changes.forEach(change => this.tellOutcomes(change));
    this.followOutcomes(changes);
    this.serveRows();
    this.serveSelection();
    this.serveDeletions();
  }

  /** Of changes that were sent from this page, also when it is left by then. */
  private tellOutcomes({ sent$, success$, failure$, successText }: TransactionChange): void {
    const toFailureKey = (error: unknown) => {
      if (error === NOT_ALL_DELETED) return NOT_ALL_DELETED;
      // What a new one lacks is its integration.
      const isNew = sent$ === this.transactions.createTransactionEvent$;
      return isGone(error) && !isNew ? 'client.gone' : 'client.transactionNotSaved';
    };
    const toOutcome = (request: unknown) => {
      const end$ = merge(
        success$.pipe(
          filter(done => done === request),
          map(() => null),
        ),
        failure$.pipe(filter(failed => failed.request === request)),
      ).pipe(take(1));
      const slow$ = timer(QUIET_TIME).pipe(
        map(() => 'slow' as const),
        takeUntil(end$),
      );
      return merge(slow$, end$).pipe(
        // Not before: a panel can send the very same request again, which has its own outcome.
        filter(outcome => !outcome || !this.panels.isToldByPanel(request)),
        takeUntil(this.sessionEnd.sessionEnd$),
      );
    };
    this.effects.registerToEnd(sent$, toOutcome, outcome => {
      if (outcome === 'slow') {
        this.snackbars.addSnackbar$.next({
          id: TRANSACTION_UPDATING_SNACKBAR_ID,
          content: String(this.translate.instant('client.saving')),
          icon: DsIconType.REFRESH,
          iconSpin: true,
          hasHideButton: false,
        });
        return;
      }
      // A success takes its place.
      if (outcome || !successText) this.snackbars.closeSnackbar$.next(TRANSACTION_UPDATING_SNACKBAR_ID);
      if (outcome) {
        const text = this.errorService.getChangeFailureMessage(outcome.error, toFailureKey(outcome.error));
        // What it says of a lost answer takes longer to read.
        const time = outcome.error instanceof LostAnswerError ? undefined : MESSAGE_TIME;
        // In a place of its own: the next success may be about another transaction.
        this.failureSnackbar.show(FAILURE_ID, text, time);
      } else if (successText) {
        this.successSnackbar.show(TRANSACTION_UPDATING_SNACKBAR_ID, successText, MESSAGE_TIME);
      }
    });
  }

  private followOutcomes(changes: readonly TransactionChange[]): void {
    const { effects, transactions } = this;
    const changed$ = merge(
      ...changes.map(({ success$ }) => success$),
      // It may have been stored, or another device has deleted the transaction.
      ...changes.map(({ failure$ }) =>
        failure$.pipe(filter(({ error }) => error instanceof LostAnswerError || isGone(error))),
      ),
      // What can't be deleted may be gone.
      transactions.transactionDeleteFailedEvent$,
      // From outside, for example after a calculation.
      transactions.reloadTransactionsEvent$,
    );
    effects.register(changed$, () => this.page.renewPageDataEvent$.next());
    const selectionEnd$ = merge(...changes.map(({ sent$ }) => sent$)).pipe(
      filter(request => !isNotesUpdate(request)),
    );
    effects.register(selectionEnd$, () => this.list.deselectAllTransactionsEvent$.next());
  }

  private serveRows(): void {
    this.effects.register(this.transactionItemClickEvent$, event => {
      if (event.event === TransactionActionType.SELECT || event.event === TransactionActionType.DESELECT) {
        this.list.selectEvent$.next(event);
      } else {
        const rows = this.list.entries().filter(entry => getTransactionId(entry) === event.transactionId);
        this.act(event.event, rows);
      }
    });
    this.effects.register(this.transactionLabelChangedEvent$, ({ transaction, label }) => {
      const { single } = transaction;
      // With such a label it needs another side.
      if (label.direction === TransactionTypeDirection.InAndOutflow) this.panels.edit(transaction, label);
      else if (single)
        this.transactions.updateTransactionEvent$.next({ single: { id: single.id, type: label.id } });
    });
  }

  private serveSelection(): void {
    const { effects, transactions, list } = this;
    effects.register(this.selectionActionEvent$, action => this.act(action, list.selected()));
    effects.register(this.mergeEvent$, request => transactions.transactionLinkEvent$.next(request));
    effects.register(this.relabelEvent$, request => transactions.transactionsRelabelEvent$.next(request));
  }

  private act(action: TransactionActionType, rows: readonly TransactionListItem[]): void {
    const { transactions } = this;
    const ids = rows.map(getTransactionId);
    if (!ids.length) return;
    const [row] = rows;
    switch (action) {
      case TransactionActionType.EDIT:
        if (row) this.panels.edit(row);
        break;
      case TransactionActionType.COPY:
        if (row) this.panels.add(row);
        break;
      case TransactionActionType.UPDATE_ASSETS:
        if (row) this.panels.changeValues(row);
        break;
      case TransactionActionType.EXCLUDE:
        transactions.excludeTransactionsEvent$.next(ids);
        break;
      case TransactionActionType.INCLUDE:
        transactions.includeTransactionsEvent$.next(ids);
        break;
      case TransactionActionType.RESET:
        transactions.transactionResetEvent$.next(ids);
        break;
      case TransactionActionType.UNLINK:
        transactions.transactionUnlinkEvent$.next({ transactionIds: ids.flatMap(id => id.split(':')) });
        break;
      case TransactionActionType.DELETE:
        this.deleteEvent$.next(ids);
        break;
      case TransactionActionType.ADD_TO_SPAM:
      case TransactionActionType.REMOVE_FROM_SPAM:
        this.spamGate.markAsSpamEvent$.next({
          markAsSpamAction: this.store.setAssetAsSpamEvent$,
          markAsSpamParams: {
            assetIds: [...new Set(rows.flatMap(getTransactionAssetIds))],
            isSpam: action === TransactionActionType.ADD_TO_SPAM,
          },
        });
    }
  }

  private serveDeletions(): void {
    let warning: ModalOverlayRef<void, void> | undefined;
    const confirmed$ = this.deleteEvent$.pipe(
      switchMap(ids => {
        warning = this.modalService.openLazy(() =>
          import('./transaction-delete-warning.component').then(
            file => file.TransactionDeleteWarningComponent,
          ),
        );
        return warning.fromModal$.pipe(
          filter(({ action }) => action === ModalEventAction.SUBMIT),
          take(1),
          map(() => ids),
        );
      }),
    );
    this.effects.register(confirmed$, ids => this.transactions.deleteTransactionsEvent$.next(ids));
    // Confirmed later it would do nothing.
    inject(DestroyRef).onDestroy(() => warning?.cancel());
  }
}
