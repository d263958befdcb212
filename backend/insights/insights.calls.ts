import type { ChartDays, DashboardChartAnswer } from '../../src/data/dashboard/dashboard.wire';
import type { Label } from '../../src/data/transactions/transactions.wire';
import type { Calls } from '../http/calls';
import { SECOND } from '../ledger/days';
import type { HistoryPoint } from '../ledger/history';
import type { Portfolio } from '../ledger/portfolio';
import { countActivity, detailActivity } from './activity';
import { insights, performance } from './insights';

export function registerInsightCalls(calls: Calls): void {
  calls.on('GET MAIN /v1/chart/dashboard', ({ user: { portfolio }, query }): DashboardChartAnswer => {
    const points = chartPoints(portfolio, (query.days ?? 'all') as ChartDays);
    const data = points.map(({ time, value }) => ({ time: Math.floor(time / SECOND), value }));
    return { data: { series: [{ data }], isCalculating: portfolio.isFirstImport } };
  });
  calls.on('GET MAIN /v1/chart/performance', ({ user }) => performance(user.portfolio));
  calls.on('GET MAIN /v1/insights', ({ user, origin }) =>
    insights(user.portfolio, user.settings.country, origin),
  );
  calls.on('GET MAIN /v1/activity', ({ user, query }) => countActivity(user.portfolio, query));
  calls.on('GET MAIN /v1/activity/{type}', ({ user, params, query, origin }) =>
    detailActivity(user.portfolio, params.type as Label, query, origin),
  );
}

function chartPoints(portfolio: Portfolio, days: ChartDays): HistoryPoint[] {
  const { history } = portfolio.figures;
  const now = portfolio.now();
  if (days === 'all') {
    return history.daily(now);
  }
  return days === '1' || days === '7' ? history.hourly(now, Number(days)) : history.daily(now, Number(days));
}
