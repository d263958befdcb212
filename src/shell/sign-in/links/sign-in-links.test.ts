import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { environmentRecord } from '@core/environment/environment';
import type { AuthSession } from '@data/user/session/session';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { magicLinkGuard } from './magic-link.guard';
import { ssoRedirectGuard } from './sso-redirect.guard';

const expiresAt = new Date(Date.now() + 3_600_000).toISOString();

/** As the server writes it: UTF-8 in the base64 of addresses, without "=" at the end. */
function encode(record: object): string {
  const bytes = String.fromCharCode(...new TextEncoder().encode(JSON.stringify(record)));
  return btoa(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '');
}

describe('sign-in links', () => {
  let http: HttpTestingController;
  let router: Router;
  let session: AuthSession | null;
  let reported: string[];

  beforeEach(() => {
    reported = [];
    vi.spyOn(console, 'error').mockImplementation((...texts) => void reported.push(texts.join(' ')));
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideRouter([
          { path: 'sso', canActivate: [ssoRedirectGuard], children: [] },
          { path: '**', canActivate: [magicLinkGuard], children: [] },
        ]),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    router = TestBed.inject(Router);
    TestBed.inject(UserAuthenticationStateService).state$.subscribe(({ data }) => (session = data));
  });

  it.each([
    ['a new user', { isNewUser: true }, { email: 'jürgen>~?@example.com' }, '/setup'],
    ['a known user', {}, { email: 'ada@example.com' }, '/dashboard'],
    ['a user without an address', { isNewUser: false }, {}, '/dashboard'],
  ])('single sign-on of %s', async (_, change, payload, page) => {
    const accessToken = `${encode({ alg: 'none' })}.${encode(payload)}.signature`;
    const ticket = encode({ accessToken, expiresAt, tokenType: 'Bearer', userId: 7, ...change });
    await router.navigateByUrl(`/sso?u=${ticket}.e30.`);
    expect(router.url).toBe(page);
    expect(session).toMatchObject({ accessToken, userId: '7', email: '', ...payload });
  });

  it.each([
    ['/sso', /No token found when redirecting after SSO login/],
    ['/sso?u=nonsense', /Error/],
    [`/sso?u=${encode({ accessToken: 'no-web-token', expiresAt, tokenType: 'Bearer' })}.e30.`, /Error/],
  ])('an unreadable single sign-on signs nobody in and leads to the sign-in page: %s', async (url, error) => {
    await router.navigateByUrl(url);
    expect([router.url, session]).toEqual(['/login', null]);
    expect(reported.join()).toMatch(error);
  });

  it.each([
    ['/register?m=a%3D%3D', true, '/dashboard'],
    ['/login?m=a%3D%3D&returnUrl=%2Freports%3Fyear%3D2023%26x%3D1,2', true, '/reports?year=2023&x=1&x=2'],
    ['/login?m=a%3D%3D&returnUrl=https:%2F%2Fevil.example%2Freports', true, '/dashboard'],
    [
      '/register?m=a%3D%3D&status=activation-success&returnUrl=%2Freports',
      false,
      '/login?status=activation-success&returnUrl=%2Freports',
    ],
    ['/forgot-password?m=a%3D%3D', false, '/login'],
  ])('the magic link %s, accepted: %s', async (url, isAccepted, page) => {
    const navigation = router.navigateByUrl(url);
    const answer = await vi.waitFor(() =>
      http.expectOne(`${environmentRecord.backendUrlV2}/v1/magicLink/a%3D%3D`),
    );
    if (isAccepted) {
      answer.flush({ data: { accessToken: 'token', expiresAt, tokenType: 'Bearer', userId: 7 } });
    } else {
      answer.flush(null, { status: 404, statusText: 'Unknown' });
    }
    await navigation;
    expect(router.url).toBe(page);
    expect(session?.accessToken).toBe(isAccepted ? 'token' : undefined);
  });
});
