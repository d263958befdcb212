import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { btc, eur } from '../entry/transactions.fixture';
import { received, sale } from './cost-basis.fixture';
import { TransactionListItemDetailCostBasisComponent } from './transaction-list-item-detail-cost-basis.component';

/** Cost-basis tables for the component page of the development build. */
@Component({
  imports: [DsCardComponent, TransactionListItemDetailCostBasisComponent],
  template: `
    <ds-card paddingClass="p-4"
      ><transaction-list-item-detail-cost-basis [items]="items" [assets]="assets"
    /></ds-card>
    <ds-card paddingClass="p-4"><transaction-list-item-detail-cost-basis loading /></ds-card>
    <ds-card paddingClass="p-4"><transaction-list-item-detail-cost-basis /></ds-card>
    <ds-card paddingClass="p-4"><transaction-list-item-detail-cost-basis hasError /></ds-card>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CostBasisGalleryComponent {
  protected readonly assets = [btc, eur];
  protected readonly items = [sale(1, 12), sale(2, 2), received, { ...sale(3, 0), gain: -412.9 }];
}
