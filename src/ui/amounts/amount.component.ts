import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import type { SignDisplay } from '@core/numbers/number-format';
import { countPriceDecimals } from '@core/numbers/number-format';
import { NumberFormatCryptoPipe } from '@core/numbers/number-format-crypto.pipe';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { SharedAssetType } from '@core/vocabulary/assets';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';

/**
 * An amount of money or of another asset; the tooltip has all its digits. It takes size and colour of the text around
 * it, and ends in an ellipsis where it is too long for its place: limit it with a `max-w-` class.
 */
@Component({
  selector: 'ui-amount',
  imports: [TooltipDirective],
  template: `
    @if (text() && tooltipPrefix(); as name) {
      <span class="sr-only">{{ name }}:</span>
    }
    <span class="truncate" [tooltip]="hasTooltip() ? fullText() : null">{{ text() }}</span>
  `,
  // Positioned, so that what is hidden inside never widens the page.
  host: { class: 'relative inline-flex min-w-0 tabular-nums' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AmountComponent {
  private readonly fiatPipe = inject(NumberFormatFiatPipe);
  private readonly cryptoPipe = inject(NumberFormatCryptoPipe);

  /** Without a value nothing is written. */
  readonly value = input.required<number | null | undefined>();
  /** Money has 2 decimals, everything else up to 8. */
  readonly assetType = input<`${SharedAssetType}` | null>(SharedAssetType.Fiat);
  /** Money below 1 has three digits that count, as the price of one unit needs them. */
  readonly isPrice = input(false, { transform: booleanAttribute });
  /** Stands after the number; without one, money carries the symbol of the user's currency. */
  readonly ticker = input<string | null>();
  readonly sign = input<SignDisplay>('auto');
  /** That of the tooltip, where it differs. */
  readonly tooltipSign = input<SignDisplay>();
  /** Names the amount where only its place does: in the tooltip, and for screen readers. */
  readonly tooltipPrefix = input('');
  readonly hasTooltip = input(true);

  protected readonly text = computed(() => this.write(false, this.sign()));
  protected readonly fullText = computed(() => {
    const text = this.write(true, this.tooltipSign() ?? this.sign());
    return text && `${this.tooltipPrefix()} ${text}`.trim();
  });

  private write(fullPrecision: boolean, sign: SignDisplay): string {
    const value = this.value();
    if (this.assetType() !== SharedAssetType.Fiat) {
      return this.cryptoPipe.transform(value, fullPrecision, this.ticker(), sign);
    }
    const digits =
      this.isPrice() && !fullPrecision ? { maximumFractionDigits: countPriceDecimals(value) } : {};
    return this.fiatPipe.transform(
      value,
      fullPrecision,
      this.ticker() ?? true,
      sign,
      'standard',
      'after',
      digits,
    );
  }
}
