import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { StartedSignOnsService } from '@core/client-record/started-sign-ons.service';
import { environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { UserDataService } from '@data/user/account/user-data.service';
import { httpErrorInterceptor, userAuthInterceptor } from '@data/user/session/session.interceptors';
import type { AuthenticationState } from '@data/user/session/user-authentication-state.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import type { UserSettings } from '@data/user/settings/user-settings';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';
import { magicLinkGuard } from './magic-link.guard';
import { ssoRedirectGuard } from './sso-redirect.guard';
import { StatusSnackbarService } from './status-snackbar.service';

const mainUrl = `${environmentRecord.backendUrlV2}/v1`;
const expiresAt = new Date(Date.now() + 3_600_000).toISOString();
const ticket = (userId: number, accessToken = `token-${userId}`) => ({
  accessToken,
  expiresAt,
  tokenType: 'Bearer',
  userId,
});

/** As the server writes it: UTF-8 in the base64 of addresses, without "=" at the end. */
function encode(record: object): string {
  const bytes = String.fromCharCode(...new TextEncoder().encode(JSON.stringify(record)));
  return `${btoa(bytes).replace(/\+/g, '-').replace(/\//g, '_').replace(/=+$/, '')}.e30.`;
}

describe('sign-in links', () => {
  let http: HttpTestingController;
  let router: Router;
  let session: UserAuthenticationStateService;
  let state: AuthenticationState;
  let reported: string[];

  // Their first load takes a while.
  beforeAll(() => Promise.all([import('./account-question.component'), import('./follow-sign-in-link')]));

  beforeEach(() => {
    reported = [];
    vi.spyOn(console, 'error').mockImplementation((...texts) => void reported.push(texts.join(' ')));
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([userAuthInterceptor, httpErrorInterceptor])),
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
    session = TestBed.inject(UserAuthenticationStateService);
    session.state$.subscribe(value => (state = value));
  });

  /** The server tells whose token it is, or refuses it. */
  async function answer(token: string, id: number | null) {
    const { request, flush } = await vi.waitFor(() => {
      const sent = http.expectOne(`${mainUrl}/users`);
      return { request: sent.request, flush: sent.flush.bind(sent) };
    });
    expect(request.headers.get('Authorization')).toBe(`Bearer ${token}`);
    if (id) flush({ data: { id, email: `jürgen-${id}@example.com` } });
    else flush({ message: 'Unknown token' }, { status: 401, statusText: 'Unauthorized' });
  }
  const questionButton = (index: number) =>
    vi.waitFor(() => {
      TestBed.tick();
      const button = document.querySelectorAll<HTMLElement>('user-account-question footer button')[index];
      expect(button).toBeDefined();
      return button!;
    });

  it.each([
    ['a new user', { isNewUser: true }, '/setup'],
    ['a known user', { name: 'jürgen>~?' }, '/dashboard'],
  ])('single sign-on of %s', async (_, change, page) => {
    TestBed.inject(StartedSignOnsService).start('account');
    const navigation = router.navigateByUrl(`/sso?u=${encode({ ...ticket(7), ...change })}`);
    await answer('token-7', 7);
    await navigation;
    expect(router.url).toBe(page);
    expect(state.data).toMatchObject({ accessToken: 'token-7', userId: '7', email: 'jürgen-7@example.com' });
  });

  it.each([
    ['/sso', /No token found when redirecting after SSO login/],
    ['/sso?u=nonsense', /Error/],
    [`/sso?u=${encode({ accessToken: 'no-type', expiresAt })}`, /no usable session/],
    [`/sso?u=${encode(ticket(7, 'a€'))}`, /no usable session/],
    [`/sso?u=${encode(ticket(7, 'a\nb'))}`, /no usable session/],
  ])('an unreadable single sign-on signs nobody in, and the page says so: %s', async (url, error) => {
    await router.navigateByUrl(url);
    expect([router.url, state.data, state.error]).toEqual(['/login', null, 'error.unknown']);
    expect(reported.join()).toMatch(error);
  });

  it('a dead token leaves whoever is signed in alone, and is told to everybody', async () => {
    const told: unknown[] = [];
    TestBed.inject(StatusSnackbarService).signInFailureEvent$.subscribe(text => told.push(text));
    const open = async () => {
      const navigation = router.navigateByUrl(`/sso?u=${encode(ticket(7, 'dead'))}`);
      await answer('dead', null);
      await navigation;
      return [router.url, state.data?.accessToken, state.error];
    };
    expect([...(await open()), told]).toEqual(['/login', undefined, 'Unknown token', []]);
    session.loginSuccessfulEvent$.next(ticket(8));
    // They would read it on the sign-in page much later.
    expect([...(await open()), told]).toEqual(['/login', 'token-8', null, ['Unknown token']]);
  });

  it.each([
    ['stay', 1, '8'],
    ['switch', 0, '7'],
  ])('asks somebody else who is signed in: they %s', async (_, button, userId) => {
    const told = vi.fn();
    TestBed.inject(StatusSnackbarService).signInFailureEvent$.subscribe(told);
    session.loginSuccessfulEvent$.next(ticket(8));
    // Who it is for stands in the link, but the server knows better.
    const navigation = router.navigateByUrl(`/sso?u=${encode({ ...ticket(7), userId: 8 })}`);
    await answer('token-7', 7);
    const choice = await questionButton(button);
    expect(choice.closest('user-account-question')!.textContent).toContain('jürgen-7@example.com');
    expect(state.data?.userId).toBe('8');
    choice.click();
    await navigation;
    expect(state.data?.userId).toBe(userId);
    expect(document.querySelector('user-account-question')).toBeNull();
    expect(told).not.toHaveBeenCalled();
  });

  it.each([
    ['nobody has started here', 1, null, null],
    ['was started over an hour ago', 0, 3_600_001, '7'],
    ['has been used up by a sign-in', 0, 0, '7'],
  ])('asks whoever is signed out about a single sign-on that %s', async (_, button, age, userId) => {
    if (age !== null) {
      vi.useFakeTimers({ toFake: ['Date'], now: Date.now() - age });
      TestBed.inject(StartedSignOnsService).start('account');
      vi.useRealTimers();
    }
    if (age === 0) {
      session.loginSuccessfulEvent$.next(ticket(8));
      session.logoutEvent$.next({ skipRedirect: true });
      http.expectOne(`${mainUrl}/users/logout`).flush(null);
    }
    const navigation = router.navigateByUrl(`/sso?u=${encode(ticket(7))}`);
    await answer('token-7', 7);
    const choice = await questionButton(button);
    const question = choice.closest('user-account-question')!.textContent;
    expect([question.includes('client.signInToAccount'), question.includes('jürgen-7@example.com')]).toEqual([
      true,
      true,
    ]);
    expect(state.data).toBeNull();
    choice.click();
    await navigation;
    expect([state.data?.userId ?? null, router.url]).toEqual([userId, userId ? '/dashboard' : '/login']);
  });

  it('names the account that a mail has signed in to, once its page is open', async () => {
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    const navigation = router.navigateByUrl('/login?m=a');
    (await vi.waitFor(() => http.expectOne(`${mainUrl}/magicLink/a`))).flush({ data: ticket(7) });
    await navigation;
    expect(messages).toEqual([]);
    const settings = { email: 'ada@example.com', preferences: {}, chosenAsset: {} } as UserSettings;
    vi.spyOn(TestBed.inject(UserDataService), 'getUser').mockReturnValue(of(settings));
    TestBed.inject(UserSettingsStateService).loadSettingsEvent$.next();
    http.match(({ url }) => url.includes('/translations/')).forEach(texts => texts.flush({ data: {} }));
    expect(messages).toEqual(['status-snackbar-account-changed']);
  });

  it('asks at a magic link too, which another page takes the question from', async () => {
    session.loginSuccessfulEvent$.next(ticket(8));
    void router.navigateByUrl('/login?m=a');
    (await vi.waitFor(() => http.expectOne(`${mainUrl}/magicLink/a`))).flush({ data: ticket(7) });
    await answer('token-7', 7);
    await questionButton(0);
    await router.navigateByUrl('/elsewhere');
    expect([state.data?.userId, document.querySelector('user-account-question')]).toEqual(['8', null]);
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
    const answer = await vi.waitFor(() => http.expectOne(`${mainUrl}/magicLink/a%3D%3D`));
    if (isAccepted) {
      answer.flush({ data: ticket(7) });
    } else {
      answer.flush(null, { status: 404, statusText: 'Unknown' });
    }
    await navigation;
    expect(router.url).toBe(page);
    expect(state.data?.accessToken).toBe(isAccepted ? 'token-7' : undefined);
  });
});
