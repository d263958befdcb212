import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { isMissing } from '@core/numbers/number-format';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { CopyableBalanceComponent } from './copyable-balance.component';
import { DetailCardComponent } from './detail-card.component';
import type { DetailSubject } from './detail-subject';
import { FigureRowComponent } from './figure-row.component';

/** One entry of a breakdown as a card; further rows are projected. */
@Component({
  selector: 'dashboard-balance-card',
  imports: [
    AmountComponent,
    CopyableBalanceComponent,
    DetailCardComponent,
    FigureRowComponent,
    TranslatePipe,
  ],
  template: `
    @let synced = balance().synced;
    <dashboard-detail-card [subject]="subject()" [allocation]="hasOnlyBalance() ? null : synced.allocation">
      <dashboard-figure-row [label]="'holding.breakdown.header.balance' | translate">
        <!-- Its icon, not the edge of its button, stands below the other figures. -->
        <dashboard-copyable-balance
          class="-mr-2.5 max-w-[calc(100%+10px)]!"
          justify="justify-end"
          [value]="synced.amount"
        />
      </dashboard-figure-row>
      @if (!hasOnlyBalance() && !isMissing(synced.value)) {
        <dashboard-figure-row [label]="'holding.breakdown.header.value' | translate">
          <ui-amount [value]="synced.value" />
        </dashboard-figure-row>
      }
      <ng-content />
    </dashboard-detail-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BalanceCardComponent {
  readonly balance = input.required<AssetBalance>();
  readonly subject = input.required<DetailSubject>();
  /** Leaves out what the entry is worth. */
  readonly hasOnlyBalance = input(false, { transform: booleanAttribute });

  protected readonly isMissing = isMissing;
}
