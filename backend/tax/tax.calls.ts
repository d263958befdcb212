import type { RecalculationStatusAnswer, TaxCategoriesAnswer } from '../../src/data/tax/tax.wire';
import type { Calls } from '../http/calls';
import { isoTime } from '../ledger/days';
import { registerOptimizationCalls } from './optimization.calls';
import { registerReportCalls } from './reports.calls';
import { taxCategory } from './tax-categories';

export function registerTaxCalls(calls: Calls): void {
  calls.on('POST TAX /v3/recalculation', ({ user }) => user.portfolio.calculations.startOverall());
  calls.on('GET TAX /v3/recalculation/status', ({ user }): RecalculationStatusAnswer => {
    const { isRunning, successes, finishedAt } = user.portfolio.calculations.overall;
    return {
      status: isRunning ? 'PROCESSING' : successes > 0 ? 'COMPLETED' : 'EMPTY',
      lastSuccessfulCalculationDate: finishedAt === undefined ? null : isoTime(finishedAt),
    };
  });
  calls.on('GET TAX /taxCategories', ({ user, query }): TaxCategoriesAnswer => {
    const keys =
      query.calculationFlow === 'taxOptimization'
        ? (['short', 'long'] as const)
        : (['short', 'long', 'income'] as const);
    return { taxCategories: keys.map(key => taxCategory(key, user.settings.language)) };
  });
  registerReportCalls(calls);
  registerOptimizationCalls(calls);
}
