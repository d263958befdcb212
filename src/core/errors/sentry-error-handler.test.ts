import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { SentryErrorHandler } from './sentry-error-handler';

describe('SentryErrorHandler', () => {
  afterEach(() => void vi.restoreAllMocks());

  it('loses no error, and sends those with an original error to the reporting host', async () => {
    const log = vi.spyOn(console, 'error').mockImplementation(() => undefined);
    const send = vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response('{}'));
    const sentryDsn = 'https://0123456789abcdef0123456789abcdef@reports.example/1';
    TestBed.configureTestingModule({
      providers: [{ provide: environment, useValue: { ...environmentRecord, sentryDsn } }],
    });
    const handler = TestBed.inject(SentryErrorHandler);
    const plain = new Error('plain');
    const wrapped = { originalError: new Error('the cause') };
    handler.handleError(plain);
    handler.handleError(wrapped);
    await vi.waitFor(() => expect(send).toHaveBeenCalled());
    expect(JSON.stringify(send.mock.calls)).toMatch(/reports\.example.*the cause/);
    expect(log.mock.calls).toEqual([
      [plain],
      ['SentryErrorHandler', expect.stringMatching(/^[0-9a-f]{32}$/), wrapped],
    ]);
  });
});
