import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { environmentRecord } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { UserDataService } from './user-data.service';

const registration = {
  email: 'ada@example.com',
  password: 'secret',
  registerUrl: 'https://app.example/register',
  language: 'en',
  isKor: false,
};

it.each<[string, string, unknown, (data: UserDataService) => Observable<unknown>]>([
  [
    'POST',
    'register',
    { ...registration, hasAcceptedTerms: true, referralPartner: 'friend' },
    data => data.register({ ...registration, acceptedTerms: true, referral: 'friend' }),
  ],
  ['POST', 'resetPassword', { email: 'a@b.c' }, data => data.resetPassword('a@b.c')],
  ['PATCH', 'resetPassword', { resetToken: 't', password: 'p' }, data => data.resetPasswordByToken('p', 't')],
  ['PATCH', 'changePassword', { newPassword: 'p' }, data => data.changePassword('p')],
  ['PATCH', 'changeEmail', { email: 'a@b.c' }, data => data.changeEmail('a@b.c')],
  ['DELETE', 'reset', null, data => data.resetUser()],
  ['PUT', 'delete', { hasAccepted: true }, data => data.delete(true)],
])('finishes %s %s also when the page that asked is left', (method, path, body, change) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  change(TestBed.inject(UserDataService)).subscribe().unsubscribe();
  const { cancelled, request } = TestBed.inject(HttpTestingController).expectOne({
    method,
    url: `${environmentRecord.backendUrlV2}/v1/users/${path}`,
  });
  expect([cancelled, request.body]).toEqual([false, body]);
});
