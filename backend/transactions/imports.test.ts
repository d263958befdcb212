/*
 * Tests the file imports through HTTP calls, from upload to stored integration. Each test starts
 * with a fresh client and a signed-in token, which the helpers read when they are called. Results
 * are mostly checked from outside, by searching the list of integrations and comparing transaction
 * counts. An imported file brings 20 transactions, which is where the expected counts come from.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { IntegrationsAnswer } from '../../src/data/integrations/integrations.wire';
import type { Failure } from '../../src/data/shared.wire';
import type {
  ManualUploadAnswer,
  MigrationUploadAnswer,
  StoreMigrationAnswer,
  TransactionsAnswer,
} from '../../src/data/transactions/transactions.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';
import { DEMO_EMAIL, NEW_EMAIL } from '../users/demo-users';

let client: TestClient;
let token: string;

beforeEach(async () => {
  client = new TestClient();
  token = await client.signIn();
});

/**
 * The content is always a lone "x", so what decides an outcome is the route, the fields or the
 * file name.
 */
function upload(name: CallName, fields: Record<string, string> = {}, fileName = 'history.csv') {
  const body = new FormData();
  body.append('file', new File(['x'], fileName));
  Object.entries(fields).forEach(([field, value]) => body.append(field, value));
  return client.send(name, { token, body });
}

const store = (name: CallName, body: object) => client.send(name, { token, body });

async function countOf(q: string): Promise<number | undefined> {
  const query = { page: 1, pageSize: 10, q };
  const { data } = await client.read<IntegrationsAnswer>('GET MAIN /v2/integrations', { token, query });
  // The first hit of the search counts. Undefined, unlike 0, means that no such integration
  // exists.
  return data[0]?.transactionCount;
}

it('adds an uploaded file to an integration or makes a new one of it', async () => {
  // This integration has a history already, so the test compares with the count before; the new
  // ones below start from nothing and must reach exactly 20.
  const before = (await countOf('Bitvavo')) ?? 0;
  const known = await upload('POST MAIN /v2/transactions/import/upload/37', { widgetId: '102' });
  expect(await known.json()).toEqual({ importedTransactions: 20 });
  expect(await countOf('Bitvavo')).toBe(before + 20);
  await upload('POST MAIN /v2/transactions/import/upload/16', { name: 'My Bitpanda' });
  expect(await countOf('My Bitpanda')).toBe(20);
  await upload('POST MAIN /v1/transactions/import/government/upload/1', { name: 'Authority' });
  expect(await countOf('Authority')).toBe(20);
});

it('tells the rows of a file that it cannot read, and imports nothing', async () => {
  const response = await upload(
    'POST MAIN /v2/transactions/import/upload/37',
    { name: 'Broken' },
    'will-fail.csv',
  );
  const failure = (await response.json()) as Failure;
  expect(response.status).toBe(422);
  expect(failure.data?.failedTransactions).toHaveLength(3);
  // Not even an empty integration may remain, so the refusal has to come before one is added.
  expect(await countOf('Broken')).toBeUndefined();
});

describe('a file with assets to map', () => {
  it.each(['manualExchange', 'manualBlockchain'])('of %s is imported when they are', async kind => {
    const name = { integrationName: 'By file' };
    const response = await upload(`POST MAIN /v1/transactions/import/${kind}/upload/301`, name);
    const { currencies } = (await response.json()) as ManualUploadAnswer;
    // At least one currency must come back without an asset, or there would be nothing for the
    // user to map.
    expect(currencies.some(({ asset }) => !asset)).toBe(true);
    // The upload alone must not create the integration; the store call below does.
    expect(await countOf('By file')).toBeUndefined();
    const body = { currencyMappings: [{ userInput: 'SOL.S', assetId: 'atom' }] };
    expect((await store(`POST MAIN /v1/transactions/import/${kind}/store`, body)).ok).toBe(true);
    expect(await countOf('By file')).toBe(20);
    // The upload is used up.
    expect((await store(`POST MAIN /v1/transactions/import/${kind}/store`, body)).status).toBe(422);
  });
});

it('makes a manual integration of a template, which takes further files', async () => {
  const send = async (fields: Record<string, string>) => {
    await upload('POST MAIN /v1/transactions/import/manualExchange/upload/1', fields);
    await store('POST MAIN /v1/transactions/import/manualExchange/store', { currencyMappings: [] });
    const query = { page: 1, pageSize: 10, q: 'Template' };
    const { data } = await client.read<IntegrationsAnswer>('GET MAIN /v2/integrations', { token, query });
    return data;
  };
  const [created, ...others] = await send({ integrationName: 'Template' });
  // Matching against an array also compares its length, so this proves that there is exactly one
  // integration.
  expect([created, ...others]).toMatchObject([{ type: 'manual', transactionCount: 20 }]);
  // The second file adds to the same integration, 20 + 20 = 40, and the search still finds just
  // that one.
  expect(await send({ integrationId: String(created?.id) })).toMatchObject([{ transactionCount: 40 }]);
});

it.each([DEMO_EMAIL, NEW_EMAIL])('moves %s in from another tax tool, labelled as mapped', async email => {
  // Replaces the token of beforeEach, as each round has its own user.
  token = await client.signIn(email);
  const response = await upload('POST MAIN /v1/transactions/import/competitor/upload/1');
  const { transactionLabels } = (await response.json()) as MigrationUploadAnswer;
  // One label comes with the proposal "gift" and one with none, so both ways of mapping are
  // covered below.
  expect(transactionLabels.map(({ type }) => type)).toEqual(expect.arrayContaining(['gift', undefined]));
  // Staking is turned into mining to show that the user's choice beats the proposal. The label
  // without a type stays unmapped.
  const labelMappings = transactionLabels.map(({ originalType, type }) => ({
    originalType,
    type: type === 'staking' ? 'mining' : type,
  }));
  const { widgets } = await client.read<StoreMigrationAnswer>(
    'POST MAIN /v1/transactions/import/competitor/store',
    { token, body: { currencyMappings: [], labelMappings } },
  );
  // The order is that of the import: exchange, manual, blockchain. The manual one has no detected
  // integration.
  expect(widgets).toMatchObject([
    { morphType: 'EXCHANGE_CSV', detectedIntegrationType: { exchangeId: 7 } },
    { morphType: 'MANUAL', detectedIntegrationType: null },
    { morphType: 'BLOCKCHAIN_CSV', detectedIntegrationType: { blockchainId: 19 } },
  ]);
  expect(widgets.every(({ assets, latestActivity }) => assets.length > 0 && latestActivity)).toBe(true);

  const widgetIds = widgets.map(({ widgetId }) => widgetId).join();
  // The mappings were made from the same array, so an index means the same label in both. The
  // counts 8, 32, 12, 4 and 4 add up to 60, which is 20 for each of the three integrations.
  for (const [index, { transactionCount }] of transactionLabels.entries()) {
    // What got no label came or went unexplained.
    const types = labelMappings[index]?.type ?? 'withdrawal';
    // One row per page is enough, since only the total is read.
    const query = { page: 1, pageSize: 1, widgetIds, types };
    const { meta } = await client.read<TransactionsAnswer>('GET MAIN /v1/transactions', { token, query });
    // The label stands on both sides so that a failure shows which one was miscounted. Staking,
    // for instance, is searched as mining and must give 12.
    expect([types, meta.total]).toEqual([types, transactionCount]);
  }

  const params = { exchangeId: 7, key: 'key', secret: 'secret' };
  const body = { type: 'exchange', params };
  await client.read(`PATCH MAIN /v2/integrations/${widgets[0]?.widgetId}`, { token, body });
  // Syncing from now on brings nothing a second time.
  expect(await countOf('Coin Abacus Kraken')).toBe(20);
});
