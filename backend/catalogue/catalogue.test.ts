/*
 * Tests the catalogue calls from the outside, by sending requests to the app and reading its
 * answers. They cover voting, the address patterns of blockchains, the lookup of wallets and the
 * sign-in at exchanges. Each test starts with its own client and token, and most follow up a
 * change with a second read that shows its effect.
 */
import { beforeEach, expect, it } from 'vitest';
import type {
  BlockchainsAnswer,
  ExchangesAnswer,
  ExchangeSsoLinksAnswer,
  IntegrationsAnswer,
  VoteAnswer,
  WalletActivityAnswer,
} from '../../src/data/integrations/integrations.wire';
import { CLIENT, TestClient } from '../http/test-client';

let client: TestClient;
let token: string;

beforeEach(async () => {
  client = new TestClient();
  token = await client.signIn();
});

it('counts a vote once and takes it back', async () => {
  // Reads the list anew on each call, so that the numbers before and after a vote can be compared.
  const entry = async () => {
    const { exchanges } = await client.read<ExchangesAnswer>('GET MAIN /v1/exchanges', { token });
    const { votes, userVoteId } = exchanges.find(({ id }) => id === 140) ?? {};
    return { votes, userVoteId };
  };
  const vote = () =>
    client.read<VoteAnswer>('POST MAIN /v1/integrations/vote', { token, body: { exchangeId: 140 } });
  const { votes = 0 } = await entry();
  await vote();
  // The second vote must neither raise the count again nor get an id other than the one the list
  // shows.
  const { userVoteId } = await vote();
  expect(await entry()).toEqual({ votes: votes + 1, userVoteId });
  await client.read(`DELETE MAIN /v1/integrations/vote/${userVoteId}`, { token });
  expect(await entry()).toEqual({ votes, userVoteId: undefined });
});

it('has only address patterns that can be compiled, as one that cannot fails the whole list', async () => {
  const { blockchains } = await client.read<BlockchainsAnswer>('GET MAIN /v1/blockchains', { token });
  // The patterns may be written between slashes, which the constructor would take as part of the
  // pattern. It throws on an invalid one, and that alone fails the test; a chain without a pattern
  // passes.
  for (const { config } of blockchains) new RegExp((config?.address_regex ?? '').replace(/^\/|\/$/g, ''));
});

it('finds a wallet on all chains of its family and knows which are connected', async () => {
  const query = { addresses: '0x52908400098527886e0f7030069857d2e4169ee7', blockchainId: 19 };
  const { data } = await client.read<WalletActivityAnswer>('GET MAIN /v1/blockchains/walletActivity', {
    token,
    query,
  });
  // Chains 19 and 139 belong to one family, so asking for 19 brings both, in the order of the
  // catalogue.
  expect(
    data.map(({ blockchainId, integrationAlreadyExists }) => [blockchainId, integrationAlreadyExists]),
  ).toEqual([
    [19, true],
    [139, true],
  ]);
});

it.each([
  ['0000', []],
  ['0022', [true, false]],
  ['0033', [true, false]],
  ['1234', [true, true]],
])('meets by an address that ends in %s what a lookup can meet', async (end, hasTransactions) => {
  // The 36 letters and the four digits of the ending make up the 40 hex digits of an address. The
  // first expected value belongs to the chain that was asked for, which the endings 0022 and 0033
  // leave untouched.
  const query = { addresses: `0x${'a'.repeat(36)}${end}`, blockchainId: 19 };
  const { data } = await client.read<WalletActivityAnswer>('GET MAIN /v1/blockchains/walletActivity', {
    token,
    query,
  });
  expect(data.map(chain => chain.hasTransactions)).toEqual(hasTransactions);
  expect(data.some(chain => chain.hasError)).toBe(end === '0022');
});

it('comes back from a sign-in that fails without an integration', async () => {
  const { coinbase } = await client.read<ExchangeSsoLinksAnswer>('GET MAIN /v1/exchanges/sso', { token });
  // The state handed out by the server has to be kept, as its start is what ties the page to the
  // user.
  const state = btoa(JSON.stringify({ ...coinbase.state, name: 'Will fail', isOnboarding: false }));
  const response = await client.app.request(`${coinbase.url}?state=${state}`);
  const { searchParams } = new URL(response.headers.get('Location') ?? '');
  expect(Object.fromEntries(searchParams)).toMatchObject({
    result: 'error',
    message: expect.any(String) as string,
  });
  const query = { page: 1, pageSize: 10, q: 'Will fail' };
  // The refused sign-in must not have left an integration behind.
  const { data } = await client.read<IntegrationsAnswer>('GET MAIN /v2/integrations', { token, query });
  expect(data).toEqual([]);
});

it('connects an exchange on its own sign-in page and leads back, once', async () => {
  const { kraken } = await client.read<ExchangeSsoLinksAnswer>('GET MAIN /v1/exchanges/sso', { token });
  // btoa takes only characters up to ÿ, one byte each, and the server decodes them the same way.
  // The umlaut and the ÿ show that they survive the journey.
  const state = btoa(JSON.stringify({ ...kraken.state, name: 'Börse ÿ~~', isOnboarding: false }));
  const open = () => client.app.request(`${kraken.url}?state=${state}`);
  const location = new URL((await open()).headers.get('Location') ?? '');
  expect(location.origin).toBe(CLIENT);
  expect(Object.fromEntries(location.searchParams)).toMatchObject({ result: 'success', name: 'Börse ÿ~~' });

  const query = { page: 1, pageSize: 10, q: 'Börse' };
  const { data } = await client.read<IntegrationsAnswer>('GET MAIN /v2/integrations', { token, query });
  expect(data).toMatchObject([{ name: 'Börse ÿ~~', exchangeId: 7 }]);
  // The first visit used up the start, so the same address is unknown the second time.
  expect((await open()).status).toBe(404);
});
