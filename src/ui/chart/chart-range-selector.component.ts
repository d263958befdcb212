import { ChangeDetectionStrategy, Component, computed, effect, input, output, signal } from '@angular/core';
import { SharedChartTheme } from '@core/vocabulary/charts';
import { RangeSliderComponent } from './range-slider.component';

/** Picks the stretch of time that a chart shows; lies over a small chart of the whole time. */
@Component({
  selector: 'ui-chart-range-selector',
  imports: [RangeSliderComponent],
  template: `
    @if (steps(); as steps) {
      <div [class.dark]="theme() === Theme.DARK" [class.light]="theme() === Theme.LIGHT">
        @defer (on immediate) {
          <ui-range-slider
            [steps]="steps"
            [range]="range()"
            [disabled]="isChartCalculating()"
            (rangeChange)="select($event)"
            (isMovingChange)="isMoving = $event"
          />
        }
      </div>
    }
  `,
  host: { class: 'block', 'data-owns-touch': '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartRangeSelectorComponent {
  /** The moments to choose from, in Unix seconds and ascending order. */
  readonly dateRange = input<number[] | null>();
  readonly initialRange = input<readonly number[] | null>();
  readonly theme = input(SharedChartTheme.LIGHT);
  readonly isChartCalculating = input(false);

  readonly rangeSelection = output<[number, number]>();

  protected readonly Theme = SharedChartTheme;
  protected readonly range = signal<[number, number]>([0, 0]);
  /** Null with fewer than two moments: there is nothing to choose, and the slider fails without any. */
  protected readonly steps = computed(() => {
    const steps = this.dateRange();
    return steps && steps.length > 1 ? steps : null;
  });
  protected isMoving = false;

  constructor() {
    effect(() => {
      // A slider that is locked or taken away under the finger does not tell that the choice is over.
      if (this.isChartCalculating() || !this.steps()) this.isMoving = false;
    });
    effect(() => {
      const [from, to] = this.initialRange() ?? [];
      // A choice can make the chart show other series, and those have other ends. That must not pull the handles
      // from under the finger that is still choosing.
      if (from !== undefined && to !== undefined && !this.isMoving) this.range.set([from, to]);
    });
  }

  protected select(range: [number, number]): void {
    this.range.set(range);
    this.rangeSelection.emit(range);
  }
}
