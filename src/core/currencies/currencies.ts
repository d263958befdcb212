import { CountryCode } from '../vocabulary/countries';
import { CurrencyTicker } from '../vocabulary/currencies';

const { EUR, USD, GBP, CHF } = CurrencyTicker;

const SYMBOLS: Partial<Record<string, string>> = {
  [CurrencyTicker.EUR]: '€',
  [CurrencyTicker.USD]: '$',
  [CurrencyTicker.GBP]: '£',
  [CurrencyTicker.CZK]: 'Kč',
  [CurrencyTicker.RON]: 'lei',
  [CurrencyTicker.HUF]: 'Ft',
  [CurrencyTicker.BGN]: 'лв',
  [CurrencyTicker.AUD]: '$',
  [CurrencyTicker.NOK]: 'kr',
  [CurrencyTicker.KRW]: '₩',
  [CurrencyTicker.PLN]: 'zł',
  [CurrencyTicker.JPY]: '¥',
};

const COUNTRY_CURRENCIES: Partial<Record<string, string>> = {
  [CountryCode.CH]: CHF,
  [CountryCode.US]: USD,
  [CountryCode.GB]: GBP,
  [CountryCode.DE]: EUR,
  [CountryCode.AT]: EUR,
  [CountryCode.FR]: EUR,
  [CountryCode.ES]: EUR,
  [CountryCode.NL]: EUR,
  [CountryCode.BE]: EUR,
  [CountryCode.IT]: EUR,
};

export const getCurrencySymbol = (ticker: string): string => SYMBOLS[ticker] ?? ticker;

/** The currency in which people of a country report their taxes, if we offer it. */
export function getDefaultFiatForCountry<Fiat extends { ticker: string }>(
  fiats: readonly Fiat[] | null | undefined,
  country: string,
): Fiat | undefined {
  const ticker = COUNTRY_CURRENCIES[country.toLowerCase()];
  return fiats?.find(fiat => fiat.ticker === ticker);
}
