/*
 * Draws labelled values as a ring on a canvas and, when an icon is given, lays it over the hole.
 * The data input feeds two things: the accessible name of the canvas and a chart configuration,
 * which drawChart turns into a chart. Since the configuration is built inside an effect there, a
 * new array of entries replaces the whole chart instead of updating it.
 */
import type { ElementRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, input, viewChild } from '@angular/core';
import type { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import type { ChartConfiguration } from 'chart.js';
import { CHART_FONT, getChartTextSize } from './chart-font';
import { drawChart } from './draw-chart';

export interface DoughnutEntry {
  label: string;
  value: number;
  color: string;
}

/** A ring with one segment per entry, as wide as its container. */
@Component({
  selector: 'ds-doughnut-chart',
  imports: [DsIconComponent],
  template: `
    <div class="relative">
      <canvas #canvas id="doughnut" role="img" [attr.aria-label]="name()"></canvas>
      @if (icon(); as iconType) {
        <ds-icon
          class="pointer-events-none absolute top-1/2 left-1/2 -translate-x-1/2 -translate-y-1/2"
          [iconType]="iconType"
          [type]="Types.Secondary"
          [size]="iconSize() ?? Size.Large"
          [clickable]="false"
        />
      }
    </div>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsDoughnutChartComponent {
  readonly data = input<DoughnutEntry[] | null>();
  readonly icon = input<DsIconType | null>();
  readonly iconSize = input<DsComponentSize | null>();

  /**
   * Required, so reading it before the view exists throws. drawChart reads it only once the
   * library has loaded, which starts after a render.
   */
  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  protected readonly Types = DsComponentTypes;
  protected readonly Size = DsComponentSize;
  /**
   * Entries labelled A and B give "A, B". Without data the result is undefined and Angular leaves
   * the attribute out.
   */
  protected readonly name = computed(() =>
    this.data()
      ?.map(({ label }) => label)
      .join(', '),
  );

  constructor() {
    // Must run in the constructor, because drawChart injects DestroyRef and registers an effect.
    // The input is read inside the callback so that the effect tracks it; null takes the chart
    // away, while an empty array still makes one, without segments.
    drawChart(this.canvas, () => {
      const data = this.data();
      return data ? configureDoughnut(data) : null;
    });
  }
}

/**
 * Splits the entries into parallel arrays: the same index in labels, data and backgroundColor has
 * to mean the same entry. One entry gets spacing 0 and closes the ring, two or more get 2. The
 * tooltip shows the label alone, without title or value.
 */
function configureDoughnut(entries: DoughnutEntry[]): ChartConfiguration<'doughnut', number[], string> {
  return {
    type: 'doughnut',
    data: {
      labels: entries.map(({ label }) => label),
      datasets: [
        {
          data: entries.map(({ value }) => value),
          backgroundColor: entries.map(({ color }) => color),
          // Gaps instead of borders: a border would need the colour of the card behind the chart.
          borderWidth: 0,
          spacing: entries.length > 1 ? 2 : 0,
        },
      ],
    },
    options: {
      cutout: '68%',
      animation: { duration: 400 },
      plugins: {
        tooltip: {
          xAlign: 'right',
          yAlign: 'top',
          displayColors: false,
          bodyFont: { family: CHART_FONT, size: getChartTextSize(), weight: 'normal' },
          callbacks: { title: () => '', label: ({ label }) => label },
        },
      },
    },
  };
}
