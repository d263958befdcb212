import { HttpClient, provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { provideClientBackend } from './client-backend';

it.each<[string, () => Response, object | null]>([
  ['data', () => Response.json({ id: 1 }), { id: 1 }],
  ['nothing', () => new Response(null, { status: 204 }), null],
  [
    'a refusal',
    () => Response.json({ message: 'No' }, { status: 422 }),
    { status: 422, error: { message: 'No' } },
  ],
  ['a page of a proxy', () => new Response('<html>', { status: 502 }), { status: 502, error: '<html>' }],
  [
    'no answer',
    () => {
      throw new TypeError('Failed to fetch');
    },
    { status: 0 },
  ],
])('a change that may outlive the page gets %s', async (_, answer, expected) => {
  const fetch = vi.spyOn(globalThis, 'fetch').mockImplementation(() => Promise.resolve().then(answer));
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideClientBackend()] });
  const change$ = TestBed.inject(HttpClient).post('/x', { a: 1 }, { keepalive: true, headers: { b: '2' } });
  const outcome = await firstValueFrom(change$).catch((error: unknown) => error);
  if (expected === null) expect(outcome).toBeNull();
  else expect(outcome).toMatchObject(expected);
  const [, init] = fetch.mock.calls[0]!;
  expect(init).toMatchObject({ method: 'POST', body: '{"a":1}', keepalive: true });
  expect(Object.fromEntries(init!.headers as Headers)).toEqual({
    b: '2',
    'content-type': 'application/json',
  });
  fetch.mockRestore();
});
