/*
 * Registers the tax calls. It answers the recalculation of the whole portfolio and the list of
 * categories itself, and leaves reports and optimization to their own functions.
 */
import type { RecalculationStatusAnswer, TaxCategoriesAnswer } from '../../src/data/tax/tax.wire';
import type { Calls } from '../http/calls';
import type { Control } from '../http/control';
import { statusOf } from '../ledger/calculations';
import { isoTime } from '../ledger/days';
import { registerOptimizationCalls } from './optimization.calls';
import { registerReportCalls } from './reports.calls';
import { taxCategory, taxCategoryKeys } from './tax-categories';

export function registerTaxCalls(calls: Calls, control: Control): void {
  // The ending is handed over as a function, so an ordered ending is taken only when the
  // calculation asks for it.
  calls.on('POST TAX /v3/recalculation', ({ user }) =>
    user.portfolio.calculations.startOverall(() => control.takeEnding()),
  );
  calls.on('GET TAX /v3/recalculation/status', ({ user }): RecalculationStatusAnswer => {
    const { overall } = user.portfolio.calculations;
    const { finishedAt } = overall;
    return {
      status: statusOf(overall),
      lastSuccessfulCalculationDate: finishedAt === undefined ? null : isoTime(finishedAt),
    };
  });
  calls.on('GET TAX /taxCategories', ({ user, query }): TaxCategoriesAnswer => {
    // The optimizer works with short and long only; other callers see what the portfolio has,
    // credits included.
    const keys =
      query.calculationFlow === 'taxOptimization'
        ? (['short', 'long'] as const)
        : taxCategoryKeys(user.portfolio.figures);
    return { taxCategories: keys.map(key => taxCategory(key, user.settings.language)) };
  });
  registerReportCalls(calls, control);
  registerOptimizationCalls(calls);
}
