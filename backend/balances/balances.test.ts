/*
 * Checks the balance calls from outside, through a client signed in as a demo user. The central
 * rule is that the overall total, the holdings, the allocation and the breakdowns all describe the
 * same money. The other tests change something, such as a mismatch, a spam mark or a group, and
 * read the lists again to see the effect. Expected ids and counts rest on the demo data, so
 * changing that data can break them.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type {
  AssetSearchAnswer,
  BalanceAllocationAnswer,
  BalancesAnswer,
  GroupedBalancesAnswer,
  HoldingGroupEntry,
  NftCollectionsAnswer,
  NftsAnswer,
  OverallBalanceAnswer,
} from '../../src/data/balances/balances.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';
import { DEMO_EMAIL, MANY_EMAIL } from '../users/demo-users';

let client: TestClient;
let token: string;

// A new client and sign-in for each test, so that marks and mended mismatches of one do not reach
// the next.
beforeEach(async () => {
  client = new TestClient();
  token = await client.signIn();
});

type Query = Record<string, string | number | boolean>;

/**
 * Large enough to bring these lists whole on one page; sums over the rows would otherwise miss the
 * later ones. A query may override it.
 */
const page = { page: 1, pageSize: 100 };
/**
 * Reads `token` when called, so a test that signs in as someone else is followed by all helpers
 * below.
 */
const read = <T>(name: CallName, query: Query = {}) =>
  client.read<T>(name, { token, query: { ...page, ...query } });
const holdings = (query?: Query) => read<GroupedBalancesAnswer>('GET MAIN /v3/balances', query);
const breakdown = (query?: Query) => read<BalancesAnswer>('GET MAIN /v2/balances', query);
const change = (name: CallName, body?: unknown) => client.read(name, { token, body });
const total = async () =>
  (await read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall')).overallByBaseBasket;
const sum = (values: number[]) => values.reduce((whole, value) => whole + value, 0);

describe.each([DEMO_EMAIL, MANY_EMAIL])('all lists of holdings of %s', email => {
  // Runs after the outer `beforeEach` and replaces its token, on the same client.
  beforeEach(async () => {
    token = await client.signIn(email);
  });

  it('add up to the same total', async () => {
    const whole = await total();
    const { data, totalBalanceSynced } = await holdings();
    // Only three rows are asked for, so that the remainder in `otherBalance` is tested as well.
    const allocation = await read<BalanceAllocationAnswer>('GET MAIN /v1/balances', { pageSize: 3 });
    const shown = sum(allocation.data.map(row => row.value));
    expect(totalBalanceSynced.valueByBaseBasket).toBe(whole);
    // Adding many decimals leaves tiny binary errors, so sums are compared to five places, while
    // the total taken over as it is must match exactly.
    expect(sum(data.map(row => row.synced.value))).toBeCloseTo(whole, 5);
    // Only two places here, which leaves room for the rounding of each share.
    expect(sum(data.map(row => row.synced.allocation))).toBeCloseTo(100, 2);
    expect(shown + (allocation.otherBalance?.value ?? 0)).toBeCloseTo(whole, 5);
  });

  it('break a holding down into parts that add up to it', async () => {
    const { data } = await holdings();
    // Groups have no `asset` of their own and are passed over.
    for (const row of data.filter(entry => 'asset' in entry)) {
      const parts = await breakdown({ assetId: row.asset.id, returnGroups: true });
      expect(sum(parts.data.map(part => part.synced.value))).toBeCloseTo(row.synced.value, 5);
      expect(sum(parts.data.map(part => part.gain))).toBeCloseTo(row.gain, 5);
      const ids = parts.widgets.map(widget => widget.id);
      // Each part must name an integration or group that the answer also describes; the fallback 0
      // stands for a part that names neither.
      expect(parts.data.every(part => ids.includes(part.widgetId ?? part.groupId ?? 0))).toBe(true);
    }
  });
});

describe('all lists of holdings', () => {
  it('show both forms of a coin as one holding', async () => {
    const { data } = await breakdown({ assetId: 'usdc' });
    // Sorted before comparing, as the order of the integrations is not what is tested.
    expect(data.map(row => [row.widgetId, row.asset.id]).sort()).toEqual([
      [101, 'usdc'],
      [103, 'usdc'],
      [104, 'usdc'],
    ]);
  });

  // Each filter must leave exactly one row, so a filter that is ignored fails by showing more.
  it.each<[Query, string[]]>([
    [{ isFavorite: true }, ['btc']],
    [{ hasMismatch: true }, ['btc']],
    [{ q: 'gold' }, ['xau']],
    [{ isSpam: true }, ['free']],
  ])('are filtered by %o', async (query, expected) => {
    expect((await holdings(query)).data.map(row => ('asset' in row ? row.asset.id : row.groupName))).toEqual(
      expected,
    );
  });
});

describe('the mismatch', () => {
  it('ends when it is balanced, and comes back with the balancing transaction gone', async () => {
    const whole = await total();
    const mismatches = () => breakdown({ widgetId: 105, hasMismatch: true });
    expect((await mismatches()).data).toMatchObject([{ differenceAmount: 0.002, widgetId: 105 }]);
    await change('POST MAIN /v1/balances/fixMismatch', { widgetId: 105, assetId: 'btc' });
    expect((await mismatches()).data).toEqual([]);
    // The source reported the same all along.
    expect(await total()).toBe(whole);

    const query = { types: 'autoBalancingIn', isSpam: false };
    // The balancing is an ordinary transaction, found here by its type; deleting it must open the
    // same mismatch again.
    const { data } = await read<{ data: { single: { id: string } }[] }>('GET MAIN /v1/transactions', query);
    await change('DELETE MAIN /v1/transactions', { transactionIds: [data[0]?.single.id] });
    expect((await mismatches()).data).toHaveLength(1);
  });
});

it('mends one mismatch of an integration, then all others, and none elsewhere', async () => {
  token = await client.signIn(MANY_EMAIL);
  const whole = await total();
  // Counts the mismatches of one integration and of all holdings together, in this order.
  const open = async () => {
    const all = [
      await breakdown({ widgetId: 1004, hasMismatch: true }),
      await holdings({ hasMismatch: true }),
    ];
    return all.map(({ meta }) => meta.total);
  };
  const [own = 0, everywhere = 0] = await open();
  await change('POST MAIN /v1/balances/fixMismatch', { widgetId: 1004, assetId: 'near' });
  // With 3 open here and 5 everywhere, mending one leaves 2 and 4.
  expect(await open()).toEqual([own - 1, everywhere - 1]);
  await change('POST MAIN /v1/balances/fixMismatch', { widgetId: 1004 });
  // The call without an asset mends the rest of this integration only: in the same example 0 and
  // 2, the 2 being those elsewhere.
  expect(await open()).toEqual([0, everywhere - own]);
  expect(await total()).toBe(whole);
});

describe('marks', () => {
  it('takes spam out of the total and back', async () => {
    const whole = await total();
    // Read before the marking, since the holding leaves the normal list with it.
    const [row] = (await holdings({ q: 'gold' })).data;
    await change('POST MAIN /v1/assets/spam', { assetIds: ['xau'] });
    expect(await total()).toBeCloseTo(whole - (row?.synced.value ?? 0), 5);
    await change('DELETE MAIN /v1/assets/spam', { assetIds: ['xau'] });
    expect(await total()).toBe(whole);
  });

  it('groups holdings, each in one group at most', async () => {
    const groups = async () =>
      (await holdings()).data.filter((row): row is HoldingGroupEntry => 'groupId' in row);
    // Members are sorted within each group, so only who belongs together is compared.
    const members = async () => (await groups()).map(group => group.balances.map(row => row.asset.id).sort());
    expect(await members()).toEqual([['ada', 'dot']]);
    // Nothing removes `ada` from its old group explicitly; joining the new one must do that.
    await change('POST MAIN /v1/balances/groups', { name: 'Mine', assetId: 'ada' });
    expect((await members()).sort()).toEqual([['ada'], ['dot']]);
    const mine = (await groups()).find(group => group.groupName === 'Mine');
    // A group without members must vanish from the holdings.
    await change(`PATCH MAIN /v1/balances/groups/${mine?.groupId}`, { groupId: mine?.groupId, assetIds: [] });
    expect(await members()).toEqual([['dot']]);
    await change('DELETE MAIN /v1/balances/groups/removeFromGroup/dot');
    expect(await members()).toEqual([]);
  });
});

describe('NFTs', () => {
  it('are shown by collection, the hidden one apart', async () => {
    const collections = async (query?: Query) =>
      (await read<NftCollectionsAnswer>('GET MAIN /v1/balances/nfts/collections', query)).data;
    const [birds] = await collections();
    expect(birds).toMatchObject({ name: 'Paper Birds', itemCount: 5 });
    expect(await collections({ isHidden: true })).toMatchObject([{ name: 'Night Moths' }]);
    const { data } = await read<NftsAnswer>('GET MAIN /v1/balances/nfts', { basketId: 1100 });
    // The value of a collection is the sum of the floor values of its NFTs.
    expect(sum(data.map(nft => nft.floorValue))).toBeCloseTo(birds?.collectionValue ?? 0, 5);

    await change('PATCH MAIN /v1/balances/nfts/collections/1101/unhide');
    expect(await collections()).toHaveLength(2);
    // The five birds and one more from the collection that was just shown again; hidden
    // collections also keep their NFTs out of the list.
    expect((await read<NftsAnswer>('GET MAIN /v1/balances/nfts')).data).toHaveLength(6);
  });
});

// Pairs of queries that differ in one flag show what that flag does: `own` leaves only the holding
// of a coin that exists on several chains, and NFTs stay out until asked for, even when owned.
it.each<[Query, string[]]>([
  [{ q: 'us', excludeFiat: true }, ['usdc', 'usdc.polygon']],
  [{ q: 'us', excludeFiat: true, own: true }, ['usdc']],
  [{ q: 'bird', own: true }, []],
  [{ q: 'bird', own: true, includeNftAssets: true, limit: 2 }, ['bird5', 'bird4']],
  [{ q: 'swiss', ownBalances: true }, []],
])('searches assets by %o', async (query, expected) => {
  // Goes past the `read` helper, so that the query holds nothing but the fields of the case.
  const { assets } = await client.read<AssetSearchAnswer>('GET MAIN /v1/assets/search', { token, query });
  expect(assets.map(asset => asset.id)).toEqual(expected);
});
