import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import type { SignDisplay } from '@core/numbers/number-format';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { joinClasses } from '@design-system/tokens/host-classes';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { AmountComponent } from '@ui/amounts/amount.component';

/** An amount of money or a count inside of something that can be clicked itself. */
@Component({
  selector: 'reporting-optimization-lockable-number',
  imports: [AmountComponent, ClickStopPropagationDirective, DsIconComponent, TooltipDirective],
  template: `
    @if (iconType(); as icon) {
      <ds-icon [iconType]="icon" [size]="Size.Small" [clickable]="false" />
    }
    <!-- A tap that is to show the tooltip must not open the row around it. -->
    <span clickStopPropagation [class]="classes()" [stopCondition]="!isClickable()">
      @if (valueType() === 'fiat') {
        <ui-amount
          [value]="value()"
          [sign]="signDisplayOption()"
          [tooltipPrefix]="tooltipPrefixText()"
          [hasTooltip]="hasNumberTooltip()"
        />
      } @else {
        <span
          class="truncate tabular-nums"
          [tooltip]="hasNumberTooltip() ? (tooltipPrefixText() + ' ' + count()).trim() : null"
          >{{ count() }}</span
        >
      }
    </span>
  `,
  host: { class: 'inline-flex max-w-full min-w-0 items-center justify-center gap-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingNumberComponent {
  private readonly numberFormat = inject(NumberFormatPipe);

  readonly value = input.required<number>();
  /** Everything but "fiat" is a plain number. */
  readonly valueType = input('fiat');
  /** Plain numbers have no sign of their own. */
  readonly signDisplayOption = input<SignDisplay>('exceptZero');
  readonly iconType = input<DsIconType | null>();
  /** Classes of the figure, each with its condition. */
  readonly valueNgClass = input<Readonly<Record<string, boolean>>>({});
  readonly tooltipPrefixText = input('');
  readonly hasNumberTooltip = input(true);
  readonly textRawClasses = input('text-xs');
  /** Lets clicks on the figure reach what is around it. */
  readonly isClickable = input(false);

  protected readonly Size = DsComponentSize;
  protected readonly count = computed(() => this.numberFormat.transform(this.value(), 0, 2));
  protected readonly classes = computed(() => {
    const conditional = Object.entries(this.valueNgClass()).map(([name, holds]) => holds && name);
    return joinClasses('inline-flex min-w-0', this.textRawClasses(), ...conditional);
  });
}
