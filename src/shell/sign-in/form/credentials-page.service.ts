import { Directive, inject } from '@angular/core';
import type { FormControl } from '@angular/forms';
import { injectEffects } from '@core/state/effects';
import { UserAuthenticationStateService } from '@data/user/session/user-authentication-state.service';
import { rxState } from '@rx-angular/state';
import { Subject, merge, take } from 'rxjs';

interface CredentialsControls {
  email: FormControl<string>;
  password: FormControl<string>;
}

/** What sign-in and registration share: both ask for an e-mail address and a password, or offer a single sign-on. */
@Directive()
export abstract class CredentialsPageService {
  protected readonly authentication = inject(UserAuthenticationStateService);
  protected readonly effects = injectEffects();

  readonly loadSsoLinksEvent$ = this.authentication.loadSsoLinksEvent$;
  readonly saveReferralDataToLocalStorageEvent$ = this.authentication.saveReferralDataToLocalStorageEvent$;
  readonly setUserCredentialsFormEvent$ = this.authentication.setUserCredentialsFormEvent$;
  readonly toggleShowPasswordEvent$ = new Subject<void>();

  readonly ssoLinks$ = this.authentication.ssoLinks$;
  readonly showPassword$ = rxState<{ showPassword: boolean }>(({ set, connect }) => {
    set({ showPassword: false });
    connect('showPassword', this.toggleShowPasswordEvent$, ({ showPassword }) => !showPassword);
  }).select('showPassword');

  /** Starts with what was typed on the page before, and hands on what is typed here. */
  protected carryCredentials({ email, password }: CredentialsControls): void {
    this.effects.register(this.authentication.credentialsForm$.pipe(take(1)), typed => {
      email.setValue(typed.email ?? '');
      password.setValue(typed.password ?? '');
    });
    this.effects.register(merge(email.valueChanges, password.valueChanges), () =>
      this.setUserCredentialsFormEvent$.next({ email: email.value, password: password.value }),
    );
  }
}
