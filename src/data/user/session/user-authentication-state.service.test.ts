import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { TrackingService } from '@core/analytics/tracking.service';
import type { StoredUser } from '@core/client-record/local-storage-record';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { environmentRecord } from '@core/environment/environment';
import { UserStatus } from '@core/navigation/navigation-routes';
import type { NavigationRequest } from '@core/navigation/navigation.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { SessionEndService } from '@core/session/session-end.service';
import { ChangeOrderService } from '@core/state/change-order.service';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { httpErrorInterceptor, userAuthInterceptor } from './session.interceptors';
import type { AuthenticationState } from './user-authentication-state.service';
import { UserAuthenticationStateService } from './user-authentication-state.service';

const { backendUrlV2 } = environmentRecord;
const loginUrl = `${backendUrlV2}/v1/users/login`;
const logoutUrl = `${backendUrlV2}/v1/users/logout`;
const dataUrl = `${backendUrlV2}/v1/some/data`;
const credentials = { email: 'ada@example.com', password: 'secret', app: environmentRecord.app };
const inAnHour = () => new Date(Date.now() + 3_600_000).toISOString();
const ticket = (userId: string | number, accessToken = `token-${userId}`) => ({
  accessToken,
  expiresAt: inAnHour(),
  tokenType: 'Bearer',
  userId,
});
const stored = () => (JSON.parse(localStorage.getItem('qy-main-app') ?? '{}') as { user: StoredUser }).user;

describe('UserAuthenticationStateService', () => {
  let http: HttpTestingController;
  let service: UserAuthenticationStateService;
  let state: AuthenticationState;
  let isLoggedIn: boolean;
  /** What others hear, in order. */
  let log: unknown[];
  let opened: NavigationRequest[];

  function start(user: object = {}, path = '/') {
    window.history.replaceState(null, '', path);
    localStorage.setItem('qy-main-app', JSON.stringify({ user }));
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(withInterceptors([userAuthInterceptor, httpErrorInterceptor])),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
        { provide: TrackingService, useClass: class extends TrackingService {} },
      ],
    });
    http = TestBed.inject(HttpTestingController);
    service = TestBed.inject(UserAuthenticationStateService);
    log = [];
    opened = [];
    service.state$.subscribe(value => (state = value));
    service.isUserLoggedIn$.subscribe(value => (isLoggedIn = value));
    TestBed.inject(SessionEndService).sessionEnd$.subscribe(() => log.push(['end', state.data?.userId]));
    TestBed.inject(TrackingService).logEvent$.subscribe(event => log.push(event));
    TestBed.inject(NavigationService).changeUrlEvent$.subscribe(request => opened.push(request));
  }
  const restart = (user?: object, path?: string) => {
    TestBed.resetTestingModule();
    start(user, path);
  };
  const showPage = (url: string) =>
    vi.spyOn(TestBed.inject(NavigationService), 'getTargetUrl').mockReturnValue(url);
  const send = (url = dataUrl) => {
    TestBed.inject(HttpClient)
      .get(url)
      .subscribe({ error: () => log.push('failure reached the caller') });
    return http.expectOne(url);
  };
  const refuse = { status: 401, statusText: 'Unauthorized' };

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    start();
  });

  afterEach(() => {
    vi.useRealTimers();
    http.verify();
    window.history.replaceState(null, '', '/');
    localStorage.clear();
  });

  it('signs in by password, survives a restart, and signs out', () => {
    service.setUserCredentialsFormEvent$.next(credentials);
    service.loginEvent$.next(credentials);
    const login = http.expectOne(loginUrl);
    expect(login.request.body).toEqual({ ...credentials, loginAsEmail: '', with2FA: true });
    login.flush({ data: ticket(7) });
    expect(state).toMatchObject({
      loading: true,
      data: { email: credentials.email, userId: '7' },
      credentialsForm: {},
    });
    expect([isLoggedIn, log]).toEqual([true, ['login']]);
    expect(send().request.headers.get('Authorization')).toBe('Bearer token-7');

    restart({ ...stored(), credentials: { ...stored().credentials, tokenType: 'odd' } });
    expect(isLoggedIn).toBe(true);
    expect(send().request.headers.get('Authorization')).toBe('Bearer token-7');

    service.logoutEvent$.next();
    service.logoutEvent$.next();
    expect([isLoggedIn, stored()]).toEqual([false, { credentials: {} }]);
    const logout = http.expectOne({ method: 'DELETE', url: logoutUrl });
    expect(logout.request.headers.get('Authorization')).toBe('Bearer token-7');
    logout.flush(null, { status: 500, statusText: 'Down' });
    expect(log).toEqual([['end', undefined]]);
    expect(opened).toEqual([{ url: '/login', queryParams: {} }]);
    expect(send().request.headers.has('Authorization')).toBe(false);
  });

  it.each([
    ['an expired session', { expiresAt: '2020-01-01T00:00:00Z' }, '/', false],
    ['an unreadable expiry', { expiresAt: 'soon' }, '/', false],
    ['a missing token', { accessToken: '' }, '/', false],
    ['a token that no header can carry', { accessToken: 'a€' }, '/', false],
    ['a token of two lines', { accessToken: 'a\nb' }, '/', false],
    ['an expiry that is no text', { expiresAt: {} }, '/', false],
    ['an agent who is about to sign in', {}, '/start-agent', false],
    ['a running session', {}, '/', true],
  ])('restores %s at the start', (_, change, path, expected) => {
    restart({ credentials: { ...ticket('7'), ...change } }, path);
    expect(isLoggedIn).toBe(expected);
    // Without a session there is nothing to tell the server.
    service.logoutEvent$.next({ skipRedirect: true });
    expect(http.match(logoutUrl)).toHaveLength(expected ? 1 : 0);
    expect(opened).toEqual([]);
  });

  it('signs in on a device whose clock is far ahead, and goes by the clock once it is right', () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    const hour = 3_600_000;
    const now = Date.now();
    const session = ticket(7);
    vi.setSystemTime(now + 1000 * hour);
    service.loginSuccessfulEvent$.next(session);
    expect(isLoggedIn).toBe(true);
    const seen = [1010, 0.5, 2, 1010].map(hours => {
      vi.setSystemTime(now + hours * hour);
      restart(stored());
      return isLoggedIn;
    });
    expect(seen).toEqual([true, true, false, false]);
  });

  it('tells the server of a sign-out once it has all changes, whoever has signed in since', () => {
    const change$ = new Subject<void>();
    change$.pipe(TestBed.inject(ChangeOrderService).inOrder('label')).subscribe();
    service.loginSuccessfulEvent$.next(ticket(7));
    service.logoutEvent$.next({ status: UserStatus.USER_DELETED });
    expect(opened).toEqual([{ url: '/login', queryParams: { status: 'user-deleted' } }]);
    service.loginSuccessfulEvent$.next(ticket(8));
    http.expectNone(logoutUrl);
    change$.complete();
    const logout = http.expectOne(logoutUrl);
    expect(logout.request.headers.get('Authorization')).toBe('Bearer token-7');
    logout.flush(null, refuse);
    expect([isLoggedIn, stored().credentials?.userId]).toEqual([true, '8']);
  });

  it('ends the session of one user before that of another begins, and only then', () => {
    service.loginSuccessfulEvent$.next(ticket('7'));
    service.loginSuccessfulEvent$.next(ticket(7, 'newer'));
    service.loginSuccessfulEvent$.next({ ...ticket(8), isAgent: true });
    expect(log).toEqual(['login', 'login', ['end', '7'], 'login']);
    expect(state).toMatchObject({ isAgent: true, data: { userId: '8' } });
  });

  it('ends the session when the server refuses its token, not when it refuses another', () => {
    const early = send();
    service.loginSuccessfulEvent$.next(ticket(7, 'old'));
    const old = send();
    service.loginSuccessfulEvent$.next(ticket(7));
    log = [];
    early.flush(null, refuse);
    old.flush(null, refuse);
    send('https://elsewhere.example/picture').flush(null, refuse);
    send().flush(null, { status: 404, statusText: 'Not found' });
    expect(http.match(logoutUrl)).toEqual([]);
    send().flush(null, refuse);
    http.expectOne(logoutUrl).flush(null, refuse);
    expect(isLoggedIn).toBe(false);
    const failures = Array(4).fill('failure reached the caller');
    expect(log).toEqual([...failures, ['end', undefined], 'failure reached the caller']);
    expect(opened).toEqual([
      { url: '/login', queryParams: { status: 'session-expired', returnUrl: '' }, replacesPage: true },
    ]);
  });

  it.each([
    [
      '/login?returnUrl=%2Freports%3Fyear%3D2024',
      [{ status: 'session-expired', returnUrl: '/reports?year=2024' }],
      true,
    ],
    ['/login?m=code', [], true],
    ['/reset-password/code', [], false],
    ['/reports?year=2024', [{ status: 'session-expired', returnUrl: '/reports?year=2024' }], false],
  ])('leads on from %s when an old session is refused', (page, queries, keepsLinks) => {
    restart({ credentials: { ...ticket(7), expiresAt: '2020-01-01T00:00:00Z' } });
    showPage(page);
    service.loadSsoLinksEvent$.next();
    http.expectOne(`${backendUrlV2}/v1/sso`).flush({ google: 'https://google.example/?a=1' });
    send().flush(null, refuse);
    expect(opened.map(({ queryParams }) => queryParams)).toEqual(queries);
    expect('google' in state.ssoLinks).toBe(keepsLinks);
  });

  const changeInOtherTab = (credentials: object) => {
    localStorage.setItem('qy-main-app', JSON.stringify({ user: { credentials }, hideWelcomeCard: false }));
    window.dispatchEvent(new StorageEvent('storage', { key: 'qy-main-app' }));
  };

  it('leaves the session to which another tab has signed in since', () => {
    showPage('/register');
    changeInOtherTab(ticket(7, 'newer'));
    // The sign-in page ends the session that was there before.
    service.logoutEvent$.next({ status: UserStatus.SESSION_EXPIRED, skipRedirect: true });
    expect([isLoggedIn, stored().credentials?.accessToken]).toEqual([false, 'newer']);

    service.loginSuccessfulEvent$.next(ticket(7));
    service.logoutEvent$.next();
    http.expectOne(logoutUrl).flush(null);
    expect(stored().credentials).toEqual({});
  });

  const newVisit = { isNewVisit: true, reload: true };
  const status = 'account-changed';
  const dashboard = [{ ...newVisit, url: '/dashboard', queryParams: { status } }];
  const signIn = [{ ...newVisit, url: '/login', queryParams: { status, returnUrl: '/reports' } }];
  it.each([
    ['a sign-out', 7, {}, null, [['end', undefined]], [{ url: '/login', queryParams: {} }]],
    ['a newer session', 7, ticket('7', 'newer'), 'Bearer newer', [], []],
    ['another account', 7, ticket('8'), 'Bearer token-8', [['end', '7']], dashboard],
    ['a sign-in', null, ticket('8'), 'Bearer token-8', [], signIn],
  ])('follows %s in another tab', (_, userId, credentials, authorization, heard, expected) => {
    showPage('/login?returnUrl=%2Freports&status=user-deleted');
    if (userId) {
      showPage('/transactions');
      service.loginSuccessfulEvent$.next(ticket(userId));
    }
    log = [];
    changeInOtherTab(credentials);
    expect([service.getAuthorization(), log, opened]).toEqual([authorization, heard, expected]);
  });

  it('shows the welcome card to whom it greets, in all tabs, and not to the next person', () => {
    const { hideWelcomeCard$, hideWelcomeCardWriteEvent$ } = TestBed.inject(LocalStorageService);
    const isHidden: boolean[] = [];
    hideWelcomeCard$.subscribe(value => isHidden.push(value));
    service.loginSuccessfulEvent$.next(ticket(7));
    hideWelcomeCardWriteEvent$.next({ hideWelcomeCard: false });
    service.loginSuccessfulEvent$.next(ticket(7, 'newer'));
    expect(isHidden).toEqual([true, false]);
    service.loginSuccessfulEvent$.next(ticket(8));
    expect(isHidden).toEqual([true, false, true]);
    changeInOtherTab(ticket('9'));
    expect(isHidden).toEqual([true, false, true, false]);
  });

  it("never begins a session that can't be sent", () => {
    const handleError = vi.spyOn(TestBed.inject(ErrorHandler), 'handleError').mockReturnValue();
    service.loginSuccessfulEvent$.next(ticket(7, 'a\r\nb'));
    expect([isLoggedIn, stored().credentials, handleError.mock.calls.length]).toEqual([false, undefined, 1]);
  });

  it('hands over to the second factor, and words a failure', () => {
    const handOff = { loginToken: 'wait', twoFaForceDisabled: false };
    service.startTwoFaEvent$.subscribe(event => log.push(event));
    service.loginEvent$.next(credentials);
    http.expectOne(loginUrl).flush({ data: handOff });
    expect([log, state.loading, state.data]).toEqual([[handOff], false, null]);
    service.loginEvent$.next(credentials);
    http.expectOne(loginUrl).flush({ message: 'Wrong password' }, { status: 422, statusText: 'No' });
    expect(state).toMatchObject({ loading: false, error: 'Wrong password' });
    service.logoutEvent$.next({ skipRedirect: true });
    expect(state.error).toBeNull();
  });

  it('follows sign-in links one after the other and keeps their codes out of the log', async () => {
    service.magicLinkLoginResultEvent$.subscribe(result => log.push(result));
    const follow = async (code: string) => {
      service.magicLinkLoginEvent$.next(code);
      return vi.waitFor(() => http.expectOne(`${backendUrlV2}/v1/magicLink/${encodeURIComponent(code)}`));
    };
    const unknown = [{ message: 'Unknown link' }, { status: 404, statusText: 'No' }] as const;
    (await follow('a/b')).flush(...unknown);
    expect(vi.mocked(console.error).mock.calls).toEqual([[expect.any(String), 404, 'Unknown link']]);
    expect(state.error).toBe('Unknown link');
    (await follow('c')).flush({ data: ticket(7) });
    expect(log).toEqual([false, 'complete_registration', 'login', true]);
    expect(state).toMatchObject({ error: null, data: { email: '', userId: '7' } });
  });

  it('stores where the visitor came from', () => {
    restart({}, '/register?referral=J%C3%BCrgen');
    service.saveReferralDataToLocalStorageEvent$.next();
    expect(stored()).toEqual({ referralPartner: 'Jürgen', registerUrl: window.location.href });
  });
});
