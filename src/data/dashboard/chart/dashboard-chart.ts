import type { PerformanceKey } from '../dashboard.wire';
import type { ChartPoint } from './chart-series';

/** The value of the portfolio over time. */
export interface DashboardChart {
  series: { data: ChartPoint[] }[];
  /** The server still works on the history: what is there may be a part of it. */
  isCalculating: boolean;
}

/** In the user's currency; null where the server knows no figure. */
export type DashboardPerformance = Record<PerformanceKey, number | null>;
