import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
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
    @if (balance()) {
      <ui-amount
        aria-live="polite"
        class="font-semibold"
        [class]="
          isLong()
            ? 'phablet:text-3xl text-2xl large-text:text-[min(1.5rem,8.5vw/var(--text-zoom))]'
            : 'text-3xl large-text:text-[min(2rem,11.5vw/var(--text-zoom))]'
        "
        [value]="value()"
        [isPrice]="showBtcHoldings()"
        [ticker]="showBtcHoldings() ? 'BTC' : null"
      />
      <ds-icon-button
        [icon]="Icon.SWITCH_HORIZONTAL"
        [aria-label]="'dashboard.chart.switchCurrency' | translate"
        (handleClick)="showBtcHoldings.set(!showBtcHoldings())"
      />
    } @else if (isLoading()) {
      <ds-loading-rectangle [width]="Size.XLarge" [height]="Size.Large" />
    } @else {
      <p role="alert" class="text-qy-theme-fg-gray-dark w-48 text-xs">
        {{ 'error.somethingWentWrong' | translate }}
      </p>
      <ds-icon-button
        [icon]="Icon.REFRESH"
        [aria-label]="'action.refresh' | translate"
        (handleClick)="refresh.emit()"
      />
    }
  `,
  host: { class: 'flex min-h-10 min-w-60 items-center gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardChartBalanceComponent {
  readonly balance = input.required<OverallBalance | null>();
  readonly isLoading = input.required<boolean>();

  readonly refresh = output();

  protected readonly Icon = DsIconType;
  protected readonly Size = DsComponentSize;
  protected readonly showBtcHoldings = signal(false);
  protected readonly value = computed(() =>
    this.showBtcHoldings() ? this.balance()?.overallByBtc : this.balance()?.overallByBaseBasket,
  );
  /** A phone has no room in large type for millions, in which some currencies count, nor for thousandths of a BTC. */
  protected readonly isLong = computed(() => {
    const value = Math.abs(this.value() ?? 0);
    return value >= 1_000_000 || (this.showBtcHoldings() && value > 0 && value < 0.001);
  });
}
