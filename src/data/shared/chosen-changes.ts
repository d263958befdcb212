import { inject } from '@angular/core';
import { SessionEndService } from '@core/session/session-end.service';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import { BehaviorSubject, combineLatest, distinctUntilChanged, map } from 'rxjs';

/**
 * What people have chosen and the server has not answered yet: nobody waits to see it. Held by the service that is being
 * created.
 */
export class ChosenChanges<Data> {
  /** By request, in the order in which they were chosen. */
  private readonly changes$ = new BehaviorSubject<ReadonlyMap<unknown, (data: Data) => Data>>(new Map());

  constructor() {
    // No outcome is told after it.
    injectEffects().register(inject(SessionEndService).sessionEnd$, () => this.changes$.next(new Map()));
  }

  /** What is held, as it reads with all that was chosen since. */
  over(data$: Observable<Data>): Observable<Data> {
    return combineLatest([data$, this.changes$]).pipe(
      map(([data, changes]) => [...changes.values()].reduce((changed, change) => change(changed), data)),
      distinctUntilChanged(),
    );
  }

  start(request: unknown, change: (data: Data) => Data): void {
    this.changes$.next(new Map(this.changes$.value).set(request, change));
  }

  /** Its outcome is there. What the server has taken belongs into what is held, before. */
  end(request: unknown): void {
    this.changes$.next(new Map([...this.changes$.value].filter(([other]) => other !== request)));
  }
}
