import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import type { LinkedTransaction } from '@core/records/transaction';
import { ITEM_IMPORTS } from './item-imports';
import { TransactionListItemBase } from './transaction-list-item-base';

@Component({
  selector: 'transaction-list-item-linked',
  imports: ITEM_IMPORTS,
  templateUrl: './transaction-list-item.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemLinkedComponent extends TransactionListItemBase {
  readonly transaction = input<LinkedTransaction | null>();

  protected readonly item = computed(() => {
    const linked = this.transaction();
    return linked ? { linked } : null;
  });
}
