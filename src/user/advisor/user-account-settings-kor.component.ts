/*
 * Draws the card with the names, the email and the language of the advisor, which are saved in two
 * ways. The text fields sit in `form`, which is handed to the base class, and their changes leave
 * by the inherited `dataChanged`. The language sits in `lists`, which saves itself and reports by
 * `languageChange`. Each way has its own input for a failed change, so the parent can report one
 * without the other.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { fieldError } from '@core/forms/form-signals';
import { nameRequired } from '@core/validators/name-required';
import type { SupportedLanguage } from '@data/user/settings/supported-language';
import { DsDropdownItemComponent } from '@design-system/forms/dropdown/dropdown-item.component';
import { DsDropdownComponent } from '@design-system/forms/dropdown/dropdown.component';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { SettingsCardComponent } from '../settings/settings-card.component';
import { TextSettingsCard, injectSelfSavingLists } from '../settings/text-settings-card';

/**
 * Comes in whole as the `data` of the card and goes out in part, with the changed fields. The name
 * of the organisation is optional because it can be loaded later than the member, or not at all.
 */
export interface AdvisorAccount {
  organizationName?: string;
  name: string;
  email: string;
}

/** Who the advisor is, and for administrators the name of their organisation. */
@Component({
  selector: 'user-account-settings-kor',
  imports: [
    DsDropdownComponent,
    DsDropdownItemComponent,
    DsInputComponent,
    ReactiveFormsModule,
    SettingsCardComponent,
    TranslatePipe,
  ],
  template: `
    <user-settings-card
      headingKey="settings.accountSettings.heading"
      [pending]="pending()"
      [loading]="loading()"
      [placeholders]="3"
    >
      <div [formGroup]="form">
        @if (hasOrganizationName()) {
          <ds-input
            formControlName="organizationName"
            autoCompleteType="organization"
            [label]="'input.companyName.label' | translate"
            [hasValidityIcon]="true"
            [isValid]="!organizationNameError()"
            [error]="organizationNameError() | translate"
            (handleClearIconClick)="checkForValueChanges()"
          />
        }
        <ds-input
          formControlName="name"
          autoCompleteType="name"
          [label]="'input.name.label' | translate"
          [hasValidityIcon]="true"
          [isValid]="!nameError()"
          [error]="nameError() | translate"
          (handleClearIconClick)="checkForValueChanges()"
        />
        <ds-input
          formControlName="email"
          [type]="InputType.Email"
          [label]="'input.email.label' | translate"
          [hasDisabledIcon]="true"
        />
      </div>
      <ds-dropdown
        [formControl]="lists.controls.language"
        [label]="'settings.language.label' | translate"
        [hasBottomLine]="false"
      >
        @for (language of languages(); track language.key) {
          <ds-dropdown-item [label]="language.label | translate" [value]="language.key" />
        }
      </ds-dropdown>
    </user-settings-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserAccountSettingsKorComponent extends TextSettingsCard<AdvisorAccount> {
  readonly language = input<string>();
  readonly languages = input.required<readonly SupportedLanguage[]>();
  readonly failedLanguageChange = input<object>();
  readonly isAdmin = input(false);

  /**
   * Carries the key of the chosen entry, such as 'en', and not its label, because the items of the
   * dropdown have `language.key` as their value.
   */
  readonly languageChange = output<string>();

  /** Nobody loses the field while they type in it. */
  protected readonly hasOrganizationName = linkedSignal<boolean, boolean>({
    source: this.isAdmin,
    // Once true, the value stays true for the life of the card. If `isAdmin` goes from false to
    // true and back, the results are false, true and `false || true`, so true again. On the first
    // run there is no `previous`, and `isAdmin` alone decides.
    computation: (isAdmin, previous) => isAdmin || !!previous?.value,
  });
  /**
   * The control of the organisation exists for plain members too; only its field is left out of
   * the template. The email is disabled because it is shown but not edited here, and Angular
   * leaves disabled controls out of the `value` of a group.
   */
  protected readonly form = new FormGroup({
    organizationName: new FormControl('', nameRequired),
    name: new FormControl('', nameRequired),
    email: new FormControl({ value: '', disabled: true }),
  });
  protected readonly lists = new FormGroup({ language: new FormControl('') });
  /**
   * Has to stand below `form`: field initialisers run from top to bottom, and further up
   * `this.form` would still be undefined.
   */
  protected readonly fields = this.injectFields(this.form);

  /**
   * Maps the `required` error to a translation key for both name fields. It is read by the two
   * initialisers below, so it must come before them.
   */
  private readonly required = { required: 'input.field.required' };
  protected readonly organizationNameError = fieldError(this.form.controls.organizationName, this.required);
  protected readonly nameError = fieldError(this.form.controls.name, this.required);

  protected readonly InputType = DsInputTypes;

  constructor() {
    super();
    // The field initialisers have run by now, right after `super()`, so `lists` and the inputs can
    // be used here.
    injectSelfSavingLists<{ language: string }>(
      {
        form: this.lists,
        held: computed(() => {
          // A missing or empty language counts as nothing held yet, as before the user settings
          // are loaded.
          const language = this.language();
          return language ? { language } : null;
        }),
        // An empty choice is falsy and stops at the `&&`, so `languageChange` emits only real
        // keys.
        save: ({ language }) => language && this.languageChange.emit(language),
      },
      this.failedLanguageChange,
    );
  }
}
