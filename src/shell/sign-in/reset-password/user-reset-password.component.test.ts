import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { LostAnswerError } from '@core/errors/lost-answer';
import { UserDataService } from '@data/user/account/user-data.service';
import { provideTranslateService } from '@ngx-translate/core';
import { throwError } from 'rxjs';
import { UserResetPasswordComponent } from './user-reset-password.component';

const LOST = new LostAnswerError(new HttpErrorResponse({ status: 0 }));
const REFUSED = new HttpErrorResponse({ status: 404 });

it.each<[string, boolean, HttpErrorResponse[]]>([
  ['client.answerLost', true, [LOST]],
  // The first try may have used up the link.
  ['client.answerLost', true, [LOST, REFUSED]],
  ['error.unknown', false, [REFUSED]],
])('says %s of a new password; another try: %s', (text, canTryAgain, failures) => {
  const answers = [...failures];
  TestBed.configureTestingModule({
    providers: [
      provideRouter([]),
      provideTranslateService(),
      {
        provide: UserDataService,
        useValue: { resetPasswordByToken: () => throwError(() => answers.shift()) },
      },
    ],
  });
  const fixture = TestBed.createComponent(UserResetPasswordComponent);
  const page = fixture.nativeElement as HTMLElement;
  fixture.componentInstance.resetPasswordForm.setValue({ newPassword: 'secret' });
  failures.forEach(() => fixture.componentInstance.resetPasswordEvent$.next());
  TestBed.tick();
  expect(page.querySelector('ui-callout')!.textContent.trim()).toBe(text);
  expect(!!page.querySelector('user-submit-button')).toBe(canTryAgain);
});
