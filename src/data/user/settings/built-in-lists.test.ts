import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { getCountries } from './countries';
import { SupportedLanguageStateService } from './supported-language-state.service';
import { UserCountryStateService } from './user-country-state.service';
import { UserTimezoneStateService } from './user-timezone-state.service';

describe('lists that are built in', () => {
  it('gives the time zones with their present offsets', async () => {
    const zones = await firstValueFrom(TestBed.inject(UserTimezoneStateService).timezones$);
    expect([zones['Etc/GMT+12']?.delta, zones['Asia/Kathmandu']?.delta]).toEqual([-12, 5.75]);
    expect([-3.5, -2.5]).toContain(zones['America/St_Johns']?.delta);
    expect(Object.keys(zones)).toHaveLength(75);
  });

  it('gives the languages as soon as somebody asks', async () => {
    const languages = await firstValueFrom(TestBed.inject(SupportedLanguageStateService).supportedLanguages$);
    expect([languages.loading, languages.data?.map(({ tag }) => tag)]).toEqual([false, ['de-DE', 'en-US']]);
  });

  it('gives the countries in the language asked for last', () => {
    const service = TestBed.inject(UserCountryStateService);
    service.getCountries = getCountries;
    const seen: unknown[] = [];
    service.countries$.subscribe(countries => seen.push(countries.find(({ key }) => key === 'DE')?.value));
    ['de', 'en', 'fr'].forEach(language => service.getCountriesByLanguageEvent$.next(language));
    expect(seen).toEqual([undefined, 'Deutschland', 'Germany', undefined]);
  });
});
