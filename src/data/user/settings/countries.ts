import type { Country } from '@core/countries/country-list';
import { COUNTRY_LIST } from '@core/countries/country-list';

/**
 * Undefined for a language without a list. Not among the calls of the account: those belong to the first load of the
 * app, which is better off without the names of all countries.
 */
export const getCountries = (language: string): Country[] | undefined =>
  language === 'de' || language === 'en' ? COUNTRY_LIST[language] : undefined;
