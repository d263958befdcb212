import type { Asset } from '../../src/data/shared.wire';
import { pictureAddress } from '../pictures/picture-address';
import type { LedgerAsset } from './ledger-asset';
import { asset, nft } from './ledger-asset';
import { MANY_ASSETS } from './many/many-assets';

const PAPER_BIRDS = 1100;
export const NIGHT_MOTHS = 1101;

/** The most used currencies first. */
export const FIAT: LedgerAsset[] = [
  asset('EUR', 203, 'Euro', 'fiat'),
  asset('USD', 227, 'US Dollar', 'fiat'),
  asset('GBP', 205, 'Pound Sterling', 'fiat'),
  asset('CHF', 231, 'Swiss Franc', 'fiat'),
  asset('SEK', 219, 'Swedish Krona', 'fiat'),
  asset('PLN', 215, 'Polish Zloty', 'fiat'),
  asset('AUD', 209, 'Australian Dollar', 'fiat'),
  asset('CAD', 211, 'Canadian Dollar', 'fiat'),
];

/** What everybody finds. */
const COMMON_ASSETS: LedgerAsset[] = [
  ...FIAT,
  asset('BTC', 1, 'Bitcoin'),
  asset('ETH', 2, 'Ethereum'),
  asset('SOL', 3, 'Solana'),
  asset('POL', 4, 'Polygon'),
  asset('ADA', 5, 'Cardano'),
  asset('DOT', 6, 'Polkadot'),
  asset('LINK', 7, 'Chainlink'),
  asset('ATOM', 8, 'Cosmos'),
  asset('USDC', 9, 'USD Coin'),
  // The same coin on a second chain: another asset of the same basket.
  { ...asset('USDC', 9, 'USD Coin on Polygon'), id: 'usdc.polygon', contractAddress: `0x${'c'.repeat(40)}` },
  asset('XAU', 10, 'Gold', 'commodity'),
  asset('FREE', 11, 'Free Gift Token'),
  ...[1, 2, 3, 4, 5, 6].map(number => nft(`bird${number}`, PAPER_BIRDS, 'Paper Birds', String(number))),
  nft('moth1', NIGHT_MOTHS, 'Night Moths', '1'),
];

export const ASSETS = [...COMMON_ASSETS, ...MANY_ASSETS];

const byId = new Map(ASSETS.map(entry => [entry.id, entry]));
/** Of several assets of a basket the first. */
const byBasket = new Map([...ASSETS].reverse().map(entry => [entry.basketId, entry]));
const common = new Set(COMMON_ASSETS);

/** Rare assets are found by those who hold them: everybody else would find a thousand that look like fraud. */
export function isCommon(entry: LedgerAsset): boolean {
  return common.has(entry);
}

export function findAsset(id: string): LedgerAsset | undefined {
  return byId.get(id);
}

/** An asset that is known to exist: of the ledger, where nothing else gets in. */
export function assetById(id: string): LedgerAsset {
  const found = byId.get(id);
  if (!found) {
    throw new Error(`There is no asset "${id}"`);
  }
  return found;
}

export function assetOfBasket(basketId: number): LedgerAsset | undefined {
  return byBasket.get(basketId);
}

/**
 * The asset under which a coin is held: coins of one basket are one holding, whatever the chain. Tokens of a
 * collection share a basket too, but each is a holding of its own.
 */
export function holdingAssetOf(id: string): LedgerAsset {
  const own = assetById(id);
  return own.type === 'nft' ? own : (assetOfBasket(own.basketId) ?? own);
}

/** The record that serves wherever an answer holds an asset; `origin` starts the address of its picture. */
export function toAsset(entry: LedgerAsset, origin: string): Asset {
  return {
    id: entry.id,
    basketId: entry.basketId,
    ticker: entry.ticker,
    ...(entry.name && { name: entry.name }),
    basketType: entry.type,
    image: pictureAddress(origin, entry.picture),
    ...(entry.identifier && { identifier: entry.identifier }),
    ...(entry.contractAddress && { contractAddress: entry.contractAddress }),
  };
}
