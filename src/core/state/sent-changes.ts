import { isEqual } from '@core/records/is-equal';
import type { Observable } from 'rxjs';
import { defer, shareReplay, take, tap } from 'rxjs';

/** Whoever taps again later wants another try: the first may have got lost on the way. */
const DOUBLE_TAP_MS = 5000;

interface SentChange<Event, Answer> {
  event: Event;
  time: number;
  answer$: Observable<Answer>;
}

/**
 * Sends changes to the server, but nothing for the second tap of a double tap: a slow phone takes it in before the page
 * can show the first. A change that equals the last one to the same thing shares its request, while that has no answer
 * and nothing else was changed since: on, off and on again are three wishes.
 */
export class SentChanges<Event, Answer> {
  /** The last change of all, whoever sent it: on and off can be changes of two kinds. */
  private static newest: object | null = null;

  /** The last change to each thing, while it has no answer. */
  private unanswered: readonly SentChange<Event, Answer>[] = [];

  constructor(
    private readonly key: (event: Event) => unknown,
    private readonly request: (event: Event) => Observable<Answer>,
  ) {}

  send(event: Event): Observable<Answer> {
    const time = Date.now();
    const isOfSameThing = (other: SentChange<Event, Answer>) =>
      isEqual(this.key(other.event), this.key(event));
    const last = this.unanswered.find(isOfSameThing);
    const isDoubleTap =
      last && last === SentChanges.newest && time - last.time < DOUBLE_TAP_MS && isEqual(last.event, event);
    if (isDoubleTap) return last.answer$;

    const forget = () => (this.unanswered = this.unanswered.filter(other => other !== sent));
    const answer$ = defer(() => this.request(event)).pipe(
      take(1),
      tap({ next: forget, error: forget }),
      shareReplay(1),
    );
    const sent = { event, time, answer$ };
    this.unanswered = [...this.unanswered.filter(other => !isOfSameThing(other)), sent];
    SentChanges.newest = sent;
    return answer$;
  }

  /** What is on its way belongs to the former user. */
  clear(): void {
    this.unanswered = [];
  }
}
