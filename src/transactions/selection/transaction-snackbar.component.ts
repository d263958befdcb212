/*
 * Shows the selection and turns clicks into messages on the stream that it shares with the page.
 * New selections arrive on that stream, become a signal, and from it the title, the offer and the
 * preselected labels are derived. The user's choices are kept in linked signals, which last until
 * the offer changes. The component neither carries out an action nor closes itself; both are left
 * to whoever listens to the stream.
 */
import { LiveAnnouncer } from '@angular/cdk/a11y';
import { ChangeDetectionStrategy, Component, computed, effect, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { LINKED_TRANSACTION_LABELS, findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsComponentTypes, DsOverlayPosition } from '@design-system/tokens/tokens';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { injectCardSteps } from '@ui/focus/card-steps';
import { RowMenuComponent } from '@ui/table/row-menu/row-menu.component';
import { map } from 'rxjs';
import { SelectionLabelComponent } from './selection-label.component';
import { SELECTION_ACTIONS, getSelectionActions, getSelectionOffer } from './selection-offer';
import { TransactionSnackbarAction, TransactionSnackbarRef } from './transaction-snackbar-ref';

/** The card that says how many transactions are selected and what can be done with them. */
@Component({
  selector: 'transaction-snackbar',
  imports: [DsButtonComponent, RowMenuComponent, SelectionLabelComponent, TranslatePipe],
  templateUrl: './transaction-snackbar.component.html',
  host: {
    role: 'region',
    'aria-labelledby': 'selection-count',
    // The class makes the messages of the app stand above the card.
    class:
      'bottom-card fixed inset-x-4 bottom-[calc(72px+env(safe-area-inset-bottom))] desktopMd:bottom-[calc(16px+env(safe-area-inset-bottom))] mx-auto flex w-fit max-w-[calc(100vw-32px)] flex-wrap items-center gap-x-3 gap-y-2 rounded-xl border border-qy-border-outer bg-qy-card-background px-4 py-2 shadow-overlay',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSnackbarComponent {
  private readonly ref = inject(TransactionSnackbarRef);
  private readonly translate = inject(TranslateService);

  protected readonly Position = DsOverlayPosition;
  protected readonly Type = DsComponentTypes;
  protected readonly getActions = getSelectionActions;

  /**
   * The stream replays its first message on subscribing, so there is a value at once; without one,
   * requireSync would throw. The card's own messages come back here too, which is why each has to
   * carry the current transactions.
   */
  protected readonly transactions = toSignal(
    this.ref.dataStream$.pipe(map(({ transactions }) => transactions)),
    { requireSync: true },
  );
  protected readonly title = computed(() => {
    const count = this.transactions().length;
    const key = count === 1 ? 'singular' : 'plural';
    return String(this.translate.instant(`snackbar.transactions.select.${key}`, { count }));
  });
  /** Stays the same when the list is loaded again, and with it what was chosen. */
  protected readonly offer = computed(() => getSelectionOffer(this.transactions()), {
    // An equal offer keeps the old object, so the linked signals below are not reset. The ids are
    // part of the comparison: going from 1 and 2 to 1 and 3 resets the choice, even if the same
    // types are possible.
    equal: (a, b) => JSON.stringify(a) === JSON.stringify(b),
  });
  protected readonly isMergeable = computed(() => this.offer().linkedTypes.length > 0);
  protected readonly isRelabelable = computed(() => this.offer().relabelDirection !== null);

  /**
   * Starts with the best type, can be set by the user, and goes back to the best one with a new
   * offer. Undefined if the two cannot be merged.
   */
  protected readonly selectedLinkedType = linkedSignal(() => this.offer().linkedTypes[0]);
  protected readonly selectedLabel = computed(() => {
    const type = this.selectedLinkedType();
    return type && LINKED_TRANSACTION_LABELS[type];
  });
  /**
   * Starts with the label that all have, if there is one, and follows a new offer in the same way.
   */
  protected readonly selectedRelabelingLabel = linkedSignal(() =>
    findTransactionLabel(this.offer().commonType),
  );
  /**
   * True if at least one would get another label. With staking chosen, two that are staking
   * already give false, while staking and airdrop give true.
   */
  protected readonly isRelabelChanged = computed(() => {
    const label = this.selectedRelabelingLabel();
    return !!label && this.transactions().some(({ single }) => single?.type !== label.id);
  });

  /**
   * Both the effect and injectCardSteps need the injection context, which is there during
   * construction. The effect runs again when the text of the title changes, so swapping one
   * selected transaction for another announces nothing.
   */
  constructor() {
    const announcer = inject(LiveAnnouncer);
    // Screen readers pass over what comes together with its text, as this card does.
    effect(() => void announcer.announce(this.title()));
    injectCardSteps(this.offer);
  }

  protected chooseLinkedType({ id }: TransactionLabel): void {
    // Finding it among the offered types gives the value its narrower type. An id that is not
    // offered gives undefined.
    this.selectedLinkedType.set(this.offer().linkedTypes.find(type => type === id));
  }

  /**
   * Sends the ids in the order of the selection, and nothing if there are fewer than two. The card
   * stays open until the page clears the selection.
   */
  protected merge(): void {
    const [transactionIdA, transactionIdB] = this.offer().ids;
    if (!transactionIdA || !transactionIdB) return;
    this.ref.dataStream$.next({
      action: TransactionSnackbarAction.MERGE,
      transactions: this.transactions(),
      request: { transactionIdA, transactionIdB, linkedType: this.selectedLinkedType() },
    });
  }

  /**
   * Applies to all selected transactions, also those that have the label already. The ids are
   * copied because those of the offer are readonly.
   */
  protected relabel(type: `${TransactionTypeEnum}`): void {
    this.ref.dataStream$.next({
      action: TransactionSnackbarAction.RELABEL,
      transactions: this.transactions(),
      request: { transactionIds: [...this.offer().ids], type },
    });
  }

  protected act(id: keyof typeof SELECTION_ACTIONS): void {
    this.ref.dataStream$.next({ action: SELECTION_ACTIONS[id], transactions: this.transactions() });
  }
}
