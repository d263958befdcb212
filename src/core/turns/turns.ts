import { ErrorHandler, Injectable, Injector, afterNextRender, inject } from '@angular/core';

/** In ms: as much as a quick device builds at once. An old phone needs longer for the smallest part. */
const MOST_WORK = 2;

/** Where the browser has a scheduler: timers that follow each other wait for 4 ms each. */
const { scheduler } = globalThis as { scheduler?: { postTask(task: () => void): Promise<void> } };
const runNext = (task: () => void): void => void (scheduler ? scheduler.postTask(task) : setTimeout(task));

/** Ends the current task, so that the browser can draw and answer before what follows. */
export const nextTask = <Value = void>(value?: Value): Promise<Value> =>
  new Promise(resolve => runNext(() => resolve(value as Value)));

/** Builds the waiting parts of the page from its top to its end, a few ms at a time. */
@Injectable()
export class Turns {
  private readonly injector = inject(Injector);
  private readonly errorHandler = inject(ErrorHandler);
  private readonly waiting = new Map<Node, () => void>();
  private isBuilding = false;

  /** Returns what gives the turn up. */
  wait(place: Node, build: () => void): () => void {
    this.waiting.set(place, build);
    if (!this.isBuilding) {
      this.isBuilding = true;
      // What stands around the parts comes first.
      afterNextRender(() => runNext(() => this.build()), { injector: this.injector });
    }
    return () => void this.waiting.delete(place);
  }

  /** Builds all that wait at once: paper can't follow. */
  finish(): void {
    while (this.waiting.size) this.buildFirst();
  }

  private build(): void {
    const end = performance.now() + MOST_WORK;
    while (this.waiting.size && performance.now() < end) this.buildFirst();
    this.isBuilding = this.waiting.size > 0;
    if (this.isBuilding) runNext(() => this.build());
  }

  private buildFirst(): void {
    const place = [...this.waiting.keys()].reduce((first, other) => (isBefore(other, first) ? other : first));
    const build = this.waiting.get(place);
    this.waiting.delete(place);
    try {
      build?.();
    } catch (error) {
      // All others still have their turn.
      this.errorHandler.handleError(error);
    }
  }
}

const isBefore = (a: Node, b: Node): boolean =>
  !!(a.compareDocumentPosition(b) & Node.DOCUMENT_POSITION_FOLLOWING);
