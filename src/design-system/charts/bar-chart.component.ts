import type { ElementRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, computed, input, output, viewChild } from '@angular/core';
import type { ChartConfiguration, ChartData, ChartEvent, Plugin } from 'chart.js';
import type { Context } from 'chartjs-plugin-datalabels';
import { CHART_FONT, getChartTextSize } from './chart-font';
import { drawChart } from './draw-chart';

export interface BarChartPoint {
  /** Name shown above the bar. */
  label: string;
  /** Height of the bar. A number indeed: a text would become a further label of the axis. */
  value: number;
  /** Shown above the name, without its sign. */
  percentage: number | string;
}

/** One bar per key in `labels`; the datasets also carry the looks of the bars. */
export type BarChartData = ChartData<'bar', BarChartPoint[], string>;

/** Bars without axes, each with its share and name above it. Fills its container. */
@Component({
  selector: 'ds-bar-chart',
  // What stands inside a canvas is not painted, but it is how the keyboard and screen readers reach the bars.
  template: `
    <div class="relative h-full w-full">
      <canvas #canvas id="bar">
        @for (bar of bars(); track $index) {
          <button type="button" (click)="report($index)" (focus)="highlight($index)" (blur)="highlight(null)">
            {{ bar }}
          </button>
        }
      </canvas>
    </div>
  `,
  host: { class: 'block h-full w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DsBarChartComponent {
  readonly chartData = input<BarChartData | null>();
  /** Colour of the texts. */
  readonly labelHexCode = input<string | null>();
  /** Keys of bars that have no details to announce. */
  readonly hideTooltipOn = input<string[]>([]);

  /** Carries the key of the bar. */
  readonly chartClick = output<string>();

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  protected readonly bars = computed(
    () => this.chartData()?.datasets[0]?.data.map(({ label, percentage }) => `${label} ${percentage}%`) ?? [],
  );

  private readonly chart = drawChart(this.canvas, ({ ChartDataLabels }) => {
    const data = this.chartData();
    const color = this.labelHexCode();
    return data && color ? this.configure(data, color, ChartDataLabels) : null;
  });

  /** Gives the focus to the bar of a key. */
  focusBar(key: string): void {
    const index = this.chartData()?.labels?.indexOf(key) ?? -1;
    this.canvas().nativeElement.querySelectorAll('button')[index]?.focus({ preventScroll: true });
  }

  protected report(index: number): void {
    const key = this.chartData()?.labels?.[index];
    if (key) this.chartClick.emit(key);
  }

  /** Shows a bar as if the mouse were over it. */
  protected highlight(index: number | null): void {
    const bars = index === null ? [] : [{ datasetIndex: 0, index }];
    const chart = this.chart();
    chart?.setActiveElements(bars);
    chart?.tooltip?.setActiveElements(bars, { x: 0, y: 0 });
    chart?.update();
  }

  private configure(
    data: BarChartData,
    color: string,
    dataLabels: Plugin,
  ): ChartConfiguration<'bar', BarChartPoint[], string> {
    // A text can lie over a bar; the click on both counts once.
    let clickOnText: Event | null = null;
    return {
      type: 'bar',
      data,
      plugins: [dataLabels],
      options: {
        responsive: true,
        maintainAspectRatio: false,
        animation: { duration: 400 },
        scales: {
          x: { display: false, grid: { display: false } },
          y: { display: false, grid: { display: false } },
        },
        parsing: { xAxisKey: 'value', yAxisKey: 'value' },
        // Room for the labels of the highest bar.
        layout: { padding: { top: 100 } },
        onHover: ({ native }, bars) => {
          (native?.target as HTMLElement).style.cursor = bars.length ? 'pointer' : 'default';
        },
        onClick: ({ native }, _, chart) => {
          if (!native || native === clickOnText) return;
          const [bar] = chart.getElementsAtEventForMode(native, 'nearest', { intersect: true }, true);
          if (bar) this.report(bar.index);
        },
        plugins: {
          datalabels: {
            anchor: 'end',
            align: 'top',
            offset: 5,
            textAlign: 'center',
            color,
            font: { family: CHART_FONT, size: getChartTextSize(), weight: 'normal', lineHeight: 1.5 },
            formatter: ({ percentage, label }: BarChartPoint) => `${percentage}%\n${breakLabel(label)}`,
            listeners: {
              click: ({ dataIndex }: Context, { native }: ChartEvent) => {
                clickOnText = native;
                this.report(dataIndex);
              },
            },
          },
          tooltip: {
            displayColors: false,
            bodyFont: { family: CHART_FONT, size: getChartTextSize() },
            filter: ({ dataIndex }) => !this.hideTooltipOn().includes(data.labels?.[dataIndex] ?? ''),
            callbacks: { title: () => '', label: () => 'Details' },
          },
        },
      },
    };
  }
}

/** Bars are narrow: a name takes a line for its first word, one for the rest, and a new one after each hyphen. */
const breakLabel = (label: string): string => label.replace(/\s/, '\n').replaceAll('-', '-\n');
