import type { HttpContext } from '@angular/common/http';
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { answerLimitInterceptor, answersLate, answersSoon } from './answer-limit.interceptor';

describe('answerLimitInterceptor', () => {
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
