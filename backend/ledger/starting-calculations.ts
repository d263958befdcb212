/*
 * Finishes the calculation of each past tax year that has entries and adds its report, then
 * finishes the overall calculation.
 */
import type { Calculations } from './calculations';
import { DAY } from './days';
import type { Figures } from './figures';
import { reportFigures, taxYearOf } from './tax-years';

/** Calculates all taxes as of yesterday: one report for each past year. */
export function calculateStartingTaxes(
  calculations: Calculations,
  figures: Figures,
  country: string | undefined,
): void {
  const yesterday = figures.now - DAY;
  const thisYear = taxYearOf(figures.now, country);
  const years = new Set(figures.entries.map(entry => taxYearOf(entry.time, country)));
  // The running year gets no report: on 2 April 2024 it is still 2023 for `gb`, so 2022 is the
  // last one reported.
  for (const year of [...years].filter(each => each < thisYear)) {
    calculations.finish(calculations.ofYear(year), yesterday);
    calculations.addReport(year, reportFigures(figures, year, country), yesterday);
  }
  calculations.finish(calculations.overall, yesterday);
}
