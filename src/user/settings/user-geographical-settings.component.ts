import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import type { Country } from '@core/countries/country-list';
import { OtherCountry } from '@core/vocabulary/countries';
import type { UserSettings } from '@data/user/settings/user-settings';
import { DsInputComponent } from '@design-system/forms/input/input.component';
import { TranslatePipe } from '@ngx-translate/core';
import { SettingsCardComponent } from './settings-card.component';
import { TextSettingsCard } from './text-settings-card';

type Address = Pick<UserSettings, 'state' | 'city' | 'zip' | 'addressLine1' | 'addressLine2'>;

interface AddressField {
  name: keyof Address;
  /** Text keys. */
  label: string;
  placeholder: string;
  autoCompleteType: string;
  class: string;
}

/** Where the user lives. The country, and with it the taxes, was chosen in the first-run setup. */
@Component({
  selector: 'user-geographical-settings',
  imports: [DsInputComponent, ReactiveFormsModule, SettingsCardComponent, TranslatePipe],
  template: `
    <user-settings-card
      headingKey="settings.geographicalSettings.heading"
      [pending]="pending()"
      [loading]="loading()"
      [placeholders]="5"
    >
      <div class="grid grid-cols-6 gap-x-3" [formGroup]="form">
        <ds-input
          class="col-span-6"
          [label]="'input.country.label' | translate"
          [value]="countryName() | translate"
          [disabled]="true"
          [hasDisabledIcon]="true"
        />
        @for (field of addressFields; track field.name) {
          <ds-input
            [class]="field.class"
            [formControlName]="field.name"
            [autoCompleteType]="field.autoCompleteType"
            [label]="field.label | translate"
            [placeholder]="field.placeholder | translate"
            [maxLength]="60"
            [clearable]="field.name !== 'zip'"
            [hasBottomLine]="!$last"
            (handleClearIconClick)="checkForValueChanges()"
          />
        }
      </div>
    </user-settings-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UserGeographicalSettingsComponent extends TextSettingsCard<Address> {
  /** Its code, in any case. */
  readonly country = input<string | null>();
  readonly countries = input.required<readonly Country[]>();

  protected readonly form = new FormGroup({
    state: new FormControl(''),
    city: new FormControl(''),
    zip: new FormControl(''),
    addressLine1: new FormControl(''),
    addressLine2: new FormControl(''),
  });
  protected readonly fields = this.injectFields(this.form);
  /** The name, or the text key for countries that we have no name for. */
  protected readonly countryName = computed(() => {
    const code = this.country()?.toUpperCase();
    return code ? (this.countries().find(({ key }) => key === code)?.value ?? OtherCountry.value) : '';
  });

  protected readonly addressFields: readonly AddressField[] = [
    {
      name: 'state',
      label: 'input.state.label',
      placeholder: 'input.state.placeholder',
      autoCompleteType: 'address-level1',
      class: 'col-span-6',
    },
    {
      name: 'city',
      label: 'input.city.label',
      placeholder: 'input.city.placeholder',
      autoCompleteType: 'address-level2',
      class: 'col-span-3 large-text:col-span-6 xl:col-span-4',
    },
    {
      name: 'zip',
      label: 'input.zip.label',
      placeholder: 'input.zip.placeholder',
      autoCompleteType: 'postal-code',
      class: 'col-span-3 large-text:col-span-6 xl:col-span-2',
    },
    {
      name: 'addressLine1',
      label: 'input.address.label',
      placeholder: 'input.addressLine1.placeholder',
      autoCompleteType: 'address-line1',
      class: 'col-span-6',
    },
    {
      name: 'addressLine2',
      label: 'input.address.label',
      placeholder: 'input.addressLine2.placeholder',
      autoCompleteType: 'address-line2',
      class: 'col-span-6',
    },
  ];
}
