/*
 * Registers the calls for balances, groups of holdings and NFTs. The lists are worked out in the
 * neighbouring modules; the handlers here pass on the user's portfolio, the query and the origin.
 * Changes go to the portfolio's marks, or to `fixMismatches`, so that the next list reflects them.
 * Every id from a request is looked up before it is used for a change, except collection ids,
 * which are marked as they come.
 */
import type {
  BalanceGroupsAnswer,
  CreateBalanceGroupBody,
  FixMismatchBody,
  OverallBalanceAnswer,
  UpdateBalanceGroupBody,
} from '../../src/data/balances/balances.wire';
import type { CallRequest, Calls } from '../http/calls';
import { Refusal } from '../http/refusal';
import { assetById, findAsset, holdingAssetOf } from '../ledger/assets';
import { found } from '../ledger/found';
import { setMark } from '../ledger/marks';
import { fixMismatches } from '../ledger/mismatches';
import { inBitcoin, toHoldingAsset } from './balance-rows';
import { listBalances } from './breakdowns';
import { allocate, listHoldings } from './holdings';
import { listCollections, listNfts } from './nfts';

export function registerBalanceCalls(calls: Calls): void {
  // The three versions of this path answer in different shapes: v3 lists holdings with their
  // groups, v2 the flat rows of a breakdown, v1 the largest shares with a remainder.
  calls.on('GET MAIN /v3/balances', ({ user, query, origin }) => listHoldings(user.portfolio, query, origin));
  calls.on('GET MAIN /v2/balances', ({ user, query, origin }) => {
    if (query.assetId) {
      // The result is dropped on purpose: the lookup stands here only to refuse an unknown asset
      // before the list is made.
      found(findAsset(query.assetId), 'The asset');
    }
    return listBalances(user.portfolio, query, origin);
  });
  calls.on('GET MAIN /v1/balances', ({ user, query, origin }) => allocate(user.portfolio, query, origin));
  calls.on('GET MAIN /v1/balances/overall', ({ user: { portfolio } }): OverallBalanceAnswer => {
    const { total } = portfolio.figures;
    return { overallByBtc: inBitcoin(portfolio, total), overallByBaseBasket: total };
  });
  calls.on('POST MAIN /v1/balances/fixMismatch', ({ user, body }) => {
    const { widgetId, assetId } = body as FixMismatchBody;
    // Without an asset, all mismatches of the integration are mended. The count of mended ones
    // tells whether there was anything to do; 0 is refused.
    if (fixMismatches(user.portfolio, widgetId, assetId ?? undefined) === 0) {
      throw new Refusal(422, { message: 'There is no difference to make up for' });
    }
  });
  registerGroups(calls);
  registerNfts(calls);
}

function registerGroups(calls: Calls): void {
  // The path gives the id as text, the groups hold numbers. A missing id becomes NaN, which equals
  // no group's id.
  const groupOf = ({ user, params }: CallRequest) =>
    found(
      user.portfolio.marks.groups.find(group => group.id === Number(params.groupId)),
      'The group',
    );
  calls.on('GET MAIN /v1/balances/groups', ({ user, origin }): BalanceGroupsAnswer => {
    const { marks } = user.portfolio;
    return {
      data: marks.groups.map(({ id, name, assetIds }) => ({
        id,
        name,
        assets: assetIds.map(assetId => toHoldingAsset(assetById(assetId), marks, origin)),
      })),
    };
  });
  calls.on('POST MAIN /v1/balances/groups', ({ user, body }) => {
    const { name, assetId } = body as CreateBalanceGroupBody;
    // A group starts with a single asset. If that asset was in another group, it leaves it, as an
    // asset has one group at most.
    user.portfolio.marks.addGroup(name, [found(findAsset(assetId), 'The asset').id]);
  });
  calls.on('PATCH MAIN /v1/balances/groups/{groupId}', request => {
    const group = groupOf(request);
    const { isFavorite, name, assetIds } = request.body as UpdateBalanceGroupBody;
    // Fields left out keep their value, while `isFavorite: false` is applied, because `??` passes
    // over null and undefined only.
    group.isFavorite = isFavorite ?? group.isFavorite;
    group.name = name ?? group.name;
    // An empty list is truthy, so it gets through and empties the group; only a missing one leaves
    // the members alone.
    if (assetIds) {
      // Unknown ids are dropped quietly here, whereas creating a group looks its asset up through
      // `found`.
      const known = assetIds.filter(id => findAsset(id));
      request.user.portfolio.marks.setMembers(group, known);
    }
  });
  // Deleting a group is the same step as taking out all its members.
  calls.on('DELETE MAIN /v1/balances/groups/{groupId}', request =>
    request.user.portfolio.marks.setMembers(groupOf(request), []),
  );
  calls.on('DELETE MAIN /v1/balances/groups/removeFromGroup/{assetId}', ({ user, params }) => {
    const { marks } = user.portfolio;
    const asset = found(findAsset(params.assetId ?? ''), 'The asset');
    const group = found(marks.groupOf(asset.id), 'The group');
    // Groups list holding assets, so the id is mapped first; the coin of one chain then takes out
    // the holding it belongs to.
    marks.setMembers(
      group,
      group.assetIds.filter(id => id !== holdingAssetOf(asset.id).id),
    );
  });
}

function registerNfts(calls: Calls): void {
  calls.on('GET MAIN /v1/balances/nfts/collections', ({ user, query, origin }) =>
    listCollections(user.portfolio, query, origin),
  );
  calls.on('GET MAIN /v1/balances/nfts', ({ user, query, origin }) =>
    listNfts(user.portfolio, query, origin),
  );
  // NFTs are assets too and share the favourite marks of coins; only the wording of the refusal
  // differs.
  const setFavorite = ({ user, params }: CallRequest, isFavorite: boolean) =>
    user.portfolio.marks.setFavorite(found(findAsset(params.assetId ?? ''), 'The NFT').id, isFavorite);
  calls.on('PATCH MAIN /v1/balances/nfts/{assetId}/favorite', request => setFavorite(request, true));
  calls.on('DELETE MAIN /v1/balances/nfts/{assetId}/favorite', request => setFavorite(request, false));

  const collection = 'MAIN /v1/balances/nfts/collections/{basketId}' as const;
  // Favourite and hidden collections are two separate sets of basket ids. Favourites are cleared
  // by DELETE, hiding by a PATCH to `unhide`.
  const markCollection = (
    { user, params }: CallRequest,
    kind: 'favoriteCollections' | 'hiddenCollections',
    isSet: boolean,
  ) => setMark(user.portfolio.marks[kind], Number(params.basketId), isSet);
  calls.on(`PATCH ${collection}/favorite`, request => markCollection(request, 'favoriteCollections', true));
  calls.on(`DELETE ${collection}/favorite`, request => markCollection(request, 'favoriteCollections', false));
  calls.on(`PATCH ${collection}/hide`, request => markCollection(request, 'hiddenCollections', true));
  calls.on(`PATCH ${collection}/unhide`, request => markCollection(request, 'hiddenCollections', false));
}
