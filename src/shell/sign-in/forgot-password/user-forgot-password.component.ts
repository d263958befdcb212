import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { NavigationRoutes, UserStatus } from '@core/navigation/navigation-routes';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentTypes, DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { UserQuilloryInfoComponent } from '@shell/user-widgets/quillory-info/user-quillory-info.component';
import { UserRecaptchaInfoComponent } from '@shell/user-widgets/recaptcha-info/user-recaptcha-info.component';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { fieldError, fromControl } from '../form/form-signals';
import { UserForgotPasswordService } from './user-forgot-password.service';

/** For people who forgot their password: sends them a link to a new one. */
@Component({
  selector: 'user-forgot-password',
  imports: [
    CalloutComponent,
    DsButtonComponent,
    DsCardBodyComponent,
    DsCardComponent,
    DsInputComponent,
    DsLoadingSpinnerComponent,
    ReactiveFormsModule,
    RouterLink,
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
  protected readonly Icon = DsIconType;
  protected readonly Type = DsComponentTypes;
  protected readonly InputType = DsInputTypes;
  protected readonly Callout = CalloutType;
}
