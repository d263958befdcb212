import type { CurrencyItem, CurrencyMapping } from '../../src/data/transactions/transactions.wire';
import { toHoldingAsset } from '../balances/balance-rows';
import { Refusal } from '../http/refusal';
import { assetById, assetOfBasket, findAsset } from '../ledger/assets';
import type { Portfolio } from '../ledger/portfolio';

/** The assets that every uploaded file names, with what they are taken for; the last one nobody knows. */
const CURRENCIES = [
  { userInput: 'XBT', assetId: 'btc' },
  { userInput: 'ETH', assetId: 'eth' },
  { userInput: 'EUR', assetId: 'eur' },
  { userInput: 'SOL.S', assetId: undefined },
];

export function currenciesOf({ marks }: Portfolio, origin: string): CurrencyItem[] {
  return CURRENCIES.map(({ userInput, assetId }) => {
    const asset = assetId && toHoldingAsset(assetById(assetId), marks, origin);
    return asset
      ? { userInput, asset: { ...asset, taxConfig: { default: { type: asset.basketType } } } }
      : { userInput };
  });
}

/** The coins that the user's mappings name. */
export function coinsOf(mappings: CurrencyMapping[]): string[] | undefined {
  const coins = mappings.flatMap(({ assetId, basketId }) => {
    const asset = assetId ? findAsset(assetId) : basketId ? assetOfBasket(basketId) : undefined;
    return asset && asset.type !== 'fiat' && asset.type !== 'nft' ? asset.id : [];
  });
  return coins.length > 0 ? coins : undefined;
}

/** Uploads that wait for the user's mappings: the second request doesn't say which file it means. */
export class PendingUploads<T> {
  private readonly uploads = new WeakMap<Portfolio, T>();

  keep(portfolio: Portfolio, upload: T): void {
    this.uploads.set(portfolio, upload);
  }

  take(portfolio: Portfolio): T {
    const upload = this.uploads.get(portfolio);
    if (!upload) {
      throw new Refusal(422, { message: 'Upload a file first' });
    }
    this.uploads.delete(portfolio);
    return upload;
  }
}
