import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { isMissing } from '@core/numbers/number-format';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { UserTheme } from '@core/vocabulary/user';
import { DsProgressBarComponent } from '@design-system/display/progress-bar/progress-bar.component';
import { DsIconPieChartComponent } from '@design-system/icons/family/ds-icon-pie-chart.component';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentColor, DsComponentFgColor, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** A share in percent, with an icon or as a bar. */
@Component({
  selector: 'dashboard-allocation',
  imports: [
    DsIconPieChartComponent,
    DsProgressBarComponent,
    NumberFormatPipe,
    TooltipDirective,
    TranslatePipe,
  ],
  template: `
    @if (!isMissing(value())) {
      @if (hasName()) {
        <span class="sr-only">{{ 'holding.breakdown.header.allocation' | translate }}:</span>
      }
      <span
        class="inline-flex items-center gap-1 whitespace-nowrap tabular-nums"
        [tooltip]="value() | numberFormat: 2 : 20 : '%'"
      >
        @if (hasBar()) {
          <ds-progress-bar
            class="mr-2 w-24!"
            [rawCssClasses]="userTheme() === Theme.Dark ? 'h-1.5' : 'h-1.5 opacity-60'"
            [current]="value()!"
            [backgroundColor]="TrackColor.LighterGrey"
          />
        } @else {
          <ds-icon-pie-chart [type]="Color.GrayLight" [size]="Size.Small" [clickable]="false" />
        }
        {{ value() | numberFormat: 2 : 2 : '%' }}
      </span>
    }
  `,
  host: { class: 'relative inline-flex' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AllocationComponent {
  /** Without one nothing is drawn. */
  readonly value = input.required<number | null | undefined>();
  readonly hasBar = input(false, { transform: booleanAttribute });
  readonly userTheme = input<UserTheme>();
  /** Tells screen readers that it is a share: not needed beside a label that says so. */
  readonly hasName = input(true);

  protected readonly isMissing = isMissing;
  protected readonly Theme = UserTheme;
  protected readonly TrackColor = DsComponentColor;
  protected readonly Color = DsComponentFgColor;
  protected readonly Size = DsComponentSize;
}
