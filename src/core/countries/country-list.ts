import { environmentRecord } from '../environment/environment';
import { COUNTRIES, GERMAN_ORDER } from './country-names';

export interface Country {
  /** ISO 3166-1 alpha-2 in upper case, unlike `CountryCode`. */
  key: string;
  value: string;
  /** The flag. */
  imageUrl: string;
}

const flagUrl = (flag: string) => `${environmentRecord.cdnUrl}images/countries/${flag}.svg`;

const en = COUNTRIES.map(([key, value, , flag]): Country => ({ key, value, imageUrl: flagUrl(flag) }));

const german = new Map(
  COUNTRIES.map(([key, , value, flag]): [string, Country] => [key, { key, value, imageUrl: flagUrl(flag) }]),
);
const de = GERMAN_ORDER.split(' ').flatMap(key => german.get(key) ?? []);

/** All countries by language, each list in the order of its own names, accents aside. */
export const COUNTRY_LIST: Record<'en' | 'de', Country[]> = { en, de };
