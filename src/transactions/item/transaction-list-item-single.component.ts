import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { SingleTransaction } from '@core/records/transaction';
import { ITEM_IMPORTS } from './item-imports';
import { TransactionListItemBase } from './transaction-list-item-base';

@Component({
  selector: 'transaction-list-item-single',
  imports: ITEM_IMPORTS,
  templateUrl: './transaction-list-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemSingleComponent extends TransactionListItemBase {
  readonly transaction = input<SingleTransaction | null>();

  protected readonly item = computed(() => {
    const single = this.transaction();
    return single ? { single } : null;
  });
}
