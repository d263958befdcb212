import { PREFERRED_FIAT_TICKERS } from '@core/vocabulary/currencies';
import type { FiatBasket } from '@data/balances/assets/fiat-basket';
import type { ChosenAsset } from '@data/user/settings/user-settings';

const preferred: readonly string[] = PREFERRED_FIAT_TICKERS;

/** The user's own currency first, then the most common ones, else in the server's order. */
export function sortFiatBaskets(
  baskets: readonly FiatBasket[],
  chosenAsset: ChosenAsset | null,
): FiatBasket[] {
  const getPriority = ({ ticker }: FiatBasket) => {
    if (ticker === chosenAsset?.ticker) return 0;
    return preferred.includes(ticker) ? 1 : 2;
  };
  return [...baskets].sort((a, b) => getPriority(a) - getPriority(b));
}
