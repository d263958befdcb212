import type { HttpRequest } from '@angular/common/http';
import { HttpClient, HttpResponse, HttpXhrBackend, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { ErrorService } from '@core/errors/error.service';
import { isUnreadableFile } from '@core/errors/unreadable-file';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, of } from 'rxjs';
import { provideClientBackend } from './client-backend';

describe('a change that may outlive the page', () => {
  const send = (answer: () => Response | Promise<Response>, body: object | null = { a: 1 }) => {
    const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(() => Promise.resolve().then(answer));
    TestBed.configureTestingModule({
      providers: [provideHttpClient(), provideClientBackend(), provideTranslateService()],
    });
    const change$ = TestBed.inject(HttpClient).post('/x', body, { keepalive: true, headers: { b: '2' } });
    return { fetch, outcome: firstValueFrom(change$).catch((error: unknown) => error) };
  };
  afterEach(() => vi.restoreAllMocks());

  it.each<[string, () => Response, unknown]>([
    ['data', () => Response.json({ id: 1 }), { id: 1 }],
    ['a word', () => Response.json('OK'), 'OK'],
    ['nothing', () => new Response(null, { status: 204 }), null],
    [
      'a refusal',
      () => Response.json({ message: 'No' }, { status: 422 }),
      expect.objectContaining({ status: 422, error: { message: 'No' } }),
    ],
    [
      'a page of a proxy',
      () => new Response('<html>', { status: 502 }),
      expect.objectContaining({ status: 502, error: '<html>' }),
    ],
    [
      'a page that is called a success',
      () => new Response('<html>'),
      expect.objectContaining({ name: 'HttpErrorResponse', status: 200 }),
    ],
    [
      'no answer',
      () => {
        throw new TypeError('Failed to fetch');
      },
      expect.objectContaining({ name: 'HttpErrorResponse', status: 0 }),
    ],
  ])('gets %s', async (_, answer, expected) => {
    expect(await send(answer).outcome).toEqual(expected);
  });

  it.each([
    [{ a: 1 }, '{"a":1}', { b: '2', 'content-type': 'application/json' }],
    [null, null, { b: '2' }],
  ])('takes %o along as it is', async (data, body, headers) => {
    const { fetch, outcome } = send(() => Response.json({}), data);
    await outcome;
    const [, init] = fetch.mock.calls[0]!;
    expect(init).toMatchObject({ method: 'POST', body, keepalive: true });
    expect(Object.fromEntries(init!.headers as Headers)).toEqual(headers);
  });

  it('ends without an answer when its page is kept and shown again', async () => {
    const { outcome } = send(() => new Promise(() => undefined));
    window.dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
    expect(await outcome).toMatchObject({ status: 0 });
  });
});

it.each([
  ['goes out with its files as they are by now', () => Promise.resolve(new ArrayBuffer(7)), 7],
  ['names the file that was changed', () => Promise.reject(new DOMException('', 'NotReadableError')), null],
])('an upload %s', async (_, arrayBuffer, size) => {
  vi.spyOn(console, 'error').mockReturnValue();
  const handle$ = vi.fn((request: HttpRequest<FormData>) => of(new HttpResponse({ body: request.body })));
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideClientBackend(),
      provideTranslateService(),
      { provide: HttpXhrBackend, useValue: { handle: handle$ } },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('en', { client: { fileChanged: '{{name}} was changed' } });
  TestBed.inject(TranslateService).use('en');
  const form = new FormData();
  form.append('name', 'Kraken');
  form.append('file', Object.assign(new File(['x'], 'a.csv'), { arrayBuffer }));
  const sent$ = TestBed.inject(HttpClient).post<FormData>('/x', form);
  const outcome = await firstValueFrom(sent$).catch((error: unknown) => error);
  if (size === null) {
    expect(isUnreadableFile(outcome)).toBe(true);
    expect(TestBed.inject(ErrorService).getErrorMessage(outcome)).toBe('a.csv was changed');
    expect(handle$).not.toHaveBeenCalled();
  } else {
    const { name, file } = Object.fromEntries(outcome as FormData);
    expect([name, (file as File).name, (file as File).size]).toEqual(['Kraken', 'a.csv', size]);
  }
});
