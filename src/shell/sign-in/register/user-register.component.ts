import { ChangeDetectionStrategy, Component, DOCUMENT, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ReactiveFormsModule } from '@angular/forms';
import { FirstPromoterService } from '@core/analytics/first-promoter.service';
import { injectIsPhoneBuild } from '@core/device/phone-build';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { environment } from '@core/environment/environment';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import { injectEffects } from '@core/state/effects';
import { TranslationService } from '@core/translations/translation.service';
import { DsCardBodyComponent } from '@design-system/display/card/card-body.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { UserQuilloryInfoComponent } from '@shell/user-widgets/quillory-info/user-quillory-info.component';
import { UserRecaptchaInfoComponent } from '@shell/user-widgets/recaptcha-info/user-recaptcha-info.component';
import { UserSsoButtonsComponent } from '@shell/user-widgets/sso-buttons/user-sso-buttons.component';
import { PasswordStrengthComponent } from '@ui/display/password-strength/password-strength.component';
import { Subject, filter } from 'rxjs';
import { fieldError, fromControl } from '@core/forms/form-signals';
import { FormMessageComponent } from '@ui/forms/form-message.component';
import { PageSwitchComponent } from '../form/page-switch.component';
import { PasswordFieldComponent } from '@ui/forms/password-field.component';
import { SubmitButtonComponent } from '../form/submit-button.component';
import { SubmitOnEnterDirective } from '../form/submit-on-enter.directive';
import { TextDividerComponent } from '../form/text-divider.component';
import { RegisterFormFields } from './register-form-fields';
import { RegisterSidePanelComponent } from './register-side-panel.component';
import { UserRegisterService } from './user-register.service';

/** Where people open an account. */
@Component({
  selector: 'user-register',
  imports: [
    DsCardBodyComponent,
    DsCardComponent,
    DsInputComponent,
    ExternalLinkDirective,
    FormMessageComponent,
    PageSwitchComponent,
    PasswordFieldComponent,
    PasswordStrengthComponent,
    ReactiveFormsModule,
    RegisterSidePanelComponent,
    SubmitButtonComponent,
    SubmitOnEnterDirective,
    TextDividerComponent,
    TranslatePipe,
    UserQuilloryInfoComponent,
    UserRecaptchaInfoComponent,
    UserSsoButtonsComponent,
  ],
  templateUrl: './user-register.component.html',
  host: { class: 'block' },
  providers: [UserRegisterService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserRegisterComponent {
  private readonly document = inject(DOCUMENT);
  private readonly firstPromoterService = inject(FirstPromoterService);
  private readonly translationService = inject(TranslationService);
  private readonly environment = inject(environment);
  private readonly effects = injectEffects();
  protected readonly userRegisterService = inject(UserRegisterService);

  /** Who sent the visitor; comes from the address. */
  readonly referral = input<string>();

  readonly submitEvent$ = new Subject<void>();

  protected readonly form = this.userRegisterService.form;
  protected readonly isInvalid = fromControl(this.form, () => this.form.invalid);
  protected readonly password = fromControl(this.form, () => this.form.controls.password.value);
  protected readonly emailError = fieldError(this.form.controls.email, {
    required: 'input.field.required',
    email: 'input.email.error.invalid',
  });
  protected readonly passwordError = fieldError(this.form.controls.password, {
    required: 'input.field.required',
    minlength: 'input.password.error.minLength',
  });

  protected readonly showPassword = toSignal(this.userRegisterService.showPassword$, { requireSync: true });
  protected readonly ssoLinks = toSignal(this.userRegisterService.ssoLinks$, { requireSync: true });
  protected readonly loading = toSignal(this.userRegisterService.userRegisterLoading$, { requireSync: true });
  protected readonly success = toSignal(this.userRegisterService.userRegisterSuccess$, { requireSync: true });
  protected readonly error = toSignal(this.userRegisterService.userRegisterError$, { requireSync: true });

  protected readonly isKor = this.userRegisterService.isKor;
  protected readonly hasSidePanel = !injectIsPhoneBuild();
  protected readonly privacyPolicyUrl = `${this.environment.websiteUrl}/privacy-policy`;
  protected readonly termsOfServiceUrl = `${this.environment.websiteUrl}/terms-of-service`;
  /** The registration of the other edition. */
  protected readonly otherRegistration = this.environment.korRegistrationUrl
    ? { url: this.environment.korRegistrationUrl, textKey: 'signUp.redirectToKor' }
    : { url: this.environment.quilloryRegistrationUrl, textKey: 'signUp.redirectToQuillory' };

  protected readonly Field = RegisterFormFields;
  protected readonly Routes = NavigationRoutes;
  protected readonly InputType = DsInputTypes;

  constructor() {
    this.userRegisterService.loadSsoLinksEvent$.next();
    this.userRegisterService.saveReferralDataToLocalStorageEvent$.next();
    this.effects.register(this.submitEvent$.pipe(filter(() => this.form.valid)), () => this.register());
  }

  private register(): void {
    const { email, password, organizationName, memberName } = this.form.getRawValue();
    this.userRegisterService.submitEvent$.next({
      email,
      password,
      organizationName,
      memberName,
      acceptedTerms: true,
      referral: this.referral() || undefined,
      registerUrl: this.document.location.href,
      language: this.translationService.getDefaultLanguage(),
      isKor: this.isKor,
      firstPromoterReferral: this.firstPromoterService.getReferral(),
    });
  }
}
