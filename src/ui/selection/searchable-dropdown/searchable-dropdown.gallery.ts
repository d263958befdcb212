import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { COUNTRY_LIST } from '@core/countries/country-list';
import { mapCountryToOption } from '@core/countries/country-option';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { SearchableDropdownComponent } from './searchable-dropdown.component';

/** Searchable dropdowns for the component page of the development build. */
@Component({
  selector: 'app-gallery-searchable-dropdown',
  imports: [ReactiveFormsModule, SearchableDropdownComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer grid gap-x-4 gap-y-2 rounded-lg border p-4 sm:grid-cols-2"
    >
      <ui-searchable-dropdown label="Country" [items]="countries" [formControl]="country" />
      <ui-searchable-dropdown
        label="Required"
        [items]="groups"
        [formControl]="empty"
        [error]="empty.invalid ? 'Choose one' : null"
      />
      <ui-searchable-dropdown label="Disabled" [items]="countries" [formControl]="locked" />
      <ui-searchable-dropdown label="With 5000 options" [items]="many" />
      <ui-searchable-dropdown label="Without options" />
      <ui-searchable-dropdown placeholder="Without label and line" [items]="groups" [hasBottomLine]="false" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SearchableDropdownGalleryComponent {
  protected readonly countries = COUNTRY_LIST.en.map(mapCountryToOption);
  protected readonly groups = [
    {
      value: 1,
      label: 'Long-term holdings of the whole family, bought before 2021',
      icon: DsIconType.FOLDER,
    },
    { value: 2, label: 'Trading', icon: DsIconType.FOLDER },
    { value: 3, label: 'action.search', isLabelTranslatable: true, icon: DsIconType.SEARCH },
  ];
  protected readonly many = Array.from({ length: 5000 }, (_, index) => ({
    value: index,
    label: `Option ${index}`,
  }));
  protected readonly country = new FormControl(this.countries[60]);
  protected readonly empty = new FormControl(null, Validators.required);
  protected readonly locked = new FormControl({ value: this.countries[3], disabled: true });
}
