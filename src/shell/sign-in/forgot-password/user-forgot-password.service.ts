import { Injectable, inject } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { getApiError } from '@core/errors/api-error';
import { injectEffects } from '@core/state/effects';
import { UserDataService } from '@data/user/account/user-data.service';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { Subject, map, take } from 'rxjs';
import { injectSubmission } from '../form/submission';

/** Asks for the mail with the link that sets a new password. */
@Injectable()
export class UserForgotPasswordService {
  private readonly userDataService = inject(UserDataService);

  readonly email = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });

  readonly submitEvent$ = new Subject<string>();

  private readonly submission$ = injectSubmission(this.submitEvent$, {
    request: email => this.userDataService.resetPassword(email),
    toError: getApiError,
  });
  readonly loading$ = this.submission$.pipe(map(({ loading }) => loading));
  readonly success$ = this.submission$.pipe(map(({ success }) => success));
  readonly error$ = this.submission$.pipe(map(({ error }) => error));

  constructor() {
    // Whoever comes from the sign-in has typed the address already.
    const { credentialsForm$ } = inject(UserAuthenticationStateService);
    injectEffects().register(credentialsForm$.pipe(take(1)), ({ email = '' }) => this.email.setValue(email));
  }
}
