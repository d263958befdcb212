import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import type { TransactionListItem } from '@core/records/transaction';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { CustomRatesUpdate } from '@data/transactions/list/transaction-requests';
import { TransactionDataService } from '@data/transactions/list/transaction-data.service';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { delay, of } from 'rxjs';
import { btc, eur, pair, single } from '../entry/transactions.fixture';
import { toAssetValueTransaction, withCustomRates, withUserAsset } from './asset-value-transaction';
import { TransactionAssetUpdateComponent } from './transaction-asset-update.component';

const coin = (ticker: string, amount: number) => ({
  amount,
  asset: {
    ...btc,
    assetId: ticker,
    ticker,
    basketId: undefined,
    image: `/cdn/images/coins/${ticker.toLowerCase()}.png`,
  },
});
const ITEMS: TransactionListItem[] = [
  { linked: pair({ out: { fee: coin('ETH', 0.002) } }) },
  { single: single({ id: 'coins', outgoing: coin('ETH', 1.25), fee: coin('SOL', 0.1) }) },
  { single: single({ id: 'money' }) },
  {
    single: single({
      id: 'unlabeled',
      type: TransactionTypeEnum.Deposit,
      incoming: { amount: 10_000_000_000_000, asset: btc },
      outgoing: undefined,
      fee: undefined,
    }),
  },
];

/** What kinds of transactions ask for, for the component page of the development build. */
@Component({
  selector: 'app-gallery-transaction-values',
  imports: [DsCardComponent, TransactionAssetUpdateComponent],
  template: `
    @for (transaction of transactions; track $index) {
      <ds-card paddingClass="p-5">
        <transaction-asset-update [transaction]="transaction" (assetValuesUpdate)="tell($index, $event)" />
        <p class="text-qy-theme-fg-gray-dark mt-4 text-xs">To store: {{ updates()[$index] }}</p>
      </ds-card>
    }
  `,
  host: { class: 'grid max-w-4xl items-start gap-4 md:grid-cols-2' },
  providers: [
    {
      provide: TransactionDataService,
      useValue: { getPriceByBasket: () => of({ price: 2816.36 }).pipe(delay(1000)) },
    },
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionValuesGalleryComponent {
  protected readonly transactions = ITEMS.map(item =>
    withCustomRates({ b2: { in: 61250.5 } }, withUserAsset(eur, toAssetValueTransaction(item))),
  );
  protected readonly updates = signal<readonly string[]>([]);

  protected tell(index: number, update: CustomRatesUpdate): void {
    this.updates.update(updates =>
      this.transactions.map((_, other) =>
        other === index ? JSON.stringify(update) : (updates[other] ?? ''),
      ),
    );
  }
}
