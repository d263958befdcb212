import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { PageEndService } from '@core/device/page-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { BehaviorSubject, filter, switchMap, take } from 'rxjs';
import { answersSoon } from './answer-limit.interceptor';
import { changeInterceptor, turnInterceptor } from './change.interceptor';

describe('changeInterceptor', () => {
  const isEnding$ = new BehaviorSubject(false);
  const hasCaptcha$ = new BehaviorSubject(true);
  let log: string[];

  beforeEach(() => {
    log = [];
    isEnding$.next(false);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(
          withInterceptors([
            turnInterceptor,
            (request, next) =>
              hasCaptcha$.pipe(
                filter(Boolean),
                take(1),
                switchMap(() => next(request)),
              ),
            changeInterceptor,
          ]),
        ),
        provideHttpClientTesting(),
        { provide: PageEndService, useValue: { isEnding$, isEnding: () => isEnding$.value } },
      ],
    });
  });

  const change = (method: string, url: string) =>
    TestBed.inject(HttpClient)
      .request(method, url)
      .pipe(TestBed.inject(ChangeOrderService).inOrder('thing'))
      .subscribe({ next: () => log.push(`${url} done`), error: () => log.push(`${url} failed`) });
  const sent = (url: string) => TestBed.inject(HttpTestingController).match(url);

  it('sends what was prepared at a sign-out in its turn, also when its captcha comes late', () => {
    change('PATCH', '/1');
    change('PATCH', '/2');
    hasCaptcha$.next(false);
    TestBed.inject(ChangeOrderService).prepareAll();
    hasCaptcha$.next(true);
    expect(sent('/2')).toEqual([]);
    const [first] = sent('/1');
    expect(first!.request.keepalive).toBe(true);
    first!.flush({});
    sent('/2')[0]!.flush({});
    expect(log).toEqual(['/1 done', '/2 done']);
  });

  it.each([
    ['PATCH', 'again in its turn', 1],
    ['POST', 'not again, since that could make a second one', 0],
  ])('sends a waiting %s at once when the page may end, and %s', async (method, _, times) => {
    change('PATCH', '/1');
    change(method, '/2');
    isEnding$.next(true);
    await Promise.resolve();
    const early = sent('/2');
    expect(early).toHaveLength(1);
    isEnding$.next(false);
    if (!times) early[0]!.flush({});
    sent('/1')[0]!.flush({});
    const again = sent('/2');
    expect(again).toHaveLength(times);
    again.forEach(request => request.flush({}));
    expect([...log].sort()).toEqual(['/1 done', '/2 done']);
  });

  it('leaves a read with a body its time limit, which what outlives the page has not', () => {
    TestBed.inject(HttpClient).post('/x', {}, { context: answersSoon() }).subscribe();
    expect(sent('/x')[0]!.request.keepalive).toBe(false);
  });
});
