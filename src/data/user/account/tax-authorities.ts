import { CountryCode } from '@core/vocabulary/countries';

/** Names as the authorities write them; the same in every language. */
export const TAX_AUTHORITY_BY_COUNTRY: Readonly<Record<CountryCode, string>> = {
  [CountryCode.AT]: 'BMF',
  [CountryCode.BE]: 'SPF Finances',
  [CountryCode.DE]: 'BZSt',
  [CountryCode.CH]: 'ESTV',
  [CountryCode.US]: 'IRS',
  [CountryCode.FR]: 'DGFiP',
  [CountryCode.ES]: 'AEAT',
  [CountryCode.NL]: 'Belastingdienst',
  [CountryCode.GB]: 'HMRC',
  [CountryCode.IT]: 'Agenzia delle Entrate',
};
