import { TestBed } from '@angular/core/testing';
import { PageEndService } from '@core/device/page-end.service';
import { SessionEndService } from '@core/session/session-end.service';
import type { MonoTypeOperatorFunction } from 'rxjs';
import { BehaviorSubject, Subject, defer } from 'rxjs';
import { ChangeOrderService } from './change-order.service';

describe('ChangeOrderService', () => {
  let order: ChangeOrderService;
  let asked: string[];
  let answers: Record<string, Subject<string>>;
  const isEnding$ = new BehaviorSubject(false);

  beforeEach(() => {
    vi.useFakeTimers();
    isEnding$.next(false);
    const pageEnd = { isEnding$, isEnding: () => isEnding$.value };
    TestBed.configureTestingModule({ providers: [{ provide: PageEndService, useValue: pageEnd }] });
    order = TestBed.inject(ChangeOrderService);
    asked = [];
    answers = {};
  });
  afterEach(() => void vi.useRealTimers());

  const send = (name: string, place: MonoTypeOperatorFunction<string>) =>
    defer(() => {
      asked.push(order.takeTurn() ? `${name} early` : name);
      return (answers[name] = new Subject());
    })
      .pipe(place)
      .subscribe({ error: () => undefined });
  const change = (name: string, ...things: string[]) => send(name, order.inOrder(...things));
  const calculate = (name: string) => send(name, order.afterChanges());

  it('asks for a change when all earlier ones to any of its things have an answer', () => {
    change('label 1', '1');
    change('merge', '1', '2');
    change('note 2', '2');
    change('note 3', '3');
    change('new');
    expect(asked).toEqual(['label 1', 'note 3', 'new']);
    answers['label 1']!.error('refused');
    expect(asked).toEqual(['label 1', 'note 3', 'new', 'merge']);
    answers.merge!.complete();
    expect(asked.at(-1)).toBe('note 2');
  });

  it('lets no silent change hold up the others for good, nor those of the next person', () => {
    ['a', 'b'].forEach(name => change(name, '1'));
    vi.advanceTimersByTime(59_000);
    expect(asked).toEqual(['a']);
    vi.advanceTimersByTime(1000);
    expect(asked).toEqual(['a', 'b']);
    change('c', '2');
    change('unprepared', '2');
    TestBed.inject(SessionEndService).sessionEnd$.next();
    change('d', '2');
    answers.c!.complete();
    expect(asked).toEqual(['a', 'b', 'c', 'd']);
  });

  it('tells when the changes of now to a thing are done', () => {
    const told: string[] = [];
    change('a', '1');
    change('b', '2');
    order.whenDone('1').subscribe(() => told.push('1'));
    order.whenDone('3').subscribe(() => told.push('3'));
    order.whenDone().subscribe(() => told.push('all'));
    change('c', '1');
    expect(told).toEqual(['3']);
    answers.a!.complete();
    answers.b!.complete();
    expect(told).toEqual(['3', '1', 'all']);
  });

  it('starts a calculation after all that was changed before, and lets nothing wait for it', () => {
    const told: string[] = [];
    change('label', '1');
    change('note', '1');
    change('new');
    calculate('taxes');
    calculate('report');
    change('later', '2');
    ['label', 'note', 'new'].forEach(name => {
      expect(asked).not.toContain('taxes');
      answers[name]!.complete();
    });
    expect(asked).toEqual(['label', 'new', 'later', 'note', 'taxes', 'report']);
    order.whenDone().subscribe(() => told.push('changes'));
    order.whenAllDone().subscribe(() => told.push('all'));
    answers.later!.complete();
    expect(told).toEqual(['changes']);
  });

  it('prepares what waits once when the page may end, and what comes then', async () => {
    ['a', 'b'].forEach(name => change(name, '1'));
    isEnding$.next(true);
    await Promise.resolve();
    change('c', '1');
    expect(asked).toEqual(['a', 'b early', 'c early']);
    answers.a!.complete();
    expect(asked).toHaveLength(3);
  });
});
