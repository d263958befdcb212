import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { isRoundedZero } from '@core/numbers/numbers';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';

/** What one leg of a transaction counts for in the taxes. A click asks how that came about. */
@Component({
  selector: 'transaction-tax-figures',
  imports: [AmountComponent, ChangeBadgeComponent, TranslatePipe],
  template: `
    @if (value() !== undefined || gain() !== undefined) {
      <button
        type="button"
        class="relative flex max-w-full cursor-pointer gap-x-2 gap-y-0.5 text-xs pointer-coarse:after:absolute pointer-coarse:after:-inset-x-1 pointer-coarse:after:-inset-y-2"
        [class]="isStacked() ? 'flex-col items-end text-right' : 'flex-wrap items-center text-left'"
        (click)="handleClick($event)"
      >
        @if (value() !== undefined) {
          <span class="text-qy-theme-fg-gray-dark max-w-full">
            <ui-amount class="text-qy-theme-fg-black max-w-full align-bottom" [value]="value()" />
            {{ caption() | translate }}
          </span>
        }
        @if (gain() !== undefined) {
          <span class="sr-only">{{ 'transaction.list.costBasis.gainLoss' | translate }}:</span>
          <ui-change-badge
            [size]="Size.Small"
            [label]="gainText()"
            [tooltipText]="fullGainText()"
            [isProfit]="isProfit()"
          />
        }
      </button>
    }
  `,
  host: { class: 'flex max-w-full min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransactionTaxFiguresComponent {
  private readonly fiatPipe = inject(NumberFormatFiatPipe);

  readonly value = input<number>();
  readonly gain = input<number>();
  /** The key of what the value is called. */
  readonly caption = input('table.transactions.taxValue');
  /** What reads 0.00 is neither gain nor loss. */
  readonly hasRoundedZero = input(false);

  /** One below the other, at the right end. */
  readonly isStacked = input(false);

  readonly taxFigureClick = output();

  protected readonly Size = DsComponentSize;

  protected readonly gainText = computed(() => this.fiatPipe.transform(this.gain(), false, true));
  protected readonly fullGainText = computed(() => this.fiatPipe.transform(this.gain(), true, true));
  protected readonly isProfit = computed(() => {
    const gain = this.gain() ?? 0;
    const isZero = this.hasRoundedZero() ? isRoundedZero(gain) : gain === 0;
    return isZero ? null : gain > 0;
  });

  protected handleClick(event: Event): void {
    event.stopPropagation();
    this.taxFigureClick.emit();
  }
}
