/*
 * Defines a currency as the app uses it and builds it from the market-data answer.
 */
import type { SharedAssetType } from '@core/vocabulary/assets';
import { toEnum } from '@core/vocabulary/to-enum';
import type * as wire from '@data/balances/balances.wire';

/** A currency that the user may have all figures in. */
export interface FiatBasket {
  basketId: number;
  image: string;
  ticker: string;
  name: string;
  type?: SharedAssetType;
}

/**
 * The server's id is renamed to basketId; the type comes from the default tax configuration and is
 * undefined without one.
 */
export const toFiatBasket = ({ id, image, ticker, name, taxConfig }: wire.FiatBasket): FiatBasket => ({
  basketId: id,
  image,
  ticker,
  name,
  type: taxConfig ? toEnum<SharedAssetType>(taxConfig.default.type) : undefined,
});
