import { getCurrencySymbol, getDefaultFiatForCountry } from './currencies';

it('shows the ticker where there is no symbol', () => {
  expect(['EUR', 'CHF', 'BTC'].map(getCurrencySymbol)).toEqual(['€', 'CHF', 'BTC']);
});

it("finds the currency of a country, also by the country list's upper-case codes", () => {
  const fiats = [{ ticker: 'USD' }, { ticker: 'EUR' }];
  const find = (country: string) => getDefaultFiatForCountry(fiats, country)?.ticker;
  expect(['de', 'IT', 'us', 'ch', 'jp'].map(find)).toEqual(['EUR', 'EUR', 'USD', undefined, undefined]);
  expect(getDefaultFiatForCountry(null, 'de')).toBeUndefined();
});
