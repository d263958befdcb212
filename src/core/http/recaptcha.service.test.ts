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
  afterEach(() => void vi.unstubAllGlobals());

  it('loads the script again after a failure, and once for requests at the same time', async () => {
    const service = TestBed.inject(RecaptchaService);
    const failed = firstValueFrom(service.getToken('site', 'register'));
    scripts()[0]!.dispatchEvent(new Event('error'));
    await expect(failed).rejects.toThrow(`Error loading script${recaptchaApiURL}site`);
    expect(scripts()).toEqual([]);

    const tokens = ['register', 'sync'].map(action => firstValueFrom(service.getToken('site', action)));
    expect(scripts().map(script => script.src)).toEqual([`${recaptchaApiURL}site`]);
    vi.stubGlobal('grecaptcha', { ready: (callback: () => void) => callback(), execute });
    scripts()[0]!.dispatchEvent(new Event('load'));
    expect(await Promise.all(tokens)).toEqual(['token of register', 'token of sync']);

    execute.mockRejectedValueOnce(new Error('refused'));
    await expect(firstValueFrom(service.getToken('site', 'x'))).rejects.toThrow('refused');
    expect(scripts().length).toBe(1);
  });
});
