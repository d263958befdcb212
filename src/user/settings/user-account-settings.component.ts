import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { UserSettings } from '@data/user/settings/user-settings';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { DsInputTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { SettingsCardComponent } from './settings-card.component';
import { TextSettingsCard } from './text-settings-card';

/** The user's name. The e-mail address changes in a panel of its own. */
@Component({
  selector: 'user-account-settings',
  imports: [DsInputComponent, ReactiveFormsModule, SettingsCardComponent, TranslatePipe],
  template: `
    <user-settings-card
      headingKey="settings.accountSettings.heading"
      [pending]="pending()"
      [loading]="loading()"
      [placeholders]="3"
    >
      <div [formGroup]="form">
        <ds-input
          formControlName="firstname"
          autoCompleteType="given-name"
          [label]="'input.firstName.label' | translate"
          [maxLength]="30"
          (handleClearIconClick)="checkForValueChanges()"
        />
        <ds-input
          formControlName="lastname"
          autoCompleteType="family-name"
          [label]="'input.lastName.label' | translate"
          [maxLength]="30"
          (handleClearIconClick)="checkForValueChanges()"
        />
        <ds-input
          formControlName="email"
          [type]="InputType.Email"
          [label]="'input.email.label' | translate"
          [hasDisabledIcon]="true"
          [hasBottomLine]="false"
        />
      </div>
    </user-settings-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserAccountSettingsComponent extends TextSettingsCard<
  Pick<UserSettings, 'firstname' | 'lastname' | 'email'>
> {
  protected readonly form = new FormGroup({
    firstname: new FormControl(''),
    lastname: new FormControl(''),
    email: new FormControl({ value: '', disabled: true }),
  });
  protected readonly fields = this.injectFields(this.form);

  protected readonly InputType = DsInputTypes;
}
