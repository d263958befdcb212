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
  shortGain: number;
  income: number;
}

export type ReportFigures = Pick<ReportRecord, 'transactionCount' | 'shortGain' | 'income'>;

interface Run {
  isRunning: boolean;
  successes: number;
  finishedAt?: number;
}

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

  startOverall(): void {
    this.isOutdated = false;
    this.start(this.overall, () => undefined);
  }

  startYear(year: number, figuresOf: () => ReportFigures): void {
    this.start(this.ofYear(year), () => this.addReport(year, figuresOf(), this.now()));
  }

  addReport(year: number, figures: ReportFigures, calculatedAt: number): void {
    this.lastReport++;
    const { successes } = this.ofYear(year);
    const id = `report-${year}-${this.lastReport}`;
    this.reports.unshift({ id, year, number: successes, isFavorite: false, calculatedAt, ...figures });
  }

  finish(run: Run, finishedAt: number): void {
    run.isRunning = false;
    run.successes++;
    run.finishedAt = finishedAt;
  }

  /** A second start while one runs changes nothing: both would end with the same figures. */
  private start(run: Run, finished: () => void): void {
    if (run.isRunning) {
      return;
    }
    run.isRunning = true;
    this.jobs.after(this.seconds, () => {
      this.finish(run, this.now());
      finished();
    });
  }
}
