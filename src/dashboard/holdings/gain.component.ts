/*
 * Formats an amount of money and hands it to the change badge along with its direction. Text and
 * direction are both computed from the same value, so they can't drift apart. The badge has no
 * background, and its arrow shows only if the caller asks for it and there is a direction to show.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, inject, input } from '@angular/core';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { isGain } from './trend';

/** What a holding has gained in money: the colour and, where asked for, an arrow tell which way it went. */
@Component({
  selector: 'dashboard-gain',
  imports: [ChangeBadgeComponent],
  template: `
    <ui-change-badge
      hideBackground
      [size]="size()"
      [label]="text()"
      [isProfit]="isProfit()"
      [hideIndicator]="!hasArrow() || isProfit() === null"
      [tooltipText]="tooltipText()"
    />
  `,
  host: { class: 'inline-flex' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GainComponent {
  private readonly fiatPipe = inject(NumberFormatFiatPipe);

  /** Without one nothing is drawn. */
  readonly value = input.required<number | undefined>();
  /**
   * The bare attribute is enough: hasArrow without a value counts as true.
   */
  readonly hasArrow = input(false, { transform: booleanAttribute });
  readonly size = input(DsComponentSize.Medium);
  readonly tooltipText = input<string>();

  protected readonly text = computed(() => this.fiatPipe.transform(this.value(), false, true, 'exceptZero'));
  /**
   * A missing value is judged as 0. When the answer is null, the arrow stays hidden even with
   * hasArrow set.
   */
  protected readonly isProfit = computed(() => isGain(this.value() ?? 0));
}
