/*
 * Translates NFT data between the app's models and the shapes of the backend. Queries are
 * flattened into request parameters, with the paging taken out of `meta`; answers become
 * collections and NFTs whose images carry a text. Missing values that arrive as null turn into
 * undefined or an empty list, so the models need no null.
 */
import { MediaType } from '@core/vocabulary/assets';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import type * as wire from '@data/balances/balances.wire';
import type { FloorPriceAsset, Nft, NftCollection, NftCollectionQuery, NftQuery } from './nft';

/**
 * A `meta` of page 1, size 100 and total 0 gives `page: 1` and `pageSize: 100`; the total is known
 * from answers only and is not sent. Filters that are not set stay undefined.
 */
export const toCollectionParams = (query: NftCollectionQuery): wire.NftCollectionsQuery => ({
  isFavorite: query.isFavorite,
  sortDir: query.sortDir,
  page: query.meta.page,
  pageSize: query.meta.pageSize,
  sortKey: query.sortKey,
  q: query.query,
  isHidden: query.isHidden,
});

export const toNftParams = (query: NftQuery): wire.NftsQuery => ({
  basketId: query.basketId,
  sortDir: query.sortDir,
  sortKey: query.sortKey,
  page: query.meta.page,
  pageSize: query.meta.pageSize,
  q: query.query,
  isFavorite: query.isFavorite,
});

export const toNftCollection = (collection: wire.NftCollection): NftCollection => ({
  basketId: collection.basketId,
  name: collection.name,
  image: { url: collection.image, alttag: collection.name },
  blockchainId: collection.blockchainId,
  blockchainImage: { url: collection.blockchainImage, alttag: collection.name },
  isFavorite: collection.isFavorite,
  collectionPrice: collection.collectionPrice,
  collectionValue: collection.collectionValue,
  integrationCount: collection.integrationCount,
  floorPrice: collection.floorPrice,
  itemCount: collection.itemCount,
  floorPriceAsset: toFloorPriceAsset(collection.floorPriceAsset),
});

/**
 * Builds the record that the lists hold and later copy when a star changes.
 */
export function toNft(nft: wire.Nft): Nft {
  const { widget } = nft;
  // Lower-cased before it is compared with the values of `MediaType`. A type that is not among
  // them becomes undefined, which marks the media as not showable instead of letting an unknown
  // string through.
  const mediaType = nft.mediaType.toLowerCase();
  // A loaded NFT starts with its front up, since turning a card over is known to the app alone.
  return {
    basketId: nft.basketId,
    name: nft.name,
    blockchainId: nft.blockchainId,
    blockchainImage: { url: nft.blockchainImage, alttag: '' },
    assetId: nft.assetId,
    markets: (nft.markets ?? []).map(({ url, image, name }) => ({
      url,
      image: { url: image, alttag: name },
      name,
    })),
    widget: { name: widget.name, image: { url: widget.image, alttag: widget.name }, widgetId: widget.id },
    identifier: nft.identifier,
    floorValue: nft.floorValue,
    floorPrice: nft.floorPrice,
    floorPriceAsset: toFloorPriceAsset(nft.floorPriceAsset),
    isFavorite: nft.isFavorite,
    isFlipped: false,
    media: {
      type: isEnumValue(mediaType, MediaType) ? mediaType : undefined,
      url: nft.mediaUrl,
      thumbnail: nft.mediaThumbnail ?? undefined,
    },
  };
}

/**
 * Renames `id` to `assetId`. As a constant it exists only once the module has run to here, which
 * is enough for the mappers above because they use it when called.
 */
const toFloorPriceAsset = ({ id, name, image, ticker }: wire.FloorPriceAsset): FloorPriceAsset => ({
  assetId: id,
  name: name ?? undefined,
  image: image ?? undefined,
  ticker,
});
