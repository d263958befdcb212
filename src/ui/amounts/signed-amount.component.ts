import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { isRoundedZero } from '@core/numbers/numbers';
import { DsComponentFgColor } from '@design-system/tokens/tokens';
import { AmountComponent } from './amount.component';

/** A gain or loss in the user's currency: green or red, and always with its sign. */
@Component({
  selector: 'ui-signed-amount',
  imports: [AmountComponent],
  template: `
    <ui-amount
      [class]="color()"
      [value]="value()"
      [sign]="hasNeutralZero() ? 'exceptZero' : 'always'"
      [tooltipSign]="tooltipSign()"
    />
  `,
  host: { class: 'inline-flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SignedAmountComponent {
  readonly value = input.required<number | null | undefined>();
  /** What reads 0.00 is blue and has no sign, instead of counting as a gain. */
  readonly hasNeutralZero = input(false, { transform: booleanAttribute });
  readonly tooltipSign = input<'auto' | 'always' | 'exceptZero'>();

  protected readonly color = computed(() => {
    const value = this.value() ?? 0;
    const isZero = isRoundedZero(value);
    if (this.hasNeutralZero() && isZero) return DsComponentFgColor.Blue;
    return value < 0 && !isZero ? DsComponentFgColor.Red : DsComponentFgColor.GreenDark;
  });
}
