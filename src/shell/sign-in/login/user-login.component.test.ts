import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter, withComponentInputBinding } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { provideDevice } from '@core/device/provide-device';
import { environmentRecord } from '@core/environment/environment';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { UserSettingsStateService } from '@data/user/settings/user-settings-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { UserLoginComponent } from './user-login.component';

const { backendUrlV2, app } = environmentRecord;
const usersUrl = `${backendUrlV2}/v1/users`;
const ticket = {
  accessToken: 'token',
  expiresAt: new Date(Date.now() + 3_600_000).toISOString(),
  tokenType: 'Bearer',
  userId: 7,
};
const user = {
  id: 7,
  email: 'ada@example.com',
  language: 'en',
  timezone: 'Europe/Berlin',
  asset: { id: 'eur', basketId: 203, ticker: 'EUR', basketType: 'fiat' },
};
const refusal = { status: 422, statusText: 'No' };

describe('UserLoginComponent', () => {
  let http: HttpTestingController;
  let harness: RouterTestingHarness;
  let page: HTMLElement;

  async function open(url: string) {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideTranslateService(),
        provideDevice(),
        provideRouter(
          [
            { path: 'login', component: UserLoginComponent },
            { path: '**', children: [] },
          ],
          withComponentInputBinding(),
        ),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    harness = await RouterTestingHarness.create(url);
    page = harness.routeNativeElement!;
  }

  const button = () => page.querySelector<HTMLButtonElement>('#app_login_button')!;
  const message = () => page.querySelector('[role="alert"]')?.textContent.trim();
  async function type(name: string, text: string) {
    const field = page.querySelector<HTMLInputElement>(`input:is([name="${name}"], [aria-label="${name}"])`)!;
    field.value = text;
    field.dispatchEvent(new Event('input'));
    await harness.fixture.whenStable();
  }
  async function submit() {
    button().click();
    button().click();
    await harness.fixture.whenStable();
    return http.expectOne(`${usersUrl}/login`);
  }
  async function flush(...[body, options]: Parameters<ReturnType<typeof http.expectOne>['flush']>) {
    const request = await vi.waitFor(() => http.expectOne({ method: 'GET', url: usersUrl }));
    request.flush(body, options);
    await harness.fixture.whenStable();
  }
  async function fillIn() {
    await type('email', 'ada@example.com');
    await type('password', 'secret');
  }

  it('signs in once for two taps, and leads on when the settings are there', async () => {
    await open('/login?returnUrl=%2Ftransactions%3Fpage%3D2');
    expect(button().disabled).toBe(true);
    await fillIn();
    const login = await submit();
    expect(login.request.body).toEqual({
      email: 'ada@example.com',
      password: 'secret',
      loginAsEmail: '',
      app,
      with2FA: true,
    });
    login.flush({ data: ticket });
    await flush({ data: user });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/transactions?page=2'));
  });

  it('leads on also when the settings do not arrive: the right password has signed people in', async () => {
    await open('/login');
    await fillIn();
    (await submit()).flush({ data: ticket });
    await flush({ message: 'Down' }, refusal);
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/dashboard?tabId=integrations'));
  });

  it('does not mind other loads of the settings that fail meanwhile', async () => {
    await open('/login');
    await fillIn();
    const login = await submit();
    TestBed.inject(UserSettingsStateService).settingsLoadFailureListener$.next({});
    login.flush({ data: ticket });
    await flush({ data: user });
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe('/dashboard?tabId=integrations'));
  });

  it('takes what went wrong along when it closes', async () => {
    await open('/login');
    await fillIn();
    (await submit()).flush({ message: 'Down for maintenance' }, refusal);
    await harness.fixture.whenStable();
    expect(message()).toBe('Down for maintenance');
    await harness.navigateByUrl('/maintenance');
    await harness.navigateByUrl('/login');
    page = harness.routeNativeElement!;
    expect([message(), !!button()]).toEqual([undefined, true]);
  });

  it('leaves a sign-in by link to the link', async () => {
    await open('/login');
    TestBed.inject(UserAuthenticationStateService).loginSuccessfulEvent$.next(ticket);
    await new Promise(resolve => setTimeout(resolve, 5));
    http.expectNone({ method: 'GET', url: usersUrl });
  });

  it('leads an advisor who leaves the sign-in for a client back to their own', async () => {
    await open('/login?agent=true');
    await fillIn();
    await type('Login as User', 'client@example.com');
    (await submit()).flush({ data: { loginToken: 'of the client', twoFaForceDisabled: false } });
    await harness.navigateByUrl('/login');
    const own = await submit();
    expect(own.request.body).toMatchObject({ loginAsEmail: '' });
    own.flush({ message: 'No' }, refusal);
    await harness.navigateByUrl('/login?agent=true');
    await type('Login as User', 'client@example.com');
    const late = await submit();
    await harness.navigateByUrl('/login');
    expect(late.cancelled).toBe(true);
  });

  it('leads Back at the code to the password', async () => {
    await open('/login');
    await fillIn();
    (await submit()).flush({ data: { loginToken: 'wait', twoFaForceDisabled: false } });
    const layers = TestBed.inject(ClosableLayersService);
    (await vi.waitFor(() => layers.getTopmost() ?? expect.fail())).close();
    await harness.fixture.whenStable();
    expect([page.querySelector('user-two-fa-input'), layers.getTopmost()]).toEqual([null, undefined]);
    expect(page.querySelector<HTMLInputElement>('input[name="password"]')?.value).toBe('secret');
  });

  it('goes back to the password when the second factor comes too late', async () => {
    await open('/login');
    await fillIn();
    (await submit()).flush({ data: { loginToken: 'wait', twoFaForceDisabled: false } });
    await harness.fixture.whenStable();
    const boxes = () => [...page.querySelectorAll<HTMLInputElement>('user-two-fa-input input')];
    const enterCode = async (code: string) => {
      boxes()
        .slice(0, code.length)
        .forEach((box, index) => {
          box.value = code.charAt(index);
          box.dispatchEvent(new Event('input'));
        });
      await harness.fixture.whenStable();
      expect(document.activeElement).toBe(boxes()[5]);
      button().click();
      await harness.fixture.whenStable();
      return http.match(`${usersUrl}/2fa/auth`);
    };
    expect(await enterCode('12345')).toEqual([]);
    const [wrong] = await enterCode('123456');
    expect(wrong?.request.body).toEqual({ token: '123456', loginToken: 'wait', doNotAskAgain: false });
    expect(button().disabled && boxes().every(box => box.disabled)).toBe(true);
    wrong?.flush({ message: 'Wrong code' }, refusal);
    await harness.fixture.whenStable();
    expect([message(), button().disabled]).toEqual(['Wrong code', false]);
    expect(document.activeElement).toBe(boxes()[0]);

    const [late] = await enterCode('000000');
    late?.flush({ errorKey: 'twoFaTimedOut', message: 'Too late' }, refusal);
    await harness.fixture.whenStable();
    expect([message(), boxes()]).toEqual(['Too late', []]);
    expect(page.querySelector<HTMLInputElement>('input[name="password"]')?.value).toBe('secret');
  });
});
