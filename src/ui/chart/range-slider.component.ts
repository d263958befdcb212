import type { ChangeContext } from '@angular-slider/ngx-slider';
import { NgxSliderModule } from '@angular-slider/ngx-slider';
import {
  ChangeDetectionStrategy,
  Component,
  ViewEncapsulation,
  computed,
  inject,
  input,
  output,
} from '@angular/core';
import { UnixTimeFormatPipe } from '@core/dates/unix-time-format.pipe';
import { TranslateService } from '@ngx-translate/core';

/** The slider of the range selector. A component of its own so that the slider's library is loaded on demand. */
@Component({
  selector: 'ui-range-slider',
  imports: [NgxSliderModule],
  template: `
    <!-- Never false: the slider is made when it is drawn. Taken away between the two, its end would throw. -->
    @if (options(); as options) {
      <ngx-slider
        [value]="range()[0]"
        [highValue]="range()[1]"
        [options]="options"
        (userChangeStart)="isMovingChange.emit(true)"
        (userChange)="report($event)"
        (userChangeEnd)="isMovingChange.emit(false)"
      />
    }
  `,
  styleUrl: './range-slider.component.css',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RangeSliderComponent {
  private readonly translateService = inject(TranslateService);
  private readonly timePipe = inject(UnixTimeFormatPipe);

  readonly steps = input.required<number[]>();
  readonly range = input.required<[number, number]>();
  readonly disabled = input.required<boolean>();

  /** Each step of a change by the user. */
  readonly rangeChange = output<[number, number]>();
  readonly isMovingChange = output<boolean>();

  protected readonly options = computed(() => ({
    stepsArray: this.steps().map(value => ({ value })),
    draggableRange: true,
    disabled: this.disabled(),
    hidePointerLabels: true,
    hideLimitLabels: true,
    // Heard, not seen: the text that a screen reader gives for the place of a handle.
    translate: (time: number) => this.timePipe.transform(time),
    ariaLabel: String(this.translateService.instant('dashboard.chart.range.from')),
    ariaLabelHigh: String(this.translateService.instant('dashboard.chart.range.to')),
  }));

  protected report({ value, highValue }: ChangeContext): void {
    if (highValue !== undefined) this.rangeChange.emit([value, highValue]);
  }
}
