import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { LocalizationService } from '../localisation/localization.service';
import { mapCountryToOption } from './country-option';
import { CountryPipe } from './country.pipe';

it("names a country in the user's language and every unknown code as another country", () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset('de');
  const pipe = TestBed.runInInjectionContext(() => new CountryPipe());
  const options = [pipe.transform('AT'), pipe.transform('at')].map(mapCountryToOption);
  expect(options.map(({ value, label, isLabelTranslatable }) => [value, label, isLabelTranslatable])).toEqual(
    [
      ['AT', 'Österreich', false],
      ['other', 'country.other', true],
    ],
  );
});
