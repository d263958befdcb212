import { EnvironmentInjector, ErrorHandler, InjectionToken, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CacheService } from '@core/cache/cache.service';
import { SessionEndService } from '@core/session/session-end.service';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { Subject } from 'rxjs';
import type { Requests } from './requests';
import { injectRequests } from './requests';

interface Event {
  id: string;
  /** What is sent about the same thing differs. */
  text: string;
}

/** Requests whose answers the test gives, and a log of what the steps did. */
function setUp(
  serve: (requests: Requests, event$: Subject<Event>, steps: ReturnType<typeof recorder>) => void,
  create = () => TestBed.runInInjectionContext(() => injectRequests()),
) {
  const recorded = recorder();
  const event$ = new Subject<Event>();
  const requests = create();
  serve(requests, event$, recorded);
  let count = 0;
  return { ...recorded, event$, send: (id: string, text = `${++count}`) => event$.next({ id, text }) };
}

function recorder() {
  const log: string[] = [];
  const answers: Subject<string>[] = [];
  return {
    log,
    answers,
    answer(index: number, text: string) {
      answers[index]!.next(text);
      answers[index]!.complete();
    },
    steps: {
      start: (event: Event | null) => void log.push(`start ${event?.id}`),
      request: () => {
        const answer$ = new Subject<string>();
        answers.push(answer$);
        return answer$;
      },
      success: (answer: string, event: Event | null) => void log.push(`${event?.id}: ${answer}`),
      failure: (error: unknown, event: Event | null) =>
        void log.push(`${event?.id} failed: ${String(error)}`),
    },
  };
}

const key = (event: Event) => event.id;
const ways = {
  newest: (requests, event$, { steps }) => requests.newest(event$, steps),
  newestPerKey: (requests, event$, { steps }) => requests.newestPerKey(event$, key, steps),
  every: (requests, event$, { steps }) => requests.every(event$, steps),
  write: (requests, event$, { steps }) => requests.write(event$, key, steps),
} satisfies Record<string, Parameters<typeof setUp>[0]>;

describe('requests', () => {
  // Sent: a, a, b; answered in that order.
  it.each([
    ['newest', [false, false, true], ['b: 3']],
    ['newestPerKey', [false, true, true], ['a: 2', 'b: 3']],
    ['every', [true, true, true], ['a: 1', 'a: 2', 'b: 3']],
    ['write', [true, true, true], ['a: 1', 'a: 2', 'b: 3']],
  ] as const)('%s: who is still asked, and whose answer counts', (way, asked, outcomes) => {
    const { log, answers, answer, send } = setUp(ways[way]);
    ['a', 'a', 'b'].forEach(id => send(id));
    expect(answers.map(answer$ => answer$.observed)).toEqual(asked);
    log.length = 0;
    answers.forEach((_, index) => answer(index, `${index + 1}`));
    expect(log).toEqual(outcomes);
  });

  it.each(Object.keys(ways) as (keyof typeof ways)[])(
    '%s: goes on after a failure and a throwing step',
    way => {
      const handleError = vi.fn();
      TestBed.configureTestingModule({ providers: [{ provide: ErrorHandler, useValue: { handleError } }] });
      const { log, answers, answer, send } = setUp((requests, event$, recorded) => {
        const { success } = recorded.steps;
        recorded.steps.success = (text, event) => {
          if (text === 'odd') throw new Error('odd');
          success(text, event);
        };
        ways[way](requests, event$, recorded);
      });
      send('a');
      answers[0]!.error('offline');
      send('a');
      answer(1, 'odd');
      send('a');
      answer(2, 'fine');
      expect(log).toEqual(['start a', 'a failed: offline', 'start a', 'start a', 'a: fine']);
      expect(handleError).toHaveBeenCalledTimes(1);
    },
  );

  it('drops what is under way at the end of a session, but lets changes reach the server', () => {
    const read = setUp(ways.newest);
    const write = setUp(ways.write);
    read.send('a');
    write.send('a');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect([read.answers[0]!.observed, write.answers[0]!.observed]).toEqual([false, true]);
    write.answer(0, 'saved');
    expect([...read.log, ...write.log]).toEqual(['start a', 'start a']);
  });

  it('write: each outcome is told, and busy ends with the last', () => {
    const { log, answers, answer, send } = setUp((requests, event$, { steps, log: told }) =>
      requests.write(event$, key, { ...steps, busy: isBusy => void told.push(`busy ${isBusy}`) }),
    );
    ['a', 'a', 'a', 'b'].forEach(id => send(id));
    answers[2]!.error('refused');
    answer(1, 'second');
    answer(0, 'first');
    expect(log).not.toContain('busy false');
    answer(3, 'b');
    expect(log).toEqual([
      ...['busy true', 'start a', 'start a', 'start a', 'start b'],
      ...['a failed: refused', 'a: second', 'a: first', 'b: b', 'busy false'],
    ]);
  });

  it('write: a double tap sends one request, a change back or a later try one of its own', () => {
    vi.useFakeTimers();
    const { log, answers, answer, send } = setUp(ways.write);
    const sent = (...texts: string[]) => {
      texts.forEach(text => send('a', text));
      return answers.length;
    };
    expect(sent('on', 'on')).toBe(1);
    answer(0, 'done');
    expect(log).toEqual(['start a', 'start a', 'a: done', 'a: done']);
    expect(sent('on')).toBe(2);
    expect(sent('off', 'on', 'on')).toBe(4);
    vi.advanceTimersByTime(5000);
    expect(sent('on')).toBe(5);
    answers[4]!.error('offline');
    expect(sent('on')).toBe(6);
    TestBed.inject(SessionEndService).sessionEnd$.next();
    expect(sent('on')).toBe(7);
    vi.useRealTimers();
  });

  it('write: a change of another kind in between makes the same one a new wish', () => {
    const [exclude, include] = [setUp(ways.write), setUp(ways.write)];
    exclude.send('a', 'same');
    include.send('a', 'same');
    exclude.send('a', 'same');
    expect([exclude.answers.length, include.answers.length]).toEqual([2, 1]);
  });

  it('write: another try for the same thing closes the messages of its failure, and no others', () => {
    const snackbars = TestBed.inject(SnackbarService);
    const { answers, send } = setUp((requests, event$, { steps }) =>
      requests.write(event$, key, {
        ...steps,
        // The second one takes the place of the first.
        failure: (_, { id }) =>
          snackbars.addSnackbar$.next({ id: id.charAt(0), content: id, hasHideButton: true }),
      }),
    );
    ['a1', 'a2', 'b'].forEach(id => send(id));
    answers.forEach(answer$ => answer$.error('refused'));
    const getShown = () => {
      let shown: unknown[] = [];
      snackbars.items$
        .subscribe(
          items => (shown = items.filter(({ visible }) => visible).map(({ config }) => config.content)),
        )
        .unsubscribe();
      return shown;
    };
    send('a1');
    expect(getShown()).toEqual(['a2', 'b']);
    send('a2');
    expect(getShown()).toEqual(['b']);
  });

  it('write: what follows a change also follows when the page that asked is gone, within its session', () => {
    const REQUESTS = new InjectionToken<Requests>('requests');
    const page = createEnvironmentInjector(
      [{ provide: REQUESTS, useFactory: () => injectRequests() }],
      TestBed.inject(EnvironmentInjector),
    );
    const { log, answer, send } = setUp(ways.write, () => page.get(REQUESTS));
    ['a', 'b'].forEach(id => send(id));
    page.destroy();
    send('c');
    answer(0, 'saved');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    answer(1, 'saved');
    expect(log).toEqual(['start a', 'start b', 'a: saved']);
  });

  it('cached: loads while invalid, reloads at each invalidation, and stays due after a failure', () => {
    class Owner extends CacheService {}
    const cache = new Owner().createCache('data');
    const { log, answers, answer, send } = setUp((requests, event$, { steps }) =>
      requests.cached(cache, event$, steps),
    );
    send('a');
    answers[0]!.error('offline');
    send('b');
    answer(1, 'loaded');
    send('c');
    cache.invalidate();
    answer(2, 'again');
    expect(log).toEqual([
      'start a',
      'a failed: offline',
      'start b',
      'b: loaded',
      'start undefined',
      'undefined: again',
    ]);
  });
});
