import type { HttpContext } from '@angular/common/http';
import {
  HttpBackend,
  HttpClient,
  HttpErrorResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { LostAnswerError } from '@core/errors/lost-answer';
import { lastValueFrom, throwError } from 'rxjs';
import { answerLimitInterceptor, answersLate, answersSignIn, answersSoon } from './answer-limit.interceptor';

describe('answerLimitInterceptor', () => {
  it.each<[string, string, number, HttpContext | undefined, boolean]>([
    ['a change without an answer', 'POST', 0, undefined, true],
    ['a change that a proxy gave up', 'POST', 504, undefined, true],
    ['a change answered with a page', 'POST', 200, undefined, true],
    ['a change that failed', 'POST', 500, undefined, false],
    ['a change during maintenance', 'POST', 503, undefined, false],
    ['a read', 'GET', 0, undefined, false],
    ['a read with a body', 'POST', 0, answersSoon(), false],
  ])('%s (%s, status %i) may have been stored: %5$s', async (_, method, status, context, mayBeStored) => {
    const handle$ = () => throwError(() => new HttpErrorResponse({ status }));
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([answerLimitInterceptor])),
        { provide: HttpBackend, useValue: { handle: handle$ } },
      ],
    });
    const outcome = await lastValueFrom(TestBed.inject(HttpClient).request(method, '/x', { context })).catch(
      (error: unknown) => error,
    );
    expect(outcome instanceof LostAnswerError).toBe(mayBeStored);
  });

  it.each<[string, string, { context?: HttpContext; responseType?: 'blob' }, number | undefined]>([
    ['a read', 'GET', {}, 60_000],
    ['a read with a body', 'POST', { context: answersSoon() }, 60_000],
    ['a sign-in', 'POST', { context: answersSignIn() }, 60_000],
    ['a slow read', 'GET', { context: answersLate() }, undefined],
    ['a download', 'GET', { responseType: 'blob' }, undefined],
    ['a change', 'PATCH', {}, undefined],
  ])('%s (%s %o) is given up after %s ms', (_, method, options, limit) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([answerLimitInterceptor])), provideHttpClientTesting()],
    });
    TestBed.inject(HttpClient).request(method, '/x', options).subscribe();
    expect(TestBed.inject(HttpTestingController).expectOne('/x').request.timeout).toBe(limit);
  });
});
