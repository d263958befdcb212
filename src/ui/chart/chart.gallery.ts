import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { SharedChartTheme, SharedChartType } from '@core/vocabulary/charts';
import type { ChartSeriesSet } from '@data/dashboard/chart/chart-series';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { ChartRangeSelectorComponent } from './chart-range-selector.component';
import { ChartComponent } from './chart.component';

const DAY = 86_400;
const START = Date.UTC(2024, 2, 14) / 1000;

/** A portfolio of one year that grows unevenly, always in the same way. */
const year = Array.from({ length: 366 }, (_, day) => ({
  time: START + day * DAY,
  value:
    41_000 + day * 52 + 2_600 * Math.sin(day / 19) + 900 * Math.sin(day / 3.1) + 500 * Math.sin(day * 1.7),
}));
const toSeries = (data: typeof year): ChartSeriesSet => ({
  series: [{ id: 1, type: SharedChartType.Area, data }],
});

/** The chart with its range selector, laid out as on the dashboard. */
@Component({
  selector: 'app-gallery-chart',
  imports: [ChartComponent, ChartRangeSelectorComponent, DsButtonComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer overflow-hidden rounded-xl border py-4"
      [style.width.px]="width + 2"
    >
      <ui-chart
        [width]="width"
        [height]="230"
        [theme]="theme"
        [chartSeries]="shown()"
        [showTooltip]="true"
        [range]="range()"
      />
      <div class="relative h-[50px]">
        <ui-chart
          class="pointer-events-none"
          [width]="width"
          [height]="39"
          [theme]="theme"
          [chartSeries]="all"
          [showTimeScale]="true"
          [showRightScale]="false"
          [isSimpleChart]="true"
        />
        <ui-chart-range-selector
          class="absolute inset-x-0 top-0"
          [dateRange]="times"
          [initialRange]="ends()"
          [theme]="theme"
          [isChartCalculating]="isCalculating()"
          (rangeSelection)="select($event)"
        />
      </div>
      <div class="flex justify-center gap-2">
        <ds-button [height]="32" (handleClick)="shown.set(month)">1M</ds-button>
        <ds-button [height]="32" (handleClick)="showAll()">All</ds-button>
        <ds-button [height]="32" (handleClick)="isCalculating.set(!isCalculating())">Lock</ds-button>
      </div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartGalleryComponent {
  protected readonly theme = matchMedia('(prefers-color-scheme: dark)').matches
    ? SharedChartTheme.DARK
    : SharedChartTheme.LIGHT;
  protected readonly width = Math.min(window.innerWidth - 34, 820);
  protected readonly all = toSeries(year);
  protected readonly month = toSeries(year.slice(-30));
  protected readonly times = year.map(({ time }) => time);
  protected readonly shown = signal(this.month);
  protected readonly ends = computed(() => {
    const data = this.shown().series[0]?.data ?? [];
    return [data[0]?.time ?? 0, data.at(-1)?.time ?? 0];
  });
  protected readonly range = signal<number[]>([]);
  protected readonly isCalculating = signal(false);

  protected showAll(): void {
    this.shown.set(toSeries(year));
  }

  protected select(range: [number, number]): void {
    this.shown.set(this.all);
    this.range.set(range);
  }
}
