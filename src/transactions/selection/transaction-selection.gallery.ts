/*
 * Lets a developer open the card for typical selections and see what it sends, without a list
 * behind it. Each button passes fixed items to the merge service, and the name of the latest
 * message appears as text. Nothing is carried out: no one here acts on the messages.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import type { TransactionListItem } from '@core/records/transaction';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { pair, single } from '../entry/transactions.fixture';
import { TransactionMergeService } from './transaction-merge.service';
import { TransactionSnackbarAction } from './transaction-snackbar-ref';

/**
 * Renamed because in is a reserved word.
 */
const { out, in: into } = pair();
/**
 * Has the same amount as the received one below, so that the two look like the halves of one
 * movement.
 */
const sent = { single: { ...out, outAmount: 0.05 } };
const received = { single: { ...into, inAmount: 0.05 } };
/**
 * Copies of the received one, so they differ in nothing but id and type, and all of them are
 * inflows.
 */
const withLabel = (id: string, type: TransactionTypeEnum) => ({ single: { ...received.single, id, type } });

/** The card of each kind of selection, for the component page of the development build. */
@Component({
  selector: 'app-gallery-transaction-selection',
  imports: [DsButtonComponent],
  template: `
    @for (selection of selections; track selection.name) {
      <ds-button (handleClick)="select(selection.items)">{{ selection.name }}</ds-button>
    }
    <ds-button (handleClick)="tell()">Tell something</ds-button>
    <ds-button (handleClick)="service.close()">Deselect</ds-button>
    <p class="w-full">Chosen: {{ chosen() }}</p>
  `,
  host: { class: 'flex min-h-80 flex-wrap content-start gap-3' },
  providers: [TransactionMergeService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionSelectionGalleryComponent {
  /**
   * Provided by this component itself, so it is destroyed with it and closes its card then.
   */
  protected readonly service = inject(TransactionMergeService);
  private readonly snackbar = inject(SnackbarService);

  protected readonly chosen = signal('nothing');
  protected readonly selections: { name: string; items: TransactionListItem[] }[] = [
    { name: 'One', items: [{ single: single() }] },
    { name: 'Two to merge', items: [sent, received] },
    {
      name: 'One label',
      items: ['1', '2', '3'].map(id => withLabel(id, TransactionTypeEnum.SecurityTokenDistribution)),
    },
    { name: 'Several labels', items: [received, withLabel('1', TransactionTypeEnum.Mining)] },
    { name: 'Unlabeled', items: [received, withLabel('1', TransactionTypeEnum.Deposit)] },
  ];

  /**
   * Closing first gives each selection a new card with a new stream; otherwise the open one would
   * just be updated and keep its state.
   */
  protected select(items: readonly TransactionListItem[]): void {
    this.service.close();
    // The stream replays its first message, so INIT shows at once, before anything is clicked. The
    // enum is numeric, which allows the lookup from value to name.
    this.service
      .open(items)
      .dataStream$.subscribe(({ action }) => this.chosen.set(TransactionSnackbarAction[action]));
  }

  /**
   * For seeing how a message of the app and the open card share the bottom of the page.
   */
  protected tell(): void {
    this.snackbar.addSnackbar$.next({ content: 'Changes saved', context: 'success', hasHideButton: true });
  }
}
