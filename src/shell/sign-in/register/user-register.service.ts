import { Injectable, inject } from '@angular/core';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { environment } from '@core/environment/environment';
import { ErrorService } from '@core/errors/error.service';
import { nameRequired } from '@core/validators/name-required';
import type { RegistrationInput } from '@data/user/account/registration';
import { UserDataService } from '@data/user/account/user-data.service';
import { Subject, filter, map } from 'rxjs';
import { CredentialsPageService } from '../form/credentials-page.service';
import { injectSubmission } from '../form/submission';
import type { RegisterFormFields } from './register-form-fields';

interface RegisterControls {
  [RegisterFormFields.EMAIL]: FormControl<string>;
  [RegisterFormFields.PASSWORD]: FormControl<string>;
  [RegisterFormFields.ORGANIZATION_NAME]?: FormControl<string>;
  [RegisterFormFields.MEMBER_NAME]?: FormControl<string>;
}

const END_OF_CAMPAIGN = new Date(2025, 0, 1);

/** Creates accounts. It signs nobody in: the account has to be confirmed by mail first. */
@Injectable()
export class UserRegisterService extends CredentialsPageService {
  private readonly userDataService = inject(UserDataService);
  private readonly errorService = inject(ErrorService);

  /** The edition for tax advisors registers a company. */
  readonly isKor = inject(environment).app === 'qy-kor-app';
  readonly hasCampaignBackground = new Date() < END_OF_CAMPAIGN;

  readonly form = new FormGroup<RegisterControls>({
    email: new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] }),
    password: new FormControl('', {
      nonNullable: true,
      validators: [Validators.required, Validators.minLength(6)],
    }),
    ...(this.isKor && {
      organizationName: new FormControl('', { nonNullable: true, validators: nameRequired }),
      memberName: new FormControl('', { nonNullable: true, validators: nameRequired }),
    }),
  });

  readonly submitEvent$ = new Subject<RegistrationInput>();

  private readonly submission$ = injectSubmission(this.submitEvent$.pipe(filter(() => this.form.valid)), {
    request: registration => this.userDataService.register(registration),
    toError: failure => this.errorService.getErrorMessage(failure),
    keepsError: true,
  });
  readonly userRegisterLoading$ = this.submission$.pipe(map(({ loading }) => loading));
  readonly userRegisterSuccess$ = this.submission$.pipe(map(({ success }) => success));
  readonly userRegisterError$ = this.submission$.pipe(map(({ error }) => error));

  constructor() {
    super();
    this.carryCredentials(this.form.controls);
  }
}
