/*
 * Shows the filter bar in two states. The first bar gets fixture data and a filter held in a
 * signal. What it reports through filterChange replaces the signal's value, which returns to the
 * bar as prefilledFilter and is printed as JSON below it. The second bar's output is not bound, so
 * its choices leave the signal alone.
 */
import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { TransactionFilter } from '@data/transactions/list/transaction-filter';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { btc, eur } from '../entry/transactions.fixture';
import { TableMode } from '../page/table-mode';
import { TransactionFilterBarComponent } from './transaction-filter-bar.component';

/** The filters of the transactions, once in force and once without any options, for the component page. */
@Component({
  selector: 'app-gallery-transaction-filter-bar',
  imports: [JsonPipe, TransactionFilterBarComponent],
  template: `
    <div class="overflow-x-auto">
      <transaction-filter-bar
        [assets]="assets"
        [taxCategories]="taxCategories"
        [integrations]="integrations"
        [prefilledFilter]="filter()"
        [meta]="{ filters: { issues: { missingValue: 3, unlinkedInflow: 1204 } } }"
        (filterChange)="filter.set($event)"
      />
    </div>
    <p>{{ filter() | json }}</p>
    <div class="overflow-x-auto">
      <transaction-filter-bar [taxCategories]="[]" [tableMode]="Mode.LEDGER" />
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionFilterBarGalleryComponent {
  /**
   * A template reaches members of its class, not imports, so the enum needs a field.
   */
  protected readonly Mode = TableMode;
  /**
   * The asset is a single string while the status is a list; the filter takes both forms.
   */
  protected readonly filter = signal<TransactionFilter>({
    asset: 'basket_1',
    status: ['edited', 'excluded'],
    dateRange: { start: '2025-01-01T00:00:00.000', end: '2025-12-31T23:59:59.000' },
  });
  /**
   * A null or undefined image becomes an empty string.
   */
  protected readonly assets = [btc, eur].map(asset => ({
    ...asset,
    image: asset.image ?? '',
    isFavorite: false,
    isSpam: false,
  }));
  protected readonly taxCategories = [{ key: 'income', title: 'Other income', shortTitle: 'Income' }];
  protected readonly integrations = new Map([
    ['Exchanges', [{ id: 1, label: 'Main exchange', state: DsCheckedState.UNCHECKED, initials: 'M' }]],
  ]);
}
