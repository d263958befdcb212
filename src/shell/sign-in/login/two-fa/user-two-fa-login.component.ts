import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  afterRenderEffect,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { ClosableLayersService } from '@core/navigation/closable-layers.service';
import type { AuthenticateTwoFaRequest } from '@data/user/two-fa/two-fa';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsCheckedState, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { UserTwoFaInputComponent } from '@shell/user-widgets/two-fa-input/user-two-fa-input.component';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { fromControl } from '@core/forms/form-signals';
import { SubmitButtonComponent } from '../../form/submit-button.component';
import { SubmitOnEnterDirective } from '../../form/submit-on-enter.directive';
import { TwoFaMode } from './two-fa-mode';

/** How long a browser stays trusted; the server decides, this is what the user reads. */
const TRUSTED_DAYS = 30;

/** The second step of the sign-in: a one-time code or, for those who lost their authenticator app, the recovery code. */
@Component({
  selector: 'user-two-fa-login',
  imports: [
    DsButtonComponent,
    DsCheckboxComponent,
    DsInputComponent,
    FormMessageComponent,
    PageHeadingDirective,
    ReactiveFormsModule,
    SubmitButtonComponent,
    SubmitOnEnterDirective,
    TranslatePipe,
    UserTwoFaInputComponent,
  ],
  templateUrl: './user-two-fa-login.component.html',
  host: { class: 'block', '(keydown.escape)': 'cancel()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserTwoFaLoginComponent {
  readonly loading = input.required<boolean>();
  readonly loginToken = input.required<string>();
  readonly error = input('');

  readonly login = output<AuthenticateTwoFaRequest>();
  readonly cancelLogin = output();

  private readonly codeField = viewChild(UserTwoFaInputComponent);

  readonly mode = signal(TwoFaMode.TOKEN);
  private readonly triedMode = signal(TwoFaMode.TOKEN);
  /** What was wrong with the code says nothing about the recovery code. */
  protected readonly shownError = computed(() => (this.triedMode() === this.mode() ? this.error() : ''));
  readonly twoFaForm = new FormGroup({
    token: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.minLength(6)],
    }),
    doNotAskAgain: new FormControl(false, { nonNullable: true }),
  });
  readonly recoveryForm = new FormGroup({
    recoveryCode: new FormControl('', { nonNullable: true, validators: Validators.required }),
  });

  protected readonly Mode = TwoFaMode;
  protected readonly Type = DsComponentTypes;
  protected readonly trustedDays = { days: TRUSTED_DAYS };

  protected readonly trustState = fromControl(this.twoFaForm, () =>
    this.twoFaForm.getRawValue().doNotAskAgain ? DsCheckedState.CHECKED : DsCheckedState.UNCHECKED,
  );
  // Not `valid`: a form that is locked during a request is neither valid nor invalid.
  private readonly isTokenInvalid = fromControl(this.twoFaForm, () => this.twoFaForm.invalid);
  private readonly isRecoveryCodeInvalid = fromControl(this.recoveryForm, () => this.recoveryForm.invalid);
  protected readonly canSubmit = computed(() => {
    const isInvalid = this.mode() === TwoFaMode.TOKEN ? this.isTokenInvalid() : this.isRecoveryCodeInvalid();
    return !this.loading() && !isInvalid;
  });

  constructor() {
    effect(() => {
      const change = this.loading() ? 'disable' : 'enable';
      this.twoFaForm[change]({ emitEvent: false });
      this.recoveryForm[change]({ emitEvent: false });
    });
    // The lock during the request has taken the focus from the code, which has to be typed again now.
    afterRenderEffect(() => {
      if (!this.loading() && this.shownError()) untracked(() => this.codeField()?.focusOnFirstDigit());
    });
    // Back leads to the password, not away from a sign-in that is half done.
    inject(DestroyRef).onDestroy(inject(ClosableLayersService).add({ close: () => this.cancel() }));
  }

  protected submit(): void {
    if (!this.canSubmit()) return;
    this.triedMode.set(this.mode());
    const { token, doNotAskAgain } = this.twoFaForm.getRawValue();
    const request =
      this.mode() === TwoFaMode.TOKEN
        ? { token, doNotAskAgain }
        : { token: this.recoveryForm.getRawValue().recoveryCode.trim(), doNotAskAgain: false };
    this.login.emit({ ...request, loginToken: this.loginToken() });
  }

  protected toggleTrust(): void {
    const { doNotAskAgain } = this.twoFaForm.controls;
    doNotAskAgain.setValue(!doNotAskAgain.value);
  }

  protected cancel(): void {
    if (!this.loading()) this.cancelLogin.emit();
  }
}
