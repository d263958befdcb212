import { getChartColors } from '@core/charts/chart-colors';
import { OTHER_KEY } from '@core/vocabulary/charts';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { UserTheme } from '@core/vocabulary/user';
import type { ActivityShare } from '../dashboard.wire';
import type { ActivityOverview } from './activity';

export interface ActivityChartPoint {
  label: string;
  /** Number of transactions. */
  value: number;
  /** With two decimals and no sign. */
  percentage: string;
}

/** What the bar chart draws: one bar per transaction type, named by its key in `labels`. */
export interface ActivityChart {
  labels: string[];
  datasets: { data: ActivityChartPoint[]; backgroundColor: string[] }[];
}

export function toActivityChart(
  activity: ActivityOverview,
  theme: UserTheme,
  translate: (key: string) => string,
): ActivityChart {
  const bars = toBars(activity);
  return {
    labels: bars.map(([key]) => key),
    datasets: [
      {
        data: bars.map(([key, { count, allocation }]) => ({
          label: key === OTHER_KEY ? 'Other' : getLabel(key, translate),
          value: count,
          percentage: allocation.toFixed(2),
        })),
        backgroundColor: getChartColors(bars.length, theme),
      },
    ],
  };
}

export const countTransactions = (activity: ActivityOverview): number =>
  toBars(activity).reduce((sum, [, { count }]) => sum + count, 0);

function toBars({ data, otherTypes }: ActivityOverview): [string, ActivityShare][] {
  const shares = Object.entries({ ...data, [OTHER_KEY]: otherTypes });
  return shares.flatMap(([key, share]) => (share ? [[key, share]] : []));
}

/** Types that the label table does not know stand without a name. */
function getLabel(key: string, translate: (key: string) => string): string {
  const label = findTransactionLabel(key);
  return label ? translate(label.translate) : '';
}
