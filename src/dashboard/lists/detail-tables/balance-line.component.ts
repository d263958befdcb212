import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import type { UserTheme } from '@core/vocabulary/user';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { AllocationComponent } from './allocation.component';
import { CopyableBalanceComponent } from './copyable-balance.component';
import { DetailNameComponent } from './detail-name.component';
import type { DetailSubject } from './detail-subject';
import { DETAIL_COLUMNS } from './detail-table.component';

/** One entry of a breakdown in the table of wide windows. */
@Component({
  selector: 'dashboard-balance-line',
  imports: [
    AllocationComponent,
    AmountComponent,
    CopyableBalanceComponent,
    DetailNameComponent,
    TranslatePipe,
  ],
  template: `
    @let synced = balance().synced;
    <div class="flex min-w-0 items-center gap-2">
      <ng-content />
      <dashboard-detail-name [subject]="subject()" />
    </div>
    <dashboard-copyable-balance [value]="synced.amount" [name]="'tooltip.balance' | translate" />
    @if (!hasOnlyBalance()) {
      <dashboard-allocation hasBar [value]="synced.allocation" [userTheme]="userTheme()" />
      <ui-amount
        class="justify-end font-medium"
        [value]="synced.value"
        [tooltipPrefix]="'tooltip.marketValue' | translate"
      />
    }
  `,
  host: { '[class]': 'columns' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalanceLineComponent {
  readonly balance = input.required<AssetBalance>();
  readonly subject = input.required<DetailSubject>();
  readonly userTheme = input<UserTheme>();
  /** Leaves out what the entry is worth. */
  readonly hasOnlyBalance = input(false, { transform: booleanAttribute });

  protected readonly columns = `min-h-10 ${DETAIL_COLUMNS}`;
}
