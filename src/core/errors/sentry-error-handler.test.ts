import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { SentryErrorHandler } from './sentry-error-handler';

describe('SentryErrorHandler', () => {
  afterEach(() => void vi.restoreAllMocks());

  it('reports each kind of error once, with the version and without what belongs to the user', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const send = vi
      .spyOn(globalThis, 'fetch')
      .mockImplementation(async () => Promise.resolve(Response.json({})));
    const sentryDsn = 'https://0123456789abcdef0123456789abcdef@reports.example/1';
    TestBed.configureTestingModule({
      providers: [{ provide: environment, useValue: { ...environmentRecord, sentryDsn } }],
    });
    const handler = TestBed.inject(SentryErrorHandler);
    const errors = [
      new Error('Not for ada@example.com'),
      { originalError: new TypeError('"my note" is not valid') },
      new HttpErrorResponse({
        status: 400,
        url: 'https://api.example/login?m=secret',
        error: { token: 'my token' },
      }),
      'thrown text with eyJhbGciOiJIUzI1NiJ9.e30',
    ];
    [...errors, ...errors].forEach(error => handler.handleError(error));
    await vi.waitFor(() => expect(send).toHaveBeenCalledTimes(errors.length));
    const sent = JSON.stringify(send.mock.calls);
    ['Not for', 'TypeError', 'is not valid', 'https://api.example/login', environmentRecord.version].forEach(
      text => expect(sent).toContain(text),
    );
    expect(sent).not.toMatch(/ada@|my note|secret|my token|eyJ/);
    expect(log.mock.calls).toHaveLength(errors.length * 2);
  });
});
