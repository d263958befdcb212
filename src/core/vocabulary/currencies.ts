export enum CurrencyTicker {
  EUR = 'EUR',
  USD = 'USD',
  GBP = 'GBP',
  CZK = 'CZK',
  RON = 'RON',
  HUF = 'HUF',
  BGN = 'BGN',
  AUD = 'AUD',
  NOK = 'NOK',
  KRW = 'KRW',
  PLN = 'PLN',
  JPY = 'JPY',
  CHF = 'CHF',
}

/** Basket ids of the market-data service. */
export enum FiatBasketId {
  CHF = 231,
  EUR = 203,
  USD = 227,
  GBP = 205,
}

export const FIAT_BASKET_IDS: readonly FiatBasketId[] = [
  FiatBasketId.EUR,
  FiatBasketId.CHF,
  FiatBasketId.GBP,
  FiatBasketId.USD,
];

/** Fiat lists show these before all others. */
export const PREFERRED_FIAT_TICKERS: readonly CurrencyTicker[] = [
  CurrencyTicker.EUR,
  CurrencyTicker.USD,
  CurrencyTicker.CHF,
];
