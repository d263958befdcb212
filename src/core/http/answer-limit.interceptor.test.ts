import type { HttpContext } from '@angular/common/http';
import { HttpClient, HttpErrorResponse, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { answerLimitInterceptor, answersLate, answersSoon } from './answer-limit.interceptor';

describe('answerLimitInterceptor', () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  it.each<[string, string, { context?: HttpContext; responseType?: 'blob' }, boolean]>([
    ['a read', 'GET', {}, true],
    ['a read with a body', 'POST', { context: answersSoon() }, true],
    ['a slow read', 'GET', { context: answersLate() }, false],
    ['a download', 'GET', { responseType: 'blob' }, false],
    ['a change', 'PATCH', {}, false],
  ])('%s (%s %o) without an answer has failed after a minute: %s', (_, method, options, hasFailed) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([answerLimitInterceptor])), provideHttpClientTesting()],
    });
    const failures: unknown[] = [];
    TestBed.inject(HttpClient)
      .request(method, '/x', options)
      .subscribe({ error: failure => failures.push(failure) });
    const request = TestBed.inject(HttpTestingController).expectOne('/x');
    vi.advanceTimersByTime(59_999);
    expect([request.cancelled, failures]).toEqual([false, []]);
    vi.advanceTimersByTime(600_000);
    expect(request.cancelled).toBe(hasFailed);
    // Like a lost connection, which everybody knows how to tell of.
    expect(failures.map(failure => failure instanceof HttpErrorResponse && failure.status)).toEqual(
      hasFailed ? [0] : [],
    );
  });
});
