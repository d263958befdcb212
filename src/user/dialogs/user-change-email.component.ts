/*
 * Shows one e-mail field in a sidebar and sends its value through a service that the panel
 * provides for itself. The form control is the source of truth, and signals derived from it
 * disable the button and choose the error text. Submitting goes to `request`, which calls the
 * service and gives the template its busy state and the server's error. Signing out and telling
 * the success are left to the service, since they must happen even when the panel is gone.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { fieldError, fromControl } from '@core/forms/form-signals';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { ChangeEmailService } from './change-email.service';

/** Takes the new e-mail address of the account. */
@Component({
  selector: 'user-change-email',
  imports: [DsInputComponent, FormMessageComponent, ReactiveFormsModule, SidebarComponent, TranslatePipe],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.changeEmail"
        [headerText]="'dialog.changeEmail.heading' | translate"
        [isSubmitDisabled]="isInvalid()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send({ newEmail: newEmail.value })"
        (handleClose)="close()"
      >
        <ds-input
          name="email"
          autoCompleteType="email"
          [type]="InputType.Email"
          [label]="'input.newEmail.label' | translate"
          [formControl]="newEmail"
          [error]="emailError() | translate"
        />
        @if (request.error(); as error) {
          <user-form-message class="mt-3" [text]="error" />
        }
      </ui-sidebar>
    }
  `,
  providers: [ChangeEmailService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserChangeEmailComponent extends ModalBaseComponent {
  private readonly changeEmailService = inject(ChangeEmailService);

  /**
   * Both validators are needed: `Validators.email` lets an empty value pass, so `required` has to
   * catch it. `nonNullable` keeps the value a string, as the request expects.
   */
  protected readonly newEmail = new FormControl('', {
    nonNullable: true,
    validators: [Validators.required, Validators.email],
  });
  protected readonly isInvalid = fromControl(this.newEmail, () => this.newEmail.invalid);
  /**
   * The keys are the names under which the validators report: '' fails with `required`, 'new@'
   * with `email`.
   */
  protected readonly emailError = fieldError(this.newEmail, {
    required: 'input.email.error.required',
    email: 'input.email.error.invalid',
  });
  /**
   * Created in a field initializer, where Angular still allows injection. The arrow function
   * reaches for the service later, when something is sent.
   */
  protected readonly request = injectPanelRequest(this, {
    send: (change: { newEmail: string }) => this.changeEmailService.submit(change),
  });

  protected readonly InputType = DsInputTypes;

  /**
   * The field initializers run once `super()` has returned, so the control exists when it is
   * marked.
   */
  constructor() {
    super();
    // The button waits for this field alone, so it says what it lacks as soon as it was left.
    this.newEmail.markAsDirty();
  }
}
