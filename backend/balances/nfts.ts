/*
 * Lists the NFTs of a portfolio, either gathered into collections or one by one. Both lists start
 * from the positions whose asset is an NFT, leave out or pick hidden collections by the user's
 * marks, and turn the remaining positions into wire entries. Search and favorites are checked on
 * these finished entries, and sorting and paging come last. Prices are those of the portfolio's
 * current day.
 */
import type {
  Nft,
  NftCollection,
  NftCollectionsAnswer,
  NftsAnswer,
} from '../../src/data/balances/balances.wire';
import { BLOCKCHAINS } from '../catalogue/catalogue';
import { integrationPicture } from '../integrations/integration-places';
import { assetById, toAsset } from '../ledger/assets';
import { dayOf } from '../ledger/days';
import { groupBy } from '../ledger/grouping';
import type { Query } from '../ledger/list-query';
import { isOn, matches, pageOf, sortBy, sortDirOf } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { Position } from '../ledger/positions';
import { floorPrice } from '../ledger/prices';
import { cents, units } from '../ledger/rounding';
import { pictureAddress } from '../pictures/picture-address';

const MARKET = 'https://market.quillory.example';
/**
 * Undefined if the catalogue has no such chain; chainOf then falls back to id 0 and an empty
 * picture path.
 */
const ETHEREUM = BLOCKCHAINS.find(chain => chain.slug === 'ethereum');

/** A token whose picture moves. */
const FILMS = ['moth1'];

function tokensOf({ figures }: Portfolio): Position[] {
  return figures.positions.filter(position => position.asset.type === 'nft');
}

function chainOf(origin: string): Pick<Nft, 'blockchainId' | 'blockchainImage'> {
  return {
    blockchainId: ETHEREUM?.id ?? 0,
    blockchainImage: pictureAddress(origin, ETHEREUM?.image ?? ''),
  };
}

function floorPriceAsset(origin: string): Nft['floorPriceAsset'] {
  const { id, name, image, ticker } = toAsset(assetById('eth'), origin);
  return { id, name, image, ticker };
}

export function listCollections(portfolio: Portfolio, query: Query, origin: string): NftCollectionsAnswer {
  const { marks } = portfolio;
  // Hidden and visible collections never appear together: the comparison keeps the hidden ones
  // when isHidden is on and the others when it is off.
  const collections = [...groupBy(tokensOf(portfolio), ({ asset }) => asset.basketId)]
    .filter(([basketId]) => marks.hiddenCollections.has(basketId) === isOn(query.isHidden))
    .map(([, tokens]) => toCollection(portfolio, tokens, origin))
    .filter(
      collection => matches(query.q, collection.name) && (!isOn(query.isFavorite) || collection.isFavorite),
    );
  // Any sort key other than the two named here, or none, means the value of the collection.
  const keyOf = (collection: NftCollection) =>
    query.sortKey === 'name'
      ? collection.name
      : query.sortKey === 'floorValue'
        ? collection.floorPrice
        : collection.collectionValue;
  return pageOf(sortBy(collections, keyOf, sortDirOf(query.sortDir)), query);
}

function toCollection({ marks, figures }: Portfolio, tokens: Position[], origin: string): NftCollection {
  // All tokens share one basket, so the first can speak for the collection.
  const { basketId = 0, name = '' } = tokens[0]?.asset ?? {};
  // A token without a known price counts as 0, both in the sum and in the minimum below.
  const prices = tokens.map(({ asset }) => floorPrice(asset.id, dayOf(figures.now)) ?? 0);
  // The picture path follows from the name: "Night Moths" becomes nfts/night_moths.svg, so
  // renaming a collection needs a renamed picture. The integration count goes by distinct widget
  // ids: three tokens in two widgets give 2. The price adds up floor prices, whereas the value
  // adds up the synced values of the positions.
  return {
    basketId,
    name,
    image: pictureAddress(origin, `nfts/${name.toLowerCase().replaceAll(' ', '_')}.svg`),
    ...chainOf(origin),
    isFavorite: marks.favoriteCollections.has(basketId),
    itemCount: tokens.length,
    integrationCount: new Set(tokens.map(token => token.widgetId)).size,
    collectionPrice: units(prices.reduce((sum, price) => sum + price, 0)),
    collectionValue: cents(tokens.reduce((sum, token) => sum + token.syncedValue, 0)),
    floorPrice: Math.min(...prices),
    floorPriceAsset: floorPriceAsset(origin),
  };
}

export function listNfts(portfolio: Portfolio, query: Query, origin: string): NftsAnswer {
  const { marks } = portfolio;
  // Asking for one collection shows its tokens even if it is hidden. Without a basketId, tokens of
  // hidden collections are left out. The id arrives as text in the query, hence the conversion to
  // a number before comparing.
  const nfts = tokensOf(portfolio)
    .filter(({ asset }) =>
      query.basketId
        ? asset.basketId === Number(query.basketId)
        : !marks.hiddenCollections.has(asset.basketId),
    )
    .map(position => toNft(portfolio, position, origin))
    .filter(
      nft =>
        matches(query.q, nft.name, nft.identifier, `${nft.name} #${nft.identifier}`) &&
        (!isOn(query.isFavorite) || nft.isFavorite),
    );
  // Names are compared as text, where "12" would come before "7". Padded to six digits, "000007"
  // comes before "000012"; longer identifiers stay as they are.
  const byName = (nft: Nft) => `${nft.name} ${nft.identifier.padStart(6, '0')}`;
  const keyOf = (nft: Nft) => (query.sortKey === 'name' ? byName(nft) : nft.floorValue);
  return pageOf(sortBy(nfts, keyOf, sortDirOf(query.sortDir)), query);
}

function toNft(portfolio: Portfolio, { asset, widgetId, syncedValue }: Position, origin: string): Nft {
  const { figures, integrations, marks } = portfolio;
  // The integration may not be found; the widget then keeps its id but gets an empty name and
  // picture.
  const integration = integrations.find(widgetId);
  const picture = pictureAddress(origin, asset.picture);
  const isFilm = FILMS.includes(asset.id);
  // A film gets a video address made from its asset id, while its still picture remains the
  // thumbnail. For other tokens the picture serves as both. The floor price is looked up for the
  // day, but the floor value is the synced value of the position.
  return {
    assetId: asset.id,
    basketId: asset.basketId,
    name: asset.name,
    identifier: asset.identifier ?? '',
    ...chainOf(origin),
    isFavorite: marks.isFavorite(asset.id),
    widget: {
      id: widgetId,
      name: integration?.name ?? '',
      image: integration ? integrationPicture(integration, origin) : '',
    },
    floorPrice: floorPrice(asset.id, dayOf(figures.now)) ?? 0,
    floorValue: syncedValue,
    floorPriceAsset: floorPriceAsset(origin),
    mediaType: isFilm ? 'video' : 'image',
    mediaUrl: isFilm ? `${origin}/cdn/videos/${asset.id}.mp4` : picture,
    mediaThumbnail: picture,
    markets: [
      {
        url: `${MARKET}/${asset.basketId}/${asset.identifier ?? ''}`,
        image: pictureAddress(origin, 'markets/feather_market.svg'),
        name: 'Feather Market',
      },
    ],
  };
}
