import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { firstValueFrom } from 'rxjs';
import { RecaptchaService } from './recaptcha.service';

const recaptchaApiURL = 'https://captcha.example/api.js?render=';

describe('RecaptchaService', () => {
  const scripts = () => [
    ...document.head.querySelectorAll<HTMLScriptElement>('script[src*="captcha.example"]'),
  ];
  const execute = vi.fn((_: string, { action }: { action: string }) => Promise.resolve(`token of ${action}`));

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [{ provide: environment, useValue: { ...environmentRecord, recaptchaApiURL } }],
    });
  });
  afterEach(() => {
    vi.useRealTimers();
    vi.unstubAllGlobals();
    scripts().forEach(script => script.remove());
  });

  it('loads the script again after a failure, and once for requests at the same time', async () => {
    const service = TestBed.inject(RecaptchaService);
    const failed = firstValueFrom(service.getToken('site', 'register'));
    scripts()[0]!.dispatchEvent(new Event('error'));
    await expect(failed).rejects.toThrow(`Error loading script${recaptchaApiURL}site`);
    expect(scripts()).toEqual([]);

    const tokens = ['register', 'sync'].map(action => firstValueFrom(service.getToken('site', action)));
    expect(scripts().map(script => script.src)).toEqual([`${recaptchaApiURL}site&try=2`]);
    vi.stubGlobal('grecaptcha', { ready: (callback: () => void) => callback(), execute });
    scripts()[0]!.dispatchEvent(new Event('load'));
    expect(await Promise.all(tokens)).toEqual(['token of register', 'token of sync']);

    execute.mockRejectedValueOnce(new Error('refused'));
    await expect(firstValueFrom(service.getToken('site', 'x'))).rejects.toThrow('refused');
    expect(scripts().length).toBe(1);
  });

  it.each([
    ['script', undefined],
    ['start', { ready: () => undefined }],
    ['token', { ready: (callback: () => void) => callback(), execute: () => new Promise(() => undefined) }],
  ])(
    'gives up after a minute without a %s, and loads another script for the next try',
    async (_, captcha) => {
      vi.useFakeTimers();
      const service = TestBed.inject(RecaptchaService);
      const failure = expect(firstValueFrom(service.getToken('site', 'register'))).rejects.toThrow('Timeout');
      vi.stubGlobal('grecaptcha', captcha);
      if (captcha) scripts()[0]!.dispatchEvent(new Event('load'));
      await vi.advanceTimersByTimeAsync(60_000);
      await failure;

      const token = firstValueFrom(service.getToken('site', 'register'));
      // The first one ends at last, and must not take the second along.
      scripts()[0]!.dispatchEvent(new Event('error'));
      await vi.advanceTimersByTimeAsync(0);
      vi.stubGlobal('grecaptcha', { ready: (callback: () => void) => callback(), execute });
      scripts().at(-1)!.dispatchEvent(new Event('load'));
      expect(await Promise.all([token, firstValueFrom(service.getToken('site', 'sync'))])).toEqual([
        'token of register',
        'token of sync',
      ]);
      expect(scripts().at(-1)!.src).toBe(`${recaptchaApiURL}site&try=2`);
    },
  );
});
