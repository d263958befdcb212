import type { Signal } from '@angular/core';
import { Directive, computed, input, model, output, signal } from '@angular/core';
import { injectTextWidth } from '@core/breakpoints/text-width';
import { injectCurrentlyPressedKey } from '@core/device/currently-hold-key';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import type { LedgerItem } from '@core/records/ledger-item';
import type { TransactionDepot, TransactionIssue, TransactionListItem } from '@core/records/transaction';
import { Breakpoint } from '@core/vocabulary/layout';
import type { TransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection } from '@core/vocabulary/transaction-labels';
import { TransactionActionType } from '@core/vocabulary/transaction-list';
import { TransactionFlow } from '@core/vocabulary/transactions';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsCheckedState, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import type { TransactionDetailTabSelection } from '../detail/tab-option';
import { TabOption } from '../detail/tab-option';
import type { TransactionItemEvent } from '../list/transaction-item-event';
import type { ItemActionId } from './item-actions';
import { ITEM_ACTIONS, getItemActions } from './item-actions';
import { toItemView } from './item-view';

let lastId = 0;

/**
 * The row of a transaction: it shows and reports. The rows of singles and pairs differ in their record only and share
 * the template too.
 */
@Directive()
export abstract class TransactionListItemBase {
  private readonly textWidth = injectTextWidth();
  private readonly currentlyPressedKey = injectCurrentlyPressedKey();

  readonly hasSelection = input(true);
  readonly hasActions = input(true);
  readonly isSelected = input(false);
  readonly showDetail = model(false);
  readonly isSpam = input.required<boolean>();
  readonly hasBorder = input(true);
  /** A side panel about this transaction is open. */
  readonly isActive = input(false);
  readonly cardPaddingClass = input('p-4 sm:p-5');
  readonly ledgerItems = input<readonly LedgerItem[]>([]);
  readonly ledgerItemsLoading = input(false);
  readonly ledgerItemsError = input(false);
  readonly costBaseItems = input<readonly CostBasisItem[] | null>([]);
  readonly costBaseItemsLoading = input(false);
  readonly costBaseItemsError = input(false);
  /** The issues are being looked for anew. */
  readonly isIssuesClickDisabled = input(false);
  readonly index = input.required<number>();

  readonly transactionItemEvent = output<TransactionItemEvent>();
  readonly integrationDetailsClicked = output<TransactionDepot>();
  readonly notesChange = output<string>();
  readonly transactionLabelChangedEvent = output<TransactionLabel>();
  readonly transactionIssueClickEvent = output<TransactionIssue>();
  readonly ledgerClicked = output<string>();
  readonly costBasisClicked = output<string>();

  protected abstract readonly item: Signal<TransactionListItem | null>;

  protected readonly Flow = TransactionFlow;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;
  protected readonly getItemActions = getItemActions;

  /** Outlives the closing: a row opens where it was left. */
  protected readonly selectedDetailTab = signal(TabOption.Details);
  protected readonly view = computed(() => {
    const item = this.item();
    return item && toItemView(item);
  });
  protected readonly partId = `transaction-item-${++lastId}-`;
  /** Of what the row is called: neither its boxes nor its buttons, but all that they stand beside. */
  protected readonly nameIds = computed(() => {
    const view = this.view();
    const parts = {
      time: view?.timestamp,
      label: view?.label ?? view?.labelIssue,
      issues: view?.issues.length,
      out: true,
      in: true,
      fee: view?.fees.length,
    };
    return Object.entries(parts)
      .flatMap(([part, isShown]) => (isShown ? this.partId + part : []))
      .join(' ');
  });
  protected readonly isLabelChangeEnabled = computed(() => {
    const view = this.view();
    return !!view && !view.isPair && view.direction !== TransactionTypeDirection.InAndOutflow;
  });
  /** Everything stands in one line. */
  protected readonly isWide = computed(() => this.textWidth() > Breakpoint.TabletLg.valueOf());
  protected readonly hasFeeColumn = computed(() => this.textWidth() > Breakpoint.TabletMd.valueOf());
  protected readonly bodyClasses = computed(() =>
    joinClasses(
      this.isWide() ? 'px-5 py-4 hover:bg-qy-app-background' : 'p-4 sm:p-5',
      this.isWide() && 'rounded-t-lg',
      !this.showDetail() && 'rounded-b-lg',
      this.isActive() && 'bg-qy-app-background forced-colors:outline-2',
    ),
  );
  /** Shift is held to select a range of rows, not their texts. */
  protected readonly isSelectingRange = computed(() => this.currentlyPressedKey() === 'Shift');

  protected handleMenu(id: ItemActionId): void {
    const action = ITEM_ACTIONS[id];
    if (action !== null) this.handleClick(action);
  }

  protected handleCheckboxClick(state: DsCheckedState): void {
    if (this.isSpam()) return;
    const isSelected = state === DsCheckedState.CHECKED;
    this.handleClick(isSelected ? TransactionActionType.SELECT : TransactionActionType.DESELECT);
  }

  protected handleTaxFigureClick(): void {
    this.selectedDetailTab.set(TabOption.CostBasis);
    this.showDetail.set(true);
    const view = this.view();
    if (view) this.costBasisClicked.emit(view.id);
  }

  protected handleTabSelection({ tab, id }: TransactionDetailTabSelection): void {
    this.selectedDetailTab.set(tab);
    if (tab === TabOption.Ledger) this.ledgerClicked.emit(id);
    if (tab === TabOption.CostBasis) this.costBasisClicked.emit(id);
  }

  private handleClick(event: TransactionActionType): void {
    const view = this.view();
    if (!view) return;
    this.transactionItemEvent.emit({ event, transactionId: view.id, transactionIndex: this.index() });
  }
}
