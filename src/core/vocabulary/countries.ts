import { environmentRecord } from '../environment/environment';

/** Countries whose taxes the service knows. Lower case, unlike the keys of the country list. */
export enum CountryCode {
  AT = 'at',
  BE = 'be',
  DE = 'de',
  CH = 'ch',
  US = 'us',
  FR = 'fr',
  ES = 'es',
  NL = 'nl',
  GB = 'gb',
  IT = 'it',
}

export const SupportedCountries: Record<CountryCode, true> = {
  [CountryCode.AT]: true,
  [CountryCode.BE]: true,
  [CountryCode.DE]: true,
  [CountryCode.CH]: true,
  [CountryCode.US]: true,
  [CountryCode.FR]: true,
  [CountryCode.ES]: true,
  [CountryCode.NL]: true,
  [CountryCode.GB]: true,
  [CountryCode.IT]: true,
};

/** Stands for every country outside the list; its value is a translation key, not a name. */
export const OtherCountry = {
  key: 'other',
  value: 'country.other',
  imageUrl: `${environmentRecord.cdnUrl}images/countries/international.svg`,
};
