import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { environmentRecord } from '@core/environment/environment';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { provideTranslateService } from '@ngx-translate/core';
import { TwoFaStateService } from './two-fa-state.service';

const url = `${environmentRecord.backendUrlV2}/v1/users/2fa`;
const refusal = { status: 422, statusText: 'No' };

describe('TwoFaStateService', () => {
  let http: HttpTestingController;
  let service: TwoFaStateService;
  let session: UserAuthenticationStateService;
  let seen: { loading?: boolean; error?: string | null; loginToken?: string | null };
  let log: unknown[];

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => undefined);
    localStorage.clear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideRouter([{ path: '**', children: [] }]),
        provideTranslateService(),
      ],
    });
    http = TestBed.inject(HttpTestingController);
    session = TestBed.inject(UserAuthenticationStateService);
    service = TestBed.inject(TwoFaStateService);
    seen = {};
    log = [];
    service.loading$.subscribe(loading => (seen.loading = loading));
    service.error$.subscribe(error => (seen.error = error));
    service.loginToken$.subscribe(loginToken => (seen.loginToken = loginToken));
    service.authenticateTwoFaErrorEvent$.subscribe(event => log.push(['error', event]));
    service.cancelTwoFaEvent$.subscribe(event => log.push(['cancel', event]));
    session.loginSuccessfulEvent$.subscribe(({ userId }) => log.push(['signed in', userId]));
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => log.push(['snackbar', id]));
  });

  afterEach(() => http.verify());

  const authenticate = () => {
    const dto = { token: '123456', loginToken: 'wait', doNotAskAgain: true };
    service.authenticateTwoFaEvent$.next({ dto });
    const request = http.expectOne({ method: 'POST', url: `${url}/auth` });
    expect(request.request.body).toEqual(dto);
    return request;
  };

  it('lets a wrong code be corrected, and goes back to the password when time is up', () => {
    session.startTwoFaEvent$.next({ loginToken: 'wait', twoFaForceDisabled: false });
    authenticate().flush({ message: 'Wrong code' }, refusal);
    expect(seen).toEqual({ loading: false, error: 'Wrong code', loginToken: 'wait' });
    authenticate().flush({ message: 'Too late', errorKey: 'twoFaTimedOut' }, refusal);
    expect(log).toEqual([
      ['error', { error: 'Wrong code', errorKey: undefined }],
      ['error', { error: 'Too late', errorKey: 'twoFaTimedOut' }],
      ['cancel', { error: 'Too late' }],
    ]);
    expect(seen).toMatchObject({ loading: false, error: 'Too late' });
    service.cancelTwoFaEvent$.next({});
    expect(seen.error).toBeNull();
  });

  it('completes the sign-in and stays busy until the page closes, also after the session of somebody else', () => {
    const ticket = { accessToken: 'a', tokenType: 'Bearer', expiresAt: '2020-01-01T00:00:00Z' };
    session.loginSuccessfulEvent$.next({ ...ticket, userId: 1 });
    authenticate().flush({ data: { ...ticket, userId: 2, twoFaForceDisabled: true } });
    expect(log).toEqual([
      ['signed in', 1],
      ['signed in', 2],
      ['snackbar', 'twoFaForceDisabled'],
    ]);
    expect(seen.loading).toBe(true);
    service.stopLoadingEvent$.next();
    expect(seen.loading).toBe(false);
  });

  it('switches the second factor on and off', () => {
    service.initializeTwoFaSuccessEvent$.subscribe(event => log.push(event));
    service.enableTwoFaSuccessEvent$.subscribe(() => log.push('on'));
    service.disableTwoFaErrorEvent$.subscribe(event => log.push(event));
    const init = { qrcode: 'data:,', code: 'KEY', recoveryKey: 'R' };
    service.initializeTwoFaEvent$.next();
    http.expectOne({ method: 'POST', url: `${url}/init` }).flush(init);
    service.enableTwoFaEvent$.next({ dto: { token: '1' } });
    http.expectOne({ method: 'POST', url }).flush(null);
    service.disableTwoFaEvent$.next({ dto: { token: '2', password: 'p' } });
    const disable = http.expectOne({ method: 'DELETE', url });
    expect([disable.request.body, seen.loading]).toEqual([{ token: '2', password: 'p' }, true]);
    disable.flush({ message: 'Wrong password' }, refusal);
    expect(log).toEqual([
      { init },
      'on',
      { request: { dto: { token: '2', password: 'p' } }, error: 'Wrong password' },
    ]);
    expect(seen.loading).toBe(false);
  });
});
