import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TrimInputDirective } from '@core/directives/trim-input.directive';
import { fromControl } from '@core/forms/form-signals';
import { SuccessSnackbarService } from '@core/snackbar/success-snackbar.service';
import { sendChange } from '@data/shared/outcomes';
import type { EnableTwoFaRequest, TwoFaInit } from '@data/user/two-fa/two-fa';
import { TwoFaStateService } from '@data/user/two-fa/two-fa-state.service';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { CheckboxBooleanToValuePipe } from '@design-system/forms/checkbox/checkbox-boolean-to-value.pipe';
import { DsCheckboxComponent } from '@design-system/forms/checkbox/checkbox.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CopyableComponent } from '@ui/display/copyable/copyable.component';
import { ExternalLinkComponent } from '@ui/display/external-link/external-link.component';
import { ModalBaseComponent } from '@ui/modal/modal-base.component';
import { injectPanelRequest } from '@ui/modal/panel-request';
import { SidebarComponent } from '@ui/modal/sidebar/sidebar.component';
import { injectFailureMessages } from '@user/area/failure-messages';
import { Observable, map, merge, switchMap, take, tap, throwError } from 'rxjs';
import { AROUND_DIGITS, createOneTimeCode, lockWhile, requiredError } from './one-time-code';
import { TwoFaStep } from './two-fa-step';

/**
 * Switches the second factor on: connects an authenticator app, takes a first code from it, then shows the recovery key.
 * Only who has stored that can go through with it. Each opening asks for a new set-up, which goes with the panel.
 */
@Component({
  selector: 'user-enable-two-fa',
  imports: [
    CheckboxBooleanToValuePipe,
    CopyableComponent,
    DsCheckboxComponent,
    DsInputComponent,
    DsLoadingSpinnerComponent,
    ExternalLinkComponent,
    NgTemplateOutlet,
    ReactiveFormsModule,
    SidebarComponent,
    TranslatePipe,
    TrimInputDirective,
  ],
  templateUrl: './enable-two-fa.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EnableTwoFaComponent extends ModalBaseComponent {
  private readonly twoFaState = inject(TwoFaStateService);
  private readonly successSnackbar = inject(SuccessSnackbarService);

  protected readonly oneTimeCode = createOneTimeCode();
  protected readonly codeNoted = signal(false);
  private readonly step = signal(TwoFaStep.QR_CODE);
  private readonly request = injectPanelRequest(this, {
    load: () => this.initialize(),
    send: (dto: EnableTwoFaRequest) =>
      sendChange(
        { dto },
        {
          event$: this.twoFaState.enableTwoFaEvent$,
          success$: this.twoFaState.enableTwoFaSuccessEvent$,
          failure$: this.twoFaState.enableTwoFaErrorEvent$,
        },
      ).pipe(tap(() => this.successSnackbar.show('2fa-enabled-success', 'enable2fa.success'))),
  });

  protected readonly init = this.request.data;
  protected readonly isLoading = computed(() => this.request.isLoading() || this.request.isBusy());
  protected readonly isLastStep = computed(() => this.step() === TwoFaStep.RECOVERY_CODE);
  protected readonly isInvalid = fromControl(this.oneTimeCode, () => this.oneTimeCode.invalid);
  protected readonly codeError = requiredError(this.oneTimeCode);

  protected readonly Size = DsComponentSize;
  protected readonly aroundDigits = AROUND_DIGITS;

  constructor() {
    super();
    lockWhile(this.isLoading, this.oneTimeCode);
    injectFailureMessages(this.request.error);
  }

  protected handleSubmit(): void {
    if (this.isLastStep()) {
      this.request.send({ token: this.oneTimeCode.value });
    } else {
      this.step.set(TwoFaStep.RECOVERY_CODE);
    }
  }

  protected handleBack(): void {
    this.step.set(TwoFaStep.QR_CODE);
  }

  protected toggleCodeNoted(): void {
    this.codeNoted.update(isNoted => !isNoted);
  }

  private initialize(): Observable<TwoFaInit> {
    const { initializeTwoFaEvent$, initializeTwoFaSuccessEvent$, initializeTwoFaErrorEvent$ } =
      this.twoFaState;
    return new Observable(subscriber => {
      const outcome$ = merge(
        initializeTwoFaSuccessEvent$.pipe(map(({ init }) => init)),
        initializeTwoFaErrorEvent$.pipe(switchMap(({ error }) => throwError(() => error))),
      );
      const subscription = outcome$.pipe(take(1)).subscribe(subscriber);
      initializeTwoFaEvent$.next();
      return subscription;
    });
  }
}
