import { SharedChartType } from '@core/vocabulary/charts';
import type { ChartPoint, ChartSeries } from '@data/dashboard/chart/chart-series';
import type {
  AreaSeriesPartialOptions,
  ChartOptions,
  DeepPartial,
  IChartApi,
  ISeriesApi,
  Logical,
  UTCTimestamp,
} from 'lightweight-charts';
import { AreaSeries, LineSeries, TrackingModeExitMode, createChart } from 'lightweight-charts';

/** A point of the chart's first series, picked by the pointer. */
export interface PointedValue extends ChartPoint {
  /** Where the pointer is, in px from the left. */
  x: number;
  /** Where the value is drawn, in px from the top; null while it has no place. */
  y: number | null;
}

type Drawn = ISeriesApi<'Area' | 'Line'>;

/** Id of the series whose values the pointer reads. */
const READ_SERIES = 1;

/** One chart of the charting library, which is loaded together with this file. */
export class TimeSeriesDrawing {
  private readonly chart: IChartApi;
  private readonly drawn = new Map<number, { series: Drawn; options: ChartSeries['options'] }>();
  private range: readonly [number, number] | null = null;

  constructor(
    element: HTMLElement,
    options: DeepPartial<ChartOptions>,
    private readonly onPoint: (value: PointedValue | null) => void,
  ) {
    // The library follows a finger that rested first. By default it would hold on to the next one too, which may
    // want to scroll the page.
    const trackingMode = { exitMode: TrackingModeExitMode.OnTouchEnd };
    this.chart = createChart(element, { trackingMode, ...options });
    this.chart.subscribeCrosshairMove(({ point, logical }) =>
      onPoint(point && logical !== undefined ? this.find(point.x, logical) : null),
    );
  }

  /** Shows these series and no others, in the stretch that was chosen. */
  setSeries(series: ChartSeries[], style: AreaSeriesPartialOptions): void {
    for (const id of this.drawn.keys()) if (!series.some(kept => kept.id === id)) this.remove(id);
    for (const { id, type, options, data } of series) {
      this.remove(id);
      const definition = type === SharedChartType.Area ? AreaSeries : LineSeries;
      const added: Drawn = this.chart.addSeries(definition, { ...style, ...options });
      this.drawn.set(id, { series: added, options });
      // A moment that came twice would draw lines right across the curve.
      const points = data.filter(({ time }, index) => time !== data[index + 1]?.time);
      added.setData(points.map(({ time, value }) => ({ time: time as UTCTimestamp, value })));
    }
    this.fit();
  }

  setTheme(options: DeepPartial<ChartOptions>, style: AreaSeriesPartialOptions): void {
    this.chart.applyOptions(options);
    for (const { series, options: own } of this.drawn.values()) series.applyOptions({ ...style, ...own });
  }

  resize(width: number, height: number): void {
    this.chart.resize(width, height);
    this.fit();
  }

  /** Shows only this stretch of time, of later series too. */
  setRange(range: readonly [number, number]): void {
    this.range = range;
    this.fit();
  }

  /** Moves the crosshair to a finger, `x` px from the left, or takes it away. */
  pointAt(x: number | null): void {
    const end = this.chart.paneSize().width - 1;
    const index = x === null ? null : this.chart.timeScale().coordinateToLogical(Math.min(x, end));
    const value = x === null || index === null ? null : this.find(x, index);
    const series = this.drawn.get(READ_SERIES)?.series;
    if (value && series) this.chart.setCrosshairPosition(value.value, value.time as UTCTimestamp, series);
    else this.chart.clearCrosshairPosition();
    this.onPoint(value);
  }

  destroy(): void {
    this.chart.remove();
  }

  private find(x: number, index: Logical): PointedValue | null {
    const series = this.drawn.get(READ_SERIES)?.series;
    const point = series?.dataByIndex(index);
    if (!series || !point || !('value' in point)) return null;
    return { x, y: series.priceToCoordinate(point.value), time: Number(point.time), value: point.value };
  }

  private fit(): void {
    const timeScale = this.chart.timeScale();
    const find = (time: number) => timeScale.timeToIndex(time as UTCTimestamp, true);
    const [from, to] = this.range ?? [0, Number.MAX_SAFE_INTEGER];
    const first = find(from);
    const last = find(to);
    if (first === null || last === null) return;
    // Half a step less on both sides lets the line run from edge to edge.
    const inset = last - first > 1 ? 0.5 : 0;
    timeScale.setVisibleLogicalRange({ from: first + inset, to: last - inset });
  }

  private remove(id: number): void {
    const drawn = this.drawn.get(id);
    if (drawn) this.chart.removeSeries(drawn.series);
    this.drawn.delete(id);
  }
}
