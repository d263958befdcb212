import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environment, environmentRecord } from '@core/environment/environment';
import { Subject } from 'rxjs';
import { apiHeadersInterceptor, frontendUrlInterceptor } from './client-headers.interceptors';
import { recaptchaInterceptor } from './recaptcha.interceptor';
import { RecaptchaService } from './recaptcha.service';

const main = environmentRecord.backendUrlV2;

describe('the headers of a request', () => {
  const token$ = new Subject<string>();
  const getToken = vi.fn(() => token$);

  function send(method: string, url: string, recaptchaSiteKey = 'site') {
    getToken.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(
          withInterceptors([apiHeadersInterceptor, frontendUrlInterceptor, recaptchaInterceptor]),
        ),
        provideHttpClientTesting(),
        { provide: environment, useValue: { ...environmentRecord, recaptchaSiteKey } },
        { provide: RecaptchaService, useValue: { getToken } },
      ],
    });
    TestBed.inject(HttpClient).request(method, url, { responseType: 'text' }).subscribe();
    return TestBed.inject(HttpTestingController);
  }

  it.each([
    ['/login?m=secret', '/login'],
    ['/reset-password/secret?a=1', '/reset-password'],
  ])('tell the version and the page %s to our back ends only', (address, page) => {
    history.replaceState(null, '', address);
    const { headers } = send('GET', `${environmentRecord.taxUrl}/x`).expectOne(() => true).request;
    expect([headers.get('Accept'), headers.get('X-Frontend-Version'), headers.get('X-Frontend-Url')]).toEqual(
      ['application/json', environmentRecord.version, `${location.origin}${page}`],
    );
    TestBed.resetTestingModule();
    const foreign = send('GET', `https://nft.example/?${main}/`).expectOne(() => true).request;
    expect(foreign.headers.keys().filter(name => name.startsWith('X-'))).toEqual([]);
  });

  it.each([
    ['POST', `${main}/v1/users/register`, 'register'],
    ['PATCH', `${main}/v1/users/resetPassword`, 'resetPassword'],
    ['POST', `${main}/v1/integrations/5/sync/`, 'sync'],
  ])('hold a captcha token for %s %s', async (method, url, action) => {
    const http = send(method, url);
    await vi.waitFor(() => expect(getToken).toHaveBeenCalledWith('site', action));
    http.expectNone(url);
    token$.next('token');
    expect(http.expectOne(url).request.headers.get('g-recaptcha-response')).toBe('token');
  });

  it.each([
    ['GET', 'site'],
    ['POST', ''],
  ])('hold none for %s with the site key "%s"', (method, siteKey) => {
    const url = `${main}/v1/users/register`;
    expect(send(method, url, siteKey).expectOne(url).request.headers.has('g-recaptcha-response')).toBe(false);
    expect(getToken).not.toHaveBeenCalled();
  });
});
