import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { TrimInputDirective } from '@core/directives/trim-input.directive';
import { fromControl } from '@core/forms/form-signals';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { sendChange } from '@data/shared/outcomes';
import type { DisableTwoFaRequest } from '@data/user/two-fa/two-fa';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { injectFailureMessages } from '@user/area/failure-messages';
import { tap } from 'rxjs';
import { AROUND_DIGITS, createOneTimeCode, lockWhile, requiredError } from './one-time-code';

/** Switches the second factor off, for whoever has both: the password and a code. */
@Component({
  selector: 'user-disable-two-fa',
  imports: [
    DsInputComponent,
    ExternalLinkComponent,
    ReactiveFormsModule,
    SidebarComponent,
    TranslatePipe,
    TrimInputDirective,
  ],
  template: `
    @if (isShown()) {
      <ui-sidebar
        submitButtonTextKey="action.disable"
        [headerText]="'disable2fa.title' | translate"
        [isSubmitDisabled]="isInvalid()"
        [isSubmitLoading]="request.isBusy()"
        (handleSubmit)="request.send(form.getRawValue())"
        (handleClose)="close()"
      >
        <div class="flex flex-col gap-4" [formGroup]="form">
          <p class="text-sm">{{ 'disable2fa.infoText' | translate }}</p>
          <ui-external-link [link]="'disable2fa.learnMoreLink' | translate" />
          <hr class="border-qy-border-outer" />
          <div>
            <ds-input
              formControlName="password"
              autoCompleteType="current-password"
              [type]="InputType.Password"
              [label]="'disable2fa.password.label' | translate"
              [error]="passwordError() | translate"
            />
            <ds-input
              formControlName="token"
              [trimInput]="aroundDigits"
              autoCompleteType="one-time-code"
              [label]="'disable2fa.oneTimeCode.label' | translate"
              [error]="tokenError() | translate"
            />
          </div>
        </div>
      </ui-sidebar>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisableTwoFaComponent extends ModalBaseComponent {
  private readonly twoFaState = inject(TwoFaStateService);
  private readonly successSnackbar = inject(SuccessSnackbarService);

  protected readonly form = new FormGroup({
    password: new FormControl('', { nonNullable: true, validators: [Validators.required] }),
    token: createOneTimeCode(),
  });
  protected readonly isInvalid = fromControl(this.form, () => this.form.invalid);
  protected readonly passwordError = requiredError(this.form.controls.password);
  protected readonly tokenError = requiredError(this.form.controls.token);
  protected readonly request = injectPanelRequest(this, {
    send: (dto: DisableTwoFaRequest) =>
      sendChange(
        { dto },
        {
          event$: this.twoFaState.disableTwoFaEvent$,
          success$: this.twoFaState.disableTwoFaSuccessEvent$,
          failure$: this.twoFaState.disableTwoFaErrorEvent$,
        },
      ).pipe(tap(() => this.successSnackbar.show('disable2fa.success', 'disable2fa.success'))),
  });

  protected readonly InputType = DsInputTypes;
  protected readonly aroundDigits = AROUND_DIGITS;

  constructor() {
    super();
    lockWhile(this.request.isBusy, this.form);
    injectFailureMessages(this.request.error);
  }
}
