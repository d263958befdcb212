import type { HttpContext } from '@angular/common/http';
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { LostAnswerError } from '@core/errors/lost-answer';
import { answerLimitInterceptor, answersLate, answersSoon } from './answer-limit.interceptor';

describe('answerLimitInterceptor', () => {
  it.each<[string, string, { context?: HttpContext }, boolean]>([
    ['a change', 'POST', {}, true],
    ['a read', 'GET', {}, false],
    ['a read with a body', 'POST', { context: answersSoon() }, false],
  ])('%s whose answer gets lost: may have been stored is %s', (_, method, options, mayBeStored) => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([answerLimitInterceptor])), provideHttpClientTesting()],
    });
    let failure: unknown;
    TestBed.inject(HttpClient)
      .request(method, '/x', options)
      .subscribe({ error: (error: unknown) => (failure = error) });
    TestBed.inject(HttpTestingController).expectOne('/x').error(new ProgressEvent('error'));
    expect(failure instanceof LostAnswerError).toBe(mayBeStored);
  });

  it.each<[string, string, { context?: HttpContext; responseType?: 'blob' }, number | undefined]>([
    ['a read', 'GET', {}, 60_000],
    ['a read with a body', 'POST', { context: answersSoon() }, 60_000],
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
