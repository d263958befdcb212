import type { Calculations, ReportRecord } from '../calculations';
import { REPORTS_PER_YEAR } from '../calculations';
import { DAY } from '../days';
import type { Figures } from '../figures';
import { reportFigures, yearOf } from '../tax-years';

const LONG_TITLE =
  'Final report for the tax office, second version with the corrected purchase prices of the old exchange account and without the staking rewards that were counted twice';

/** What is special about some of the reports, by their number. */
const SPECIAL_REPORTS: Partial<Record<number, Partial<ReportRecord>>> = {
  24: { lostFile: 'TRANSACTION_DETAILS' },
  25: { gains: undefined },
  26: { files: [] },
  27: { title: LONG_TITLE },
  28: {
    files: ['REPORT', 'TRANSACTION_DETAILS', 'TAX_FORMS', 'FYRO', 'CSV_EXPORT', 'OLD_REPORT_DESIGN'],
  },
};

/** Calculates last year so often, once a day, that the report that follows fills its list. */
export function writeManyReports(calculations: Calculations, figures: Figures): void {
  const year = yearOf(figures.now) - 1;
  const run = calculations.ofYear(year);
  const ownFigures = reportFigures(figures, year);
  for (let number = 1; number < REPORTS_PER_YEAR; number++) {
    const calculatedAt = figures.now - (REPORTS_PER_YEAR + 1 - number) * DAY;
    calculations.finish(run, calculatedAt);
    const report = calculations.addReport(year, ownFigures, calculatedAt);
    Object.assign(report, { isFavorite: number % 3 === 2 }, SPECIAL_REPORTS[number]);
  }
}
