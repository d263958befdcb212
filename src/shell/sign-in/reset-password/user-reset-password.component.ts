import { AsyncPipe, Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { LostAnswerError } from '@core/errors/lost-answer';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { UserQuilloryInfoComponent } from '@shell/user-widgets/quillory-info/user-quillory-info.component';
import { PasswordStrengthComponent } from '@ui/display/password-strength/password-strength.component';
import { Subject, combineLatest, map, startWith, withLatestFrom } from 'rxjs';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { fieldError, fromControl } from '@core/forms/form-signals';
import { PageSwitchComponent } from '../form/page-switch.component';
import { PasswordFieldComponent } from '@ui/forms/password-field.component';
import { SubmitButtonComponent } from '../form/submit-button.component';
import { injectSubmission } from '../form/submission';
import { UserResetPasswordService } from './user-reset-password.service';

/** The page behind the link of the mail: takes the new password. */
@Component({
  selector: 'user-reset-password',
  imports: [
    AsyncPipe,
    DsCardBodyComponent,
    DsCardComponent,
    FormMessageComponent,
    PageSwitchComponent,
    PasswordFieldComponent,
    PasswordStrengthComponent,
    SubmitButtonComponent,
    TranslatePipe,
    UserQuilloryInfoComponent,
  ],
  templateUrl: './user-reset-password.component.html',
  host: { class: 'block' },
  providers: [UserResetPasswordService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserResetPasswordComponent {
  private readonly userResetPasswordService = inject(UserResetPasswordService);
  private readonly hiddenCode = inject(Location).getState() as { token?: string } | null;
  private readonly token$ = inject(ActivatedRoute).paramMap.pipe(
    map(params => params.get('token') ?? this.hiddenCode?.token),
  );

  readonly resetPasswordForm = new FormGroup({
    newPassword: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.minLength(6)],
    }),
  });

  readonly resetPasswordEvent$ = new Subject<void>();
  readonly showPasswordEvent$ = new Subject<boolean>();

  readonly vm$ = combineLatest({
    showPassword: this.showPasswordEvent$.pipe(startWith(false)),
    token: this.token$,
    submission: injectSubmission(this.resetPasswordEvent$.pipe(withLatestFrom(this.token$)), {
      request: ([, token]) =>
        this.userResetPasswordService.resetPassword(this.newPassword.value, token ?? ''),
      toError: failure => {
        this.mayBeSaved ||= failure instanceof LostAnswerError;
        return true;
      },
    }),
  });
  /** An answer got lost. A later try may be refused because that one has used up the link. */
  protected mayBeSaved = false;

  protected readonly newPassword = this.resetPasswordForm.controls.newPassword;
  protected readonly isInvalid = fromControl(this.newPassword, () => this.newPassword.invalid);
  protected readonly password = fromControl(this.newPassword, () => this.newPassword.value);
  protected readonly passwordError = fieldError(this.newPassword, {
    required: 'input.password.error.required',
    minlength: 'input.password.error.minLength',
  });

  protected readonly Routes = NavigationRoutes;
  protected readonly Icon = DsIconType;
}
