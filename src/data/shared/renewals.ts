import { Injectable, inject } from '@angular/core';
import type { RequestSteps } from '@core/state/requests';
import { injectRequests } from '@core/state/requests';
import type { Observable } from 'rxjs';
import { Subject, merge } from 'rxjs';

/** How a load of figures has ended. */
export interface RenewalOutcome {
  /** Loads them once more, without a word. These figures have no other name: it is the same function each time. */
  askAgain: () => void;
  /** It has failed, and what was loaded before may stay in view. */
  isOld: boolean;
}

export interface RenewalSteps<Event, Answer> extends RequestSteps<Event, Answer> {
  /** Whether an earlier answer to the same question stays in view. When absent: whether there was any answer. */
  isShown?(event: Event): boolean;
}

/** Older figures stay in view when newer ones fail to load: whoever shows them hears of it here. */
@Injectable({ providedIn: 'root' })
export class RenewalOutcomesService {
  readonly outcome$ = new Subject<RenewalOutcome>();
}

/**
 * Gives what serves loads of figures, as `requests.newest` does, and tells their outcomes: to the dashboard, unless another
 * page has a stream of its own.
 */
export function injectRenewals(
  { outcome$ } = inject(RenewalOutcomesService),
): <Event, Answer>(event$: Observable<Event>, steps: RenewalSteps<Event, Answer>) => void {
  const requests = injectRequests();
  return <Event, Answer>(event$: Observable<Event>, steps: RenewalSteps<Event, Answer>) => {
    const again$ = new Subject<Event>();
    let newest: Event;
    let isAgain = false;
    let isUnderWay = false;
    let isLoaded = false;
    const tell = (isOld: boolean) => {
      isUnderWay = false;
      outcome$.next({ askAgain, isOld });
    };
    const askAgain = () => {
      // Their card has gone.
      if (!again$.observed) tell(false);
      // Its end is told too.
      if (isUnderWay) return;
      isAgain = true;
      again$.next(newest);
      isAgain = false;
    };
    requests.newest(merge(event$, again$), {
      ...steps,
      start: event => {
        newest = event;
        isUnderWay = true;
        if (!isAgain) steps.start?.(event);
      },
      success: (answer, event) => {
        isLoaded = true;
        steps.success(answer, event);
        tell(false);
      },
      failure: (error, event) => {
        steps.failure(error, event);
        tell(steps.isShown?.(event) ?? isLoaded);
      },
    });
    requests.onSessionEnd(() => (isLoaded = isUnderWay = false));
  };
}
