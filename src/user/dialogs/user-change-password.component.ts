/*
 * Takes a new password in a sidebar, with a strength display below the field and a switch to make
 * the text readable. The form control holds the value, and signals derived from it feed the
 * strength display, the error text and the disabled state of the button. Submitting passes the
 * value through `request` to the service provided with the panel, and `request` in turn tells the
 * template whether it is busy and what went wrong. The message after a success comes from the
 * service and does not depend on the panel.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { fieldError, fromControl } from '@core/forms/form-signals';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { PasswordStrengthComponent } from '@ui/display/password-strength/password-strength.component';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { PasswordFieldComponent } from '@ui/forms/password-field.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { UserChangePasswordService } from './user-change-password.service';

/** Takes a new password. */
@Component({
  selector: 'user-change-password',
  imports: [
    FormMessageComponent,
    PasswordFieldComponent,
    PasswordStrengthComponent,
    SidebarComponent,
    TranslatePipe,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.changePassword"
        [headerText]="'dialog.changePassword.heading' | translate"
        [isSubmitDisabled]="isInvalid()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send({ newPassword: newPassword.value })"
        (handleClose)="close()"
      >
        <user-password-field
          autocomplete="new-password"
          label="input.newPassword.label"
          [control]="newPassword"
          [isShown]="showPassword()"
          [shownIcon]="Icon.EYE"
          [hiddenIcon]="Icon.EYE_OFF"
          [error]="passwordError()"
          (toggle)="showPassword.set(!showPassword())"
        />
        <ui-password-strength class="mt-1" [password]="password()" />
        @if (request.error(); as error) {
          <user-form-message class="mt-3" [text]="error" />
        }
      </ui-sidebar>
    }
  `,
  providers: [UserChangePasswordService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserChangePasswordComponent extends ModalBaseComponent {
  private readonly userChangePasswordService = inject(UserChangePasswordService);

  /**
   * `minLength` ignores an empty value, so `required` has to reject it. Five characters fail and
   * six pass, so 'secret' is just long enough.
   */
  protected readonly newPassword = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.minLength(6)],
  });
  /**
   * Starts hidden; the field asks for a change through `toggle`, and the template flips the
   * signal.
   */
  protected readonly showPassword = signal(false);
  protected readonly isInvalid = fromControl(this.newPassword, () => this.newPassword.invalid);
  /**
   * A signal of its own, because the strength display takes the plain text and not the control.
   */
  protected readonly password = fromControl(this.newPassword, () => this.newPassword.value);
  /**
   * The key `minlength` is all lower case because Angular reports the error under that name,
   * unlike the validator's own `minLength`.
   */
  protected readonly passwordError = fieldError(this.newPassword, {
    required: 'input.password.error.required',
    minlength: 'input.password.error.minLength',
  });
  /**
   * The service's `submit` reports the outcome back, which is how `isBusy` and `error` in the
   * template follow the request.
   */
  protected readonly request = injectPanelRequest(this, {
    send: (change: { newPassword: string }) => this.userChangePasswordService.submit(change),
  });

  protected readonly Icon = DsIconType;

  /**
   * Marking has to wait for `super()`, after which the initializers above have created the
   * control.
   */
  constructor() {
    super();
    // The button waits for this field alone, so it says what it lacks as soon as it was left.
    this.newPassword.markAsDirty();
  }
}
