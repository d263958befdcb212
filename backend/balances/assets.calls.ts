/*
 * Answers the calls around single assets: the search, the favourite and spam marks, and the open
 * list of fiat currencies. Marks are kept in the user's portfolio, and the search reads them back
 * through `toHoldingAsset`. The search itself weighs the shared asset list against the user's
 * positions and movements, to decide what is offered and in which order.
 */
import type { AssetSearchAnswer, FiatBasketsAnswer, SpamBody } from '../../src/data/balances/balances.wire';
import type { CallRequest, Calls } from '../http/calls';
import { ASSETS, FIAT, findAsset, holdingAssetOf, isCommon } from '../ledger/assets';
import { found } from '../ledger/found';
import type { LedgerAsset } from '../ledger/ledger-asset';
import type { Query } from '../ledger/list-query';
import { isOn, matches, sortBy } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import { pictureAddress } from '../pictures/picture-address';
import { toHoldingAsset } from './balance-rows';

export function registerAssetCalls(calls: Calls): void {
  calls.on('GET MAIN /v1/assets/search', ({ user, query, origin }): AssetSearchAnswer => ({
    assets: searchAssets(user.portfolio, query).map(asset =>
      toHoldingAsset(asset, user.portfolio.marks, origin),
    ),
  }));
  const setFavorite = ({ user, params }: CallRequest, isFavorite: boolean) =>
    user.portfolio.marks.setFavorite(found(findAsset(params.assetId ?? ''), 'The asset').id, isFavorite);
  calls.on('PATCH MAIN /v1/assets/{assetId}/favorite', request => setFavorite(request, true));
  calls.on('DELETE MAIN /v1/assets/{assetId}/favorite', request => setFavorite(request, false));

  const setSpam = ({ user: { portfolio }, body }: CallRequest, isSpam: boolean) => {
    // All ids are looked up before the change begins, then marked within a single `change`.
    const ids = (body as SpamBody).assetIds.map(id => found(findAsset(id), 'The asset').id);
    portfolio.change(() => ids.forEach(id => portfolio.marks.setSpam(id, isSpam)));
  };
  calls.on('POST MAIN /v1/assets/spam', request => setSpam(request, true));
  calls.on('DELETE MAIN /v1/assets/spam', request => setSpam(request, false));

  calls.onOpen('GET MARKET /baskets', ({ origin }): FiatBasketsAnswer => ({
    baskets: FIAT.map(({ basketId, ticker, name, picture, type }) => ({
      id: basketId,
      ticker,
      name,
      image: pictureAddress(origin, picture),
      taxConfig: { default: { type } },
    })),
  }));
}

/** What starts with the typed text comes before what only contains it; the user's own come by their value. */
function searchAssets(portfolio: Portfolio, query: Query): LedgerAsset[] {
  const { figures } = portfolio;
  // An asset may have several positions, one for each integration, so their values add up: 30 and
  // 20 count as 50. Spam is included, so it can be found as well.
  const values = new Map<LedgerAsset, number>();
  for (const { asset, syncedValue } of [...figures.spamPositions, ...figures.positions]) {
    values.set(asset, (values.get(asset) ?? 0) + syncedValue);
  }
  const isOwnOnly = isOn(query.own) || isOn(query.ownBalances);
  // Movements may name the coin of one chain; mapped to the holding asset, they match what the
  // filter below compares.
  const used = new Set(figures.movements.map(movement => holdingAssetOf(movement.assetId)));
  // `own` asks for assets that appear in a movement, `ownBalances` for those with a position. An
  // asset that is not common is offered only if the user has used it.
  const hits = ASSETS.filter(
    asset =>
      // What is held is one line, whatever the chains; a transaction names the coin of one of them.
      (!isOwnOnly || holdingAssetOf(asset.id) === asset) &&
      (isCommon(asset) || used.has(asset)) &&
      matches(query.q, asset.ticker, asset.name) &&
      (!isOn(query.own) || used.has(asset)) &&
      (!isOn(query.ownBalances) || values.has(asset)) &&
      (isOn(query.includeNftAssets) || asset.type !== 'nft') &&
      (!isOn(query.excludeFiat) || asset.type !== 'fiat'),
  );
  const typed = (query.q ?? '').trim().toLowerCase();
  // With `usd` typed, the ticker `usdc` ranks 1; with `usdc` typed it ranks 2.
  const rank = ({ ticker, name }: LedgerAsset) =>
    ticker.toLowerCase() === typed ? 2 : `${ticker} ${name}`.toLowerCase().startsWith(typed) ? 1 : 0;
  // The outer sort decides; the inner one only orders assets of equal rank, which relies on ties
  // staying in place.
  const sorted = sortBy(
    sortBy(hits, asset => values.get(asset) ?? 0),
    rank,
  );
  // A missing limit gives NaN and so undefined, which returns all hits; 0 does the same.
  return sorted.slice(0, Number(query.limit) || undefined);
}
