import type { AssetType } from '../../src/data/shared.wire';

export interface LedgerAsset {
  id: string;
  basketId: number;
  ticker: string;
  /** Empty for the few that nobody named. */
  name: string;
  type: AssetType;
  /** Path of its picture below the picture address. */
  picture: string;
  /** Number of an NFT. */
  identifier?: string;
  contractAddress?: string;
}

export function asset(
  ticker: string,
  basketId: number,
  name: string,
  type: AssetType = 'crypto',
): LedgerAsset {
  const id = ticker.toLowerCase();
  return { id, basketId, ticker, name, type, picture: `coins/${id}.svg` };
}

export function nft(id: string, basketId: number, collection: string, identifier: string): LedgerAsset {
  return {
    id,
    basketId,
    ticker: collection.toUpperCase().replaceAll(' ', ''),
    name: collection,
    type: 'nft',
    picture: `nfts/${id}.svg`,
    identifier,
    contractAddress: `0x${basketId.toString(16).padStart(40, 'b')}`,
  };
}
