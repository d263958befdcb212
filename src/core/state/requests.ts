import { inject } from '@angular/core';
import type { CacheHandle } from '@core/cache/cache.service';
import { isEqual } from '@core/records/is-equal';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import type { Observable } from 'rxjs';
import {
  EMPTY,
  catchError,
  concat,
  defer,
  filter,
  map,
  merge,
  mergeMap,
  of,
  share,
  switchMap,
  takeUntil,
  tap,
} from 'rxjs';
import { injectEffects } from './effects';
import { SentChanges } from './sent-changes';

/**
 * What happens around one request. Set loading flags in `start` and put them back in `success` and `failure`;
 * exactly one of the two follows unless a newer event took over.
 */
export interface RequestSteps<Event, Answer> {
  start?(event: Event): void;
  request(event: Event): Observable<Answer>;
  success(answer: Answer, event: Event): void;
  failure(error: unknown, event: Event): void;
}

export interface ChangeSteps<Event, Answer> extends RequestSteps<Event, Answer> {
  /** Tells when the first of several requests starts, and after the outcome of the last one that was under way. */
  busy?(isBusy: boolean): void;
}

/** Ways of serving an event stream with requests. None of them ends at a failure. */
export interface Requests {
  /** The newest event counts: it abandons the request before it. For reads. */
  newest<Event, Answer>(event$: Observable<Event>, steps: RequestSteps<Event, Answer>): void;
  /** The same per key, so that reads of two things run side by side. */
  newestPerKey<Event, Answer>(
    event$: Observable<Event>,
    key: (event: Event) => unknown,
    steps: RequestSteps<Event, Answer>,
  ): void;
  /** Each event sends its request, each answer counts, in the order of arrival. */
  every<Event, Answer>(event$: Observable<Event>, steps: RequestSteps<Event, Answer>): void;
  /**
   * For changes on the server. A request once sent is never abandoned, and its outcome follows also when the page that
   * provides this service is gone: put into the steps what must happen in the app (caches, messages, reloads), and
   * what only matters to an open page (closing, navigating) into an effect on an outcome event. Each change has its
   * outcome. A double tap, which asks for the same of the same thing (the key), sends one request. Another try for the
   * same thing closes the messages of the last failure. In which order the server gets changes to one thing is up to the
   * data services (`ChangeOrderService`).
   */
  write<Event, Answer>(
    event$: Observable<Event>,
    key: (event: Event) => unknown,
    steps: ChangeSteps<Event, Answer>,
  ): void;
  /**
   * A load behind a cache: load events only count while the cache is invalid, invalidations always. A success
   * makes the cache valid, before `success` runs. The data is renewed from the first load event to the end of the
   * session: on the sign-in page nothing loads.
   */
  cached<Event, Answer>(
    cache: CacheHandle,
    loadEvent$: Observable<Event>,
    steps: RequestSteps<Event | null, Answer>,
  ): void;
  /** Runs at the end of a session: go back to the start state here. No answer still under way comes after it. */
  onSessionEnd(reset: () => void): void;
}

/**
 * The requests of the state service that is being created. At the end of a session all answers under way are
 * dropped (changes still reach the server), except in services whose data belongs to nobody.
 */
export function injectRequests({ userBound = true } = {}): Requests {
  const effects = injectEffects();
  const sessionEnd = inject(SessionEndService);
  const snackbars = inject(SnackbarService);
  const drop$: Observable<unknown> = userBound ? sessionEnd.sessionEnd$ : EMPTY;
  const getSession = () => (userBound ? sessionEnd.count : 0);

  // The steps run in the subscriber, outside of the streams: what they throw is reported and breaks nothing.
  const run = (steps$: Observable<() => void>) => effects.register(steps$, step => step());

  const serve = <Event, Answer>(steps: RequestSteps<Event, Answer>, event: Event): Observable<() => void> =>
    concat(
      of(() => steps.start?.(event)),
      defer(() => steps.request(event)).pipe(
        map(answer => () => steps.success(answer, event)),
        catchError((error: unknown) => of(() => steps.failure(error, event))),
      ),
    );

  const newest: Requests['newest'] = (event$, steps) =>
    run(event$.pipe(switchMap(event => serve(steps, event).pipe(takeUntil(drop$)))));

  return {
    newest,
    newestPerKey(event$, key, steps) {
      const shared$ = event$.pipe(share());
      run(
        shared$.pipe(
          mergeMap(event => {
            const newer$ = shared$.pipe(filter(other => key(other) === key(event)));
            return serve(steps, event).pipe(takeUntil(merge(newer$, drop$)));
          }),
        ),
      );
    },
    every: (event$, steps) => run(event$.pipe(mergeMap(event => serve(steps, event).pipe(takeUntil(drop$))))),
    write(event$, key, steps) {
      const underWay = new Set<object>();
      const sentChanges = new SentChanges(key, steps.request.bind(steps));
      /** The messages of failures, by what was to be changed. */
      let told: { thing: unknown; messages: string[] }[] = [];
      const closeTold = (thing: unknown) => {
        const outdated = told.filter(other => isEqual(other.thing, thing));
        told = told.filter(other => !outdated.includes(other));
        outdated.forEach(({ messages }) => messages.forEach(id => snackbars.closeSnackbar$.next(id)));
      };
      let session = getSession();
      const serveChange = (event: Parameters<typeof steps.success>[1]): Observable<() => void> => {
        if (session !== getSession()) {
          session = getSession();
          sentChanges.clear();
          told = [];
          underWay.clear();
        }
        const change = { session };
        underWay.add(change);
        const end = (tell: () => void) => () => {
          // Nobody hears of the changes of a session that has ended.
          if (change.session !== getSession()) return;
          underWay.delete(change);
          try {
            tell();
          } finally {
            if (!underWay.size) steps.busy?.(false);
          }
        };
        return concat(
          of(() => {
            closeTold(key(event));
            if (underWay.size === 1) steps.busy?.(true);
            steps.start?.(event);
          }),
          defer(() => sentChanges.send(event)).pipe(
            map(answer => end(() => steps.success(answer, event))),
            catchError((error: unknown) =>
              of(
                end(() => {
                  const messages = snackbars.collect(() => steps.failure(error, event));
                  told.push({ thing: key(event), messages });
                }),
              ),
            ),
          ),
        );
      };
      effects.registerToEnd(event$, serveChange, step => step());
    },
    cached(cache, loadEvent$, steps) {
      this.onSessionEnd(() => cache.release());
      const due$ = merge(
        loadEvent$.pipe(
          tap(() => cache.use()),
          filter(() => !cache.isValid()),
        ),
        cache.onInvalidate().pipe(map(() => null)),
      );
      newest(due$, {
        ...steps,
        success: (answer, event) => {
          cache.validate();
          steps.success(answer, event);
        },
      });
    },
    onSessionEnd: reset => effects.register(sessionEnd.sessionEnd$, reset),
  };
}
