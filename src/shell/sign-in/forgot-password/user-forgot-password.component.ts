import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { NavigationRoutes, UserStatus } from '@core/navigation/navigation-routes';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { UserQuilloryInfoComponent } from '@shell/user-widgets/quillory-info/user-quillory-info.component';
import { UserRecaptchaInfoComponent } from '@shell/user-widgets/recaptcha-info/user-recaptcha-info.component';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { fieldError, fromControl } from '@core/forms/form-signals';
import { PageSwitchComponent } from '../form/page-switch.component';
import { SubmitButtonComponent } from '../form/submit-button.component';
import { UserForgotPasswordService } from './user-forgot-password.service';

/** For people who forgot their password: sends them a link to a new one. */
@Component({
  selector: 'user-forgot-password',
  imports: [
    DsCardBodyComponent,
    DsCardComponent,
    DsInputComponent,
    FormMessageComponent,
    PageSwitchComponent,
    ReactiveFormsModule,
    SubmitButtonComponent,
    TranslatePipe,
    UserQuilloryInfoComponent,
    UserRecaptchaInfoComponent,
  ],
  templateUrl: './user-forgot-password.component.html',
  host: { class: 'block' },
  providers: [UserForgotPasswordService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserForgotPasswordComponent {
  protected readonly userForgotPasswordService = inject(UserForgotPasswordService);

  /** Why people land here; comes from the address. */
  readonly status = input<UserStatus>();

  protected readonly hasLinkExpired = computed(
    () => this.status() === UserStatus.RESET_PASSWORD_VALIDATION_FAIL,
  );

  protected readonly email = this.userForgotPasswordService.email;
  protected readonly isInvalid = fromControl(this.email, () => this.email.invalid);
  protected readonly emailError = fieldError(this.email, {
    required: 'input.email.error.required',
    email: 'input.email.error.invalid',
  });

  protected readonly loading = toSignal(this.userForgotPasswordService.loading$, { requireSync: true });
  protected readonly success = toSignal(this.userForgotPasswordService.success$, { requireSync: true });
  protected readonly error = toSignal(this.userForgotPasswordService.error$, { requireSync: true });

  protected readonly Routes = NavigationRoutes;
  protected readonly InputType = DsInputTypes;
}
