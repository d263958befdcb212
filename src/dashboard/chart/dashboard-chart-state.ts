import { isRoundedZero, roundTo } from '@core/numbers/numbers';
import { SharedChartTheme } from '@core/vocabulary/charts';
import type { OverallBalance } from '@data/balances/holdings/overall-balance';
import type { ChartPoint, ChartSeriesSet } from '@data/dashboard/chart/chart-series';
import { TimeScale } from '@data/dashboard/chart/time-scale';

/** How the value of the portfolio changed between two moments. */
export interface ChangeFigures {
  change: number;
  /** In percent of the first value; infinite after a start from nothing. */
  percentage: number;
  /** Null for a change that would read 0.00. */
  isProfit: boolean | null;
}

export interface DashboardChartState extends ChangeFigures {
  timeSelection: TimeScale;
  isLoading: boolean;
  /** Null while there is nothing to draw. */
  series: ChartSeriesSet | null;
  /** What `series` shows. Null when the server has not answered. */
  shownSelection: TimeScale | null;
  /** Null before the first answer. */
  allDataSeries: ChartSeriesSet | null;
  /** What the user last chose with the range selector: first and last moment in Unix seconds. */
  rangeSelection: readonly number[];
  /** That stretch is shown, and it is not the whole time. */
  isManualSelected: boolean;
  isDashboardFullMode: boolean;
  chartTheme: SharedChartTheme;
  /** The server works on the history and there is nothing to draw yet. */
  isChartCalculating: boolean;
  isCalculating: boolean;
  overallBalance: OverallBalance | null;
  isBalanceLoading: boolean;
}

export const START: DashboardChartState = {
  timeSelection: TimeScale.ONE_WEEK,
  isLoading: true,
  series: null,
  shownSelection: null,
  allDataSeries: null,
  change: 0,
  percentage: 0,
  isProfit: null,
  rangeSelection: [],
  isManualSelected: false,
  isDashboardFullMode: true,
  chartTheme: SharedChartTheme.LIGHT,
  isChartCalculating: false,
  isCalculating: false,
  overallBalance: null,
  isBalanceLoading: true,
};

export function calculateMeta(current: number, start: number): ChangeFigures {
  // A subtraction leaves noise behind the last digit, which the full precision of the tooltip would show.
  const change = roundTo(current - start, 8);
  const percentage = change === 0 ? 0 : (change / Math.abs(start)) * 100;
  return {
    change,
    // A tiny loss would read -0 %.
    percentage: isRoundedZero(percentage) ? 0 : percentage,
    isProfit: isRoundedZero(change) ? null : change > 0,
  };
}

/** The state once the series of a selection have come. */
export function showSeries(series: ChartSeriesSet, shownSelection: TimeScale): Partial<DashboardChartState> {
  const points = getPoints(series);
  const [first, last] = [points[0], points.at(-1)];
  if (!first || !last) return { series: null, shownSelection, isLoading: false };
  return {
    ...calculateMeta(last.value, first.value),
    series,
    shownSelection,
    isManualSelected: false,
    isLoading: false,
  };
}

/** The state once the user has chosen a stretch of the series, which are those of all time by then. */
export function selectRange(
  { series }: DashboardChartState,
  [from, to]: readonly [number, number],
): Partial<DashboardChartState> {
  const points = getPoints(series);
  const find = (moment: number) => points.find(({ time }) => time === moment);
  const [start, end] = [find(from), find(to)];
  return {
    ...(start && end && calculateMeta(end.value, start.value)),
    rangeSelection: [from, to],
    isManualSelected: from !== points[0]?.time || to !== points.at(-1)?.time,
  };
}

/** The state once newer series have come by themselves: the chosen stretch stays, as long as they have its ends. */
export function renewSeries(
  state: DashboardChartState,
  series: ChartSeriesSet,
  shownSelection: TimeScale,
): Partial<DashboardChartState> {
  const newer = showSeries(series, shownSelection);
  const [from = 0, to = 0] = state.rangeSelection;
  const hasEnds = [from, to].every(moment => getPoints(series).some(({ time }) => time === moment));
  return state.isManualSelected && hasEnds
    ? { ...newer, ...selectRange({ ...state, ...newer }, [from, to]) }
    : newer;
}

/**
 * First and last moment on display, which are also the places of the range selector's handles. They come from here
 * for both: a handle that goes by the series alone jumps to their end while the user drags the other one.
 */
export function getShownRange({
  series,
  rangeSelection,
  isManualSelected,
}: Pick<DashboardChartState, 'series' | 'rangeSelection' | 'isManualSelected'>): readonly number[] {
  if (isManualSelected) return rangeSelection;
  const points = getPoints(series);
  return [points[0], points.at(-1)].flatMap(point => (point ? [point.time] : []));
}

/** The server did not answer, which says nothing about whether there is something to draw. */
export const hasFailed = ({ timeSelection, shownSelection, isLoading }: DashboardChartState): boolean =>
  !isLoading && shownSelection !== timeSelection;

/** Since ever says little: what came in counts as much as what was gained. */
export const hasFigures = ({ timeSelection, isManualSelected }: DashboardChartState): boolean =>
  timeSelection !== TimeScale.ALL || isManualSelected;

/** Those of the first series; the others only keep it company. */
export const getPoints = (series: ChartSeriesSet | null): readonly ChartPoint[] =>
  series?.series[0]?.data ?? [];
