import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import type { OverallBalance } from '@data/balances/holdings/overall-balance';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';

/** What everything is worth, in the user's currency or, after a tap, in BTC. */
@Component({
  selector: 'dashboard-chart-balance',
  imports: [AmountComponent, DsIconButtonComponent, DsLoadingRectangleComponent, TranslatePipe],
  template: `
    @if (balance(); as balance) {
      <ui-amount
        class="text-3xl font-semibold"
        [value]="showBtcHoldings() ? balance.overallByBtc : balance.overallByBaseBasket"
        [ticker]="showBtcHoldings() ? 'BTC' : null"
      />
      <ds-icon-button
        [icon]="Icon.SWITCH_HORIZONTAL"
        [aria-label]="'dashboard.chart.switchCurrency' | translate"
        (handleClick)="showBtcHoldings.set(!showBtcHoldings())"
      />
    } @else if (isLoading()) {
      <ds-loading-rectangle [width]="Size.XLarge" [height]="Size.Large" />
    }
  `,
  host: { class: 'flex h-10 min-w-60 items-center gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardChartBalanceComponent {
  readonly balance = input.required<OverallBalance | null>();
  readonly isLoading = input.required<boolean>();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly showBtcHoldings = signal(false);
}
