/** Ranges of the portfolio chart, in days. */
export enum TimeScale {
  ONE_DAY = '1',
  ONE_WEEK = '7',
  ONE_MONTH = '30',
  SIX_MONTH = '182',
  ONE_YEAR = '365',
  ALL = 'all',
}

/** Translation keys of the period that price changes are about. There are none since ever: they show the day's. */
export const TimeScaleToLabelMap: Record<TimeScale, string> = {
  [TimeScale.ONE_DAY]: 'dashboard.chart.interval.day',
  [TimeScale.ONE_WEEK]: 'dashboard.chart.interval.week',
  [TimeScale.ONE_MONTH]: 'dashboard.chart.interval.month',
  [TimeScale.SIX_MONTH]: 'dashboard.chart.interval.sixMonth',
  [TimeScale.ONE_YEAR]: 'dashboard.chart.interval.year',
  [TimeScale.ALL]: 'dashboard.chart.interval.day',
};

/**
 * Translation keys of the chart's own choices. Keys that look like numbers come first in any record, which happens
 * to be the order in which the choices are shown.
 */
export const TimeScaleToChartLabelMap: Record<TimeScale, string> = {
  ...TimeScaleToLabelMap,
  [TimeScale.ALL]: 'dashboard.chart.interval.all',
};
