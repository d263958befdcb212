import type { CalculationStatus, FileType } from '../../src/data/tax/tax.wire';
import type { Jobs } from './jobs';

/** A tax report as it was calculated: later changes of the ledger don't reach it. */
export interface ReportRecord {
  id: string;
  year: number;
  /** The first, second ... report of its year. */
  number: number;
  /** As the user renamed it. */
  title?: string;
  isFavorite: boolean;
  transactionCount: number;
  calculatedAt: number;
  /** Reports of old do without both gains. */
  gains?: { short: number; income: number };
  /** The kinds of its files, where it lacks any. */
  files?: FileType[];
  /** It is listed with this file, but the file got lost. */
  lostFile?: FileType;
}

export type ReportFigures = Pick<ReportRecord, 'transactionCount' | 'gains'>;

/** How a calculation can end. */
export const ENDINGS = ['COMPLETED', 'COMPLETED_WITH_FALLBACK', 'ERROR', 'VALIDATION_ERROR'] as const;

export type Ending = (typeof ENDINGS)[number];

interface Run {
  isRunning: boolean;
  successes: number;
  /** When the last successful one ended. */
  finishedAt?: number;
  /** How the last one ended. */
  ending?: Ending;
}

export function statusOf({ isRunning, ending }: Run): CalculationStatus {
  return isRunning ? 'PROCESSING' : (ending ?? 'EMPTY');
}

/** The oldest one makes room for the next. */
export const REPORTS_PER_YEAR = 30;

/** The tax calculations: that of the whole account and those of single years, which leave a report each. */
export class Calculations {
  reports: ReportRecord[] = [];
  readonly overall: Run = { isRunning: false, successes: 0 };
  /** Whether the ledger changed since the last calculation. */
  isOutdated = false;
  private readonly years = new Map<number, Run>();
  private lastReport = 0;

  constructor(
    private readonly jobs: Jobs,
    private readonly seconds: number,
    private readonly now: () => number,
  ) {}

  ofYear(year: number): Run {
    const run = this.years.get(year) ?? { isRunning: false, successes: 0 };
    this.years.set(year, run);
    return run;
  }

  startOverall(endingOf: () => Ending): void {
    const wasOutdated = this.isOutdated;
    this.isOutdated = false;
    this.start(this.overall, endingOf, hasSucceeded => {
      this.isOutdated ||= wasOutdated && !hasSucceeded;
    });
  }

  startYear(year: number, figuresOf: () => ReportFigures, endingOf: () => Ending): void {
    this.start(this.ofYear(year), endingOf, hasSucceeded => {
      if (hasSucceeded) this.addReport(year, figuresOf(), this.now());
    });
  }

  addReport(year: number, figures: ReportFigures, calculatedAt: number): ReportRecord {
    this.lastReport++;
    const { successes } = this.ofYear(year);
    const id = `report-${year}-${this.lastReport}`;
    const report = { id, year, number: successes, isFavorite: false, calculatedAt, ...figures };
    const others = this.reports.filter(each => each.year === year);
    const surplus = others.slice(REPORTS_PER_YEAR - 1);
    this.reports = [report, ...this.reports.filter(each => !surplus.includes(each))];
    return report;
  }

  finish(run: Run, finishedAt: number, ending: Ending = 'COMPLETED'): void {
    run.isRunning = false;
    run.successes++;
    run.finishedAt = finishedAt;
    run.ending = ending;
  }

  /** A second start while one runs changes nothing: both would end with the same figures. */
  private start(run: Run, endingOf: () => Ending, ended: (hasSucceeded: boolean) => void): void {
    if (run.isRunning) {
      return;
    }
    run.isRunning = true;
    const ending = endingOf();
    this.jobs.after(this.seconds, () => {
      const hasSucceeded = ending !== 'ERROR' && ending !== 'VALIDATION_ERROR';
      if (hasSucceeded) {
        // People see by the time that there is a new result, also where the clock stands still.
        this.finish(run, Math.max(this.now(), (run.finishedAt ?? 0) + 1), ending);
      } else {
        Object.assign(run, { isRunning: false, ending });
      }
      ended(hasSucceeded);
    });
  }
}
