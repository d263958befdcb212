/*
 * Tests that each kind of transaction issue disappears once the matching change is sent. A test
 * counts the issues, finds affected entries through the list call, applies a fix through the API
 * and counts again. The expected difference is exact, so a fix that raises another issue fails as
 * well. Each test gets a fresh client, so fixes don't carry over.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { IssueCountAnswer, IssueType } from '../../src/data/transactions/transactions.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';
import { MANY_EMAIL } from '../users/demo-users';
import type { ListQuery } from './transactions.fixture';
import { idOf, listTransactions } from './transactions.fixture';

let client: TestClient;
let token: string;

beforeEach(async () => {
  client = new TestClient();
  token = await client.signIn();
});

/**
 * These helpers read client and token when called, so they follow a test that signs in as someone
 * else.
 */
const list = (query?: ListQuery) => listTransactions(client, token, query);
const change = (name: CallName, body: unknown) => client.read(name, { token, body });
const countIssues = async () =>
  (await client.read<IssueCountAnswer>('GET MAIN /v1/transactions/issueCount', { token })).data
    .transactionsWithIssues;

describe('an issue ends with its fix', () => {
  // Each row pairs an issue with the change that ends it. The id of a linked pair joins its halves
  // with a colon, hence the split before unlinking.
  const fixes: [IssueType, (id: string) => Promise<unknown>][] = [
    [
      'unlinkedInflow',
      id => change('POST MAIN /v1/transactions/label', { transactionIds: [id], type: 'giftInflow' }),
    ],
    ['missingValue', id => change('PUT MAIN /v1/transactions/customRates', { [id]: { in: 4.5 } })],
    ['transactionLoop', id => change('POST MAIN /v1/transactions/unlink', { transactionIds: id.split(':') })],
    [
      'unsupportedLabel',
      id => change(`PATCH MAIN /v1/transactions/${id}`, { single: { id, type: 'income' } }),
    ],
    [
      'missingHistory',
      async id => {
        const [entry] = (await list({ transactionIds: id })).data;
        // A linked entry has no single record; the empty fallback satisfies the union type.
        const { timestamp = '', issues } = entry && 'single' in entry ? entry.single : {};
        const { assetId, missingAmount } = issues?.[0]?.data ?? {};
        // Brings in exactly what was missing, one second before the entry that lacked it: for
        // 12:00:00 the inflow is dated 11:59:59. Dated later, it could not cover that entry.
        const single = {
          widgetId: 106,
          type: 'autoBalancingIn',
          inAmount: missingAmount,
          inAssetId: assetId,
          timestamp: new Date(Date.parse(timestamp) - 1000).toISOString(),
        };
        return change('POST MAIN /v1/transactions', { single });
      },
    ],
  ];

  it.each(fixes)('%s', async (type, fix) => {
    const before = await countIssues();
    await fix(idOf((await list({ issues: type })).data[0]));
    expect(await countIssues()).toBe(before - 1);
  });

  // The first element only names the test. For trades the rate belongs to the incoming half, the
  // last part of a pair's id; an id without a colon is used whole.
  it.each<[string, Record<string, string>, (id: string) => Promise<unknown>]>([
    [
      'what trades gave, valued by what they brought',
      { issues: 'missingValue', types: 'trade' },
      id => change('PUT MAIN /v1/transactions/customRates', { [id.split(':').at(-1) ?? '']: { in: 0.9 } }),
    ],
    [
      'a fee without a value',
      { issues: 'missingValue', types: 'spending' },
      id => change('PUT MAIN /v1/transactions/customRates', { [id]: { fee: 0 } }),
    ],
    [
      'a loop whose halves only the pair names',
      { issues: 'transactionLoop' },
      id => change('POST MAIN /v1/transactions/unlink', { transactionIds: id.split(':') }),
    ],
    [
      'a label that is gone, on two legs',
      { issues: 'unsupportedLabel' },
      id => change(`PATCH MAIN /v1/transactions/${id}`, { single: { id, type: 'trade' } }),
    ],
  ])('in rarer cases: %s', async (_, query, fix) => {
    token = await client.signIn(MANY_EMAIL);
    const before = await countIssues();
    const { data } = await list(query);
    // With an empty list the loop would do nothing and the count below would match without testing
    // a fix.
    expect(data).not.toHaveLength(0);
    for (const entry of data) await fix(idOf(entry));
    expect(await countIssues()).toBe(before - data.length);
  });

  it('when both halves of a transfer are linked', async () => {
    const { data } = await list({ types: 'transfer' });
    const id = idOf(data[0]);
    const [transactionIdA, transactionIdB] = id.split(':');
    const before = await countIssues();
    await change('POST MAIN /v1/transactions/unlink', { transactionIds: [transactionIdA, transactionIdB] });
    // Each half alone counts as an issue, so one broken pair adds two.
    expect(await countIssues()).toBe(before + 2);
    await change('POST MAIN /v1/transactions/link', {
      transactionIdA,
      transactionIdB,
      linkedType: 'transfer',
    });
    expect(await countIssues()).toBe(before);
  });
});
