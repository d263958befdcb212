import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LocalizationService } from '../localisation/localization.service';
import { OtherCountry } from '../vocabulary/countries';
import type { Country } from './country-list';
import { COUNTRY_LIST } from './country-list';

/** The country of an upper-case code, named in the user's language. */
@Pipe({ name: 'country', pure: false })
export class CountryPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);
  private readonly translateService = inject(TranslateService);

  transform(code: string | null | undefined): Country {
    const countries = COUNTRY_LIST[this.localizationService.getUserLocale()];
    return (
      countries.find(({ key }) => key === code) ?? {
        ...OtherCountry,
        value: this.translateService.instant(OtherCountry.value) as string,
      }
    );
  }
}
