import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  input,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { AuthenticateTwoFaRequest } from '@data/user/two-fa/two-fa';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { NoInternetComponent } from '@shell/root/no-internet/no-internet.component';
import { loadSignedInPagesAhead } from '@shell/routes/load-ahead';
import { MissingPageService } from '@shell/start-up/missing-page.service';
import { UserQuilloryInfoComponent } from '@shell/user-widgets/quillory-info/user-quillory-info.component';
import { UserSsoButtonsComponent } from '@shell/user-widgets/sso-buttons/user-sso-buttons.component';
import { fieldError, fromControl } from '@core/forms/form-signals';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { PageSwitchComponent } from '../form/page-switch.component';
import { PasswordFieldComponent } from '@ui/forms/password-field.component';
import { SubmitButtonComponent } from '../form/submit-button.component';
import { SubmitOnEnterDirective } from '../form/submit-on-enter.directive';
import { TextDividerComponent } from '../form/text-divider.component';
import { LoginStep } from './login-step';
import { STATUS_MESSAGES } from './status-messages';
import { UserTwoFaLoginComponent } from './two-fa/user-two-fa-login.component';
import { UserLoginService } from './user-login.service';

/** The front door: the password, and a second factor where the account has one. */
@Component({
  selector: 'user-login',
  imports: [
    DsCardBodyComponent,
    DsCardComponent,
    DsInputComponent,
    FormMessageComponent,
    InTurnDirective,
    NoInternetComponent,
    PageSwitchComponent,
    PasswordFieldComponent,
    ReactiveFormsModule,
    RouterLink,
    SubmitButtonComponent,
    SubmitOnEnterDirective,
    TextDividerComponent,
    TranslatePipe,
    UserQuilloryInfoComponent,
    UserSsoButtonsComponent,
    UserTwoFaLoginComponent,
  ],
  templateUrl: './user-login.component.html',
  host: { class: 'block' },
  providers: [UserLoginService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserLoginComponent {
  private readonly twoFaState = inject(TwoFaStateService);
  protected readonly userLoginService = inject(UserLoginService);
  protected readonly missingPage = inject(MissingPageService);

  /** The two come from the address. */
  readonly agent = input<string>();
  readonly status = input<string>();

  protected readonly isAgentMode = computed(() => this.agent() === 'true');
  protected readonly statusMessage = computed(() => STATUS_MESSAGES.get(this.status()));

  protected readonly form = this.userLoginService.form;
  protected readonly isInvalid = fromControl(this.form, () => this.form.invalid);
  protected readonly emailError = fieldError(this.form.controls.email, {
    required: 'input.email.error.required',
    email: 'input.email.error.invalid',
  });
  protected readonly passwordError = fieldError(this.form.controls.password, {
    required: 'input.password.error.required',
  });

  protected readonly step = toSignal(this.userLoginService.step$, { requireSync: true });
  protected readonly showPassword = toSignal(this.userLoginService.showPassword$, { requireSync: true });
  protected readonly ssoLinks = toSignal(this.userLoginService.ssoLinks$, { requireSync: true });
  protected readonly loading = toSignal(this.userLoginService.userLoginLoading$, { requireSync: true });
  private readonly loginError = toSignal(this.userLoginService.userLoginError$, { requireSync: true });

  protected readonly twoFaLoading = toSignal(this.twoFaState.loading$, { requireSync: true });
  protected readonly twoFaError = toSignal(this.twoFaState.error$, { requireSync: true });
  protected readonly loginToken = toSignal(this.twoFaState.loginToken$, { requireSync: true });
  protected readonly error = computed(() => this.loginError() || this.twoFaError());

  protected readonly Step = LoginStep;
  protected readonly Routes = NavigationRoutes;
  protected readonly InputType = DsInputTypes;
  protected readonly loadAhead = loadSignedInPagesAhead;

  constructor() {
    this.userLoginService.loadSsoLinksEvent$.next();
    this.userLoginService.saveReferralDataToLocalStorageEvent$.next();
    inject(DestroyRef).onDestroy(() => this.twoFaState.stopLoadingEvent$.next());
    // Whoever leaves the sign-in for a client signs in as themselves.
    effect(onCleanup => {
      if (!this.isAgentMode()) return;
      onCleanup(() => {
        this.form.controls.loginAsEmail.reset();
        this.userLoginService.cancelLoginEvent$.next();
        this.userLoginService.cancelTwoFaEvent$.next({});
      });
    });
  }

  protected signIn(): void {
    this.userLoginService.loginEvent$.next(this.form.getRawValue());
  }

  protected authenticateTwoFa(dto: AuthenticateTwoFaRequest): void {
    this.twoFaState.authenticateTwoFaEvent$.next({ dto });
  }
}
