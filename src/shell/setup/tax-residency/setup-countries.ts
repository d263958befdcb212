import type { Country } from '@core/countries/country-list';
import type { CountryOption } from '@core/countries/country-option';
import { mapCountryToOption } from '@core/countries/country-option';
import { getDefaultFiatForCountry } from '@core/currencies/currencies';
import { OtherCountry, SupportedCountries } from '@core/vocabulary/countries';
import { CurrencyTicker, FiatBasketId } from '@core/vocabulary/currencies';

/** By heart, since the list of currencies may arrive after the user has chosen a country. */
const BASKETS = [
  { ticker: CurrencyTicker.EUR, basketId: FiatBasketId.EUR },
  { ticker: CurrencyTicker.CHF, basketId: FiatBasketId.CHF },
  { ticker: CurrencyTicker.GBP, basketId: FiatBasketId.GBP },
  { ticker: CurrencyTicker.USD, basketId: FiatBasketId.USD },
];

/** Other names of the supported countries. Not "Northern Ireland": who looks for Ireland would be offered the UK. */
const COMMON_NAMES: Readonly<Record<string, readonly string[]>> = {
  GB: ['UK', 'Great Britain', 'England', 'Scotland', 'Wales', 'Großbritannien', 'Schottland'],
  NL: ['Holland'],
  US: ['USA', 'America', 'Amerika'],
};

/** Whether we know the country's taxes, and with them its currency. The letter case of the code is free. */
export const isSupportedCountry = (code: string): boolean =>
  Object.hasOwn(SupportedCountries, code.toLowerCase());

/** The currency in which people of a supported country report. */
export const getFixedBasketId = (code: string): FiatBasketId | undefined =>
  getDefaultFiatForCountry(BASKETS, code)?.basketId;

/** The supported ones of the given countries, and one option that stands for the rest of the world. */
export function toCountryOptions(countries: readonly Country[]): CountryOption[] {
  const others = countries.filter(({ key }) => !isSupportedCountry(key));
  return [
    ...countries
      .filter(({ key }) => isSupportedCountry(key))
      .map(country => ({ ...mapCountryToOption(country), otherNames: COMMON_NAMES[country.key] })),
    { ...mapCountryToOption(OtherCountry), otherNames: others.map(({ value }) => value) },
  ];
}

/** The option of a country, which for most countries is "other". */
export const findCountryOption = (
  options: readonly CountryOption[],
  code: string,
): CountryOption | undefined =>
  options.find(({ value }) => value.toLowerCase() === code.toLowerCase()) ??
  options.find(({ value }) => value === OtherCountry.key);
