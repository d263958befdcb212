import {
  ChangeDetectionStrategy,
  Component,
  booleanAttribute,
  computed,
  input,
  output,
  signal,
} from '@angular/core';
import { paginate } from '@core/paging/paging';
import type { CostBasisItem } from '@core/records/cost-basis-item';
import type { TransactionAsset } from '@core/records/transaction';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { ListPaginationComponent } from '@ui/table/pagination/list-pagination.component';
import { SidewaysComponent } from '../values/sideways.component';
import { TransactionListItemDetailCostBasisItemComponent } from './transaction-list-item-detail-cost-basis-item.component';

const PAGE_SIZE = 5;

/** The tax figures of a transaction's movements. Each opens into the purchases that it used up. */
@Component({
  selector: 'transaction-list-item-detail-cost-basis',
  imports: [
    DsLoadingRectangleComponent,
    ListPaginationComponent,
    LoadErrorComponent,
    SidewaysComponent,
    TransactionListItemDetailCostBasisItemComponent,
    TranslatePipe,
  ],
  templateUrl: './transaction-list-item-detail-cost-basis.component.html',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionListItemDetailCostBasisComponent {
  readonly items = input<readonly CostBasisItem[]>([]);
  readonly loading = input(false, { transform: booleanAttribute });
  readonly hasError = input(false, { transform: booleanAttribute });
  /** Those of the transaction's legs. */
  readonly assets = input<readonly TransactionAsset[]>([]);

  /** After a failed load. */
  readonly refresh = output();

  private readonly selected = signal<{ id: number; page: number } | null>(null);

  protected readonly Size = DsComponentSize;
  protected readonly FullWidth = DsComponentSizeExtended;
  protected readonly pageSizeOptions = [{ label: String(PAGE_SIZE), value: PAGE_SIZE }];

  protected readonly rows = computed(() => {
    const selected = this.selected();
    return this.items().map(item => ({
      item,
      asset: this.assets().find(({ assetId }) => assetId === item.assetId),
      opened: item.id === selected?.id ? this.open(item, selected.page) : null,
    }));
  });

  protected readonly hasChevrons = computed(() => this.items().some(item => item.previousIncomings));

  protected select(id: number): void {
    this.selected.update(selected => (selected?.id === id ? null : { id, page: 1 }));
  }

  protected goToPage(id: number, page: number): void {
    this.selected.set({ id, page });
  }

  private open({ previousIncomings = [] }: CostBasisItem, chosenPage: number) {
    const total = previousIncomings.length;
    // After a reload there can be fewer pages.
    const page = Math.max(1, Math.min(chosenPage, Math.ceil(total / PAGE_SIZE)));
    return {
      incomings: paginate(previousIncomings, page, PAGE_SIZE),
      meta: total > PAGE_SIZE ? { page, pageSize: PAGE_SIZE, total } : null,
    };
  }
}
