import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { injectCurrentlyPressedKey } from '@core/device/currently-hold-key';
import type { TransactionListItem } from '@core/records/transaction';
import { injectEffects } from '@core/state/effects';
import { getTransactionId, isTransactionSpam } from '@core/transactions/transaction-item';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import type { TransactionUpdateRequest } from '@data/transactions/form/transaction-requests';
import { TransactionStateService } from '@data/transactions/list/transaction-state.service';
import { DsCheckedState } from '@design-system/tokens/tokens';
import type { ModalEvent } from '@ui/modal/modal-event';
import { ModalEventAction } from '@ui/modal/modal-event';
import type { Observable } from 'rxjs';
import { Subject, distinctUntilChanged, filter, map, merge, switchMap } from 'rxjs';
import { TransactionsStateService } from '../page/transactions-state.service';
import type { TransactionItemEvent } from './transaction-item-event';

type Ids = ReadonlySet<string>;

/** A row of the list. */
export type TransactionListEntry = TransactionListItem & {
  /** Its place. */
  index: number;
  /** A side panel is open for it. */
  isActive: boolean;
  isSelected: boolean;
};

/** The rows of the list with their marks: which are selected or open in a side panel. */
@Injectable()
export class TransactionListStateService {
  private readonly transactions = inject(TransactionStateService);
  private readonly page = inject(TransactionsStateService);
  private readonly pressedKey = injectCurrentlyPressedKey();
  private readonly effects = injectEffects();

  /** A click on the checkbox of a row. */
  readonly selectEvent$ = new Subject<TransactionItemEvent>();
  readonly selectAllTransactionClickedEvent$ = new Subject<void>();
  readonly deselectAllTransactionsEvent$ = new Subject<void>();
  /** Saves notes. Nothing on the page waits for that, and what was selected stays so. */
  readonly transactionUpdateEvent$ = new Subject<TransactionUpdateRequest>();
  readonly panelOpenedEvent$ = new Subject<{
    transaction: TransactionListItem;
    panel: { fromModal$: Observable<Pick<ModalEvent, 'action'>> };
  }>();

  /** The issues are being looked for anew: those shown may be mended by now. */
  readonly needsRefresh = toSignal(this.transactions.transactionsNeedRefresh$, { requireSync: true });

  private readonly items = toSignal(this.transactions.transactions$, { requireSync: true });
  private readonly selectedIds = signal<Ids>(new Set());
  private readonly activeId = signal<string | null>(null);
  private previousSelectedId: string | null = null;

  readonly entries = computed((): readonly TransactionListEntry[] => {
    const [selected, active] = [this.selectedIds(), this.activeId()];
    return this.items().map((item, index) => {
      const id = getTransactionId(item);
      return {
        ...item,
        index,
        isActive: id === active,
        isSelected: selected.has(id),
      };
    });
  });
  /** In the order of the list. The card with their actions is open exactly while there are any. */
  readonly selected = computed(() => this.entries().filter(({ isSelected }) => isSelected));
  readonly transactionSelectionState = computed(() => {
    const { length } = this.selected();
    if (!length) return DsCheckedState.UNCHECKED;
    return length === this.items().length ? DsCheckedState.CHECKED : DsCheckedState.INTERMEDIATE;
  });

  constructor() {
    this.serveSelection();
    this.effects.register(this.transactionUpdateEvent$, request =>
      this.transactions.updateTransactionEvent$.next(request),
    );
    this.effects.register(this.panelOpenedEvent$, ({ transaction }) =>
      this.activeId.set(getTransactionId(transaction)),
    );
    const panelEnd$ = this.panelOpenedEvent$.pipe(
      switchMap(({ panel }) => panel.fromModal$),
      filter(({ action }) => action === ModalEventAction.CLOSE || action === ModalEventAction.CANCEL),
    );
    this.effects.register(panelEnd$, () => this.activeId.set(null));
  }

  private serveSelection(): void {
    const { effects, page } = this;
    const isAllowed = () => !page.isOutdated();
    effects.register(this.selectEvent$.pipe(filter(isAllowed)), event => this.select(event));
    effects.register(this.selectAllTransactionClickedEvent$.pipe(filter(isAllowed)), () => {
      const areAllSelected = this.selected().length === this.items().length;
      const selected = areAllSelected ? [] : this.items().filter(item => !isTransactionSpam(item));
      this.selectedIds.set(new Set(selected.map(getTransactionId)));
    });
    // Rows that are on their way out are no longer those that the filter names.
    const outdated$ = this.transactions.transactionList$.pipe(
      map(({ isOutdated }) => isOutdated),
      distinctUntilChanged(),
      filter(Boolean),
    );
    effects.register(merge(this.deselectAllTransactionsEvent$, outdated$), () =>
      this.selectedIds.set(new Set()),
    );
    // What was ticked since a change was sent outlives the reload that follows it.
    effects.register(page.pageAnsweredEvent$, ({ transactionIds, isNewView }) =>
      this.selectedIds.update(ids => new Set(isNewView ? [] : transactionIds.filter(id => ids.has(id)))),
    );
  }

  /** With the shift key held it takes all rows from the last clicked one to this, if that one is still listed. */
  private select({ event, transactionId, transactionIndex: index }: TransactionItemEvent): void {
    const listed = this.items().map(getTransactionId);
    const last = this.previousSelectedId === null ? 0 : listed.indexOf(this.previousSelectedId);
    const from = this.pressedKey() === 'Shift' && last >= 0 ? last : index;
    this.previousSelectedId = transactionId;
    const ids = [transactionId, ...listed.slice(Math.min(from, index), Math.max(from, index) + 1)];
    this.selectedIds.update(selected => mark(selected, ids, event === TransactionActionType.SELECT));
  }
}

const mark = (marked: Ids, ids: readonly string[], isMarked: boolean): Ids =>
  new Set(isMarked ? [...marked, ...ids] : [...marked].filter(id => !ids.includes(id)));
