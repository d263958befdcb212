import type { SharedChartType } from '@core/vocabulary/charts';
import type { AreaSeriesPartialOptions, LineSeriesPartialOptions } from 'lightweight-charts';

export interface ChartPoint {
  /** Unix seconds; points come in ascending order. */
  time: number;
  value: number;
}

/** One line or area of a chart over time. */
export interface ChartSeries {
  /** Tells a new version of a drawn series from another one. The chart's value box reads number 1. */
  id: number;
  type: SharedChartType;
  /** Laid over the style of the chart's theme. */
  options?: AreaSeriesPartialOptions | LineSeriesPartialOptions;
  data: ChartPoint[];
}

/** What a chart draws. */
export interface ChartSeriesSet {
  series: ChartSeries[];
}
