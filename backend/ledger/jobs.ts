import { SECOND } from './days';

/** Work that ends a while after it began: syncs, imports and calculations. */
export class Jobs {
  private waiting: { time: number; finish: () => void }[] = [];

  /** `clock` counts milliseconds of real time, also while the day of the data stands still. */
  constructor(private readonly clock: () => number) {}

  after(seconds: number, finish: () => void): void {
    this.waiting.push({ time: this.clock() + seconds * SECOND, finish });
  }

  /** Finishes what is due. Asked for before each look at the data, so no timer has to run. */
  settle(): void {
    const now = this.clock();
    const due = this.waiting.filter(job => job.time <= now).sort((a, b) => a.time - b.time);
    if (due.length > 0) {
      this.waiting = this.waiting.filter(job => job.time > now);
      for (const job of due) {
        job.finish();
      }
    }
  }
}
