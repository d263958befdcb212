import { SharedAssetType } from '../vocabulary/assets';
import type { Asset } from './asset';

/**
 * Tells an NFT from the others of its collection, which share name and ticker. Some records carry the identifier
 * in these texts already: it is added once.
 */
export function withNftIdentifier(
  text: string,
  type: `${SharedAssetType}` | null | undefined,
  identifier: string | number | null | undefined,
): string {
  if (type !== SharedAssetType.Nft || identifier == null || identifier === '') return text;
  const suffix = ` #${identifier}`;
  return text.endsWith(suffix) ? text : text + suffix;
}

export function mapAssetLabel({
  name,
  ticker,
  type,
  identifier,
}: Pick<Asset, 'name' | 'ticker' | 'type' | 'identifier'>): string {
  const tickerPart = name && ticker ? `(${withNftIdentifier(ticker, type, identifier)})` : '';
  return `${name || ticker} ${tickerPart}`;
}
