/*
 * Signs in once as the demo user with many holdings and checks, through the same calls that a
 * client makes, that the generated data still has its rare cases. The tests share one client and
 * token and only read, so none depends on another having run. Most expectations are exact counts,
 * so adding an asset or integration to this user usually means adjusting them.
 */
import { beforeAll, describe, expect, it } from 'vitest';
import type {
  Balance,
  BalancesAnswer,
  GroupedBalancesAnswer,
  NftCollectionsAnswer,
} from '../../../src/data/balances/balances.wire';
import type {
  Integration,
  IntegrationCountsAnswer,
  IntegrationGroup,
  IntegrationGroupsAnswer,
  IntegrationsAnswer,
} from '../../../src/data/integrations/integrations.wire';
import type { CallName } from '../../http/calls';
import { TestClient } from '../../http/test-client';
import { MANY_EMAIL } from '../../users/demo-users';

// Pages are tried out with these rarities: whoever adds data must not lose one.
describe('the user with much of everything', () => {
  const client = new TestClient();
  let token: string;

  beforeAll(async () => {
    token = await client.signIn(MANY_EMAIL);
  });

  // Asks for one large page so that counts cover the whole list; entries in query win over these
  // defaults. The 1000 spam assets just fill it, so a larger number of them needs a larger page
  // size too.
  const read = <T>(name: CallName, query: Record<string, string | number | boolean> = {}) =>
    client.read<T>(name, { token, query: { page: 1, pageSize: 1000, ...query } });

  it('has one holding alone on its last page, and a thousand spam assets', async () => {
    const { data } = await read<GroupedBalancesAnswer>('GET MAIN /v3/balances');
    // With the ten rows a page that list-query.ts falls back to, 61 rows make six full pages and
    // one row alone on the seventh.
    expect(data).toHaveLength(61);
    // Only grouped rows have balances, so this expects exactly one group, with six coins in it.
    expect(data.flatMap(row => ('balances' in row ? [row.balances.length] : []))).toEqual([6]);
    const rows = data.filter((row): row is Balance => 'asset' in row);
    expect(rows.some(row => row.performance?.isInfinite)).toBe(true);
    // An exact comparison works because the course of GRAIN starts at its level, with a trend of 1
    // and no volatility.
    expect(rows.some(row => row.price === 0.000012)).toBe(true);
    expect(rows.some(row => !row.asset.name)).toBe(true);
    expect((await read<BalancesAnswer>('GET MAIN /v2/balances', { isSpam: true })).data).toHaveLength(1000);
  });

  it('holds a coin in 14 integrations, with mismatches around the threshold', async () => {
    const { data } = await read<BalancesAnswer>('GET MAIN /v2/balances', {
      assetId: 'sol',
      returnGroups: true,
    });
    // Rows with no difference, or with none known, are dropped. The comparator is needed because
    // sort would otherwise order numbers as text.
    const differences = data
      .flatMap(row => (row.differenceValue === 0 ? [] : (row.differenceValue ?? [])))
      .sort((a, b) => a - b);
    // Five of the 14 rows differ, so the other nine must report zero or nothing. Differences may
    // be off by less than 0.05, which is what closeTo allows at one digit.
    expect(data).toHaveLength(14);
    expect(differences).toEqual([-8, -4.4, 2, 5.6, 12].map(value => expect.closeTo(value, 1) as number));
  });

  it('has three collections of twelve from two wallets', async () => {
    const { data } = await read<NftCollectionsAnswer>('GET MAIN /v1/balances/nfts/collections');
    expect(data.map(({ itemCount, integrationCount }) => [itemCount, integrationCount])).toEqual([
      [12, 2],
      [12, 2],
      [12, 2],
    ]);
  });

  // The counts fit together: 60 less 3 deactivated leaves 57, of which 9 are shown inside the two
  // groups. The remaining 48 and the 2 group rows make 50.
  it('has sixty integrations in fifty rows, with every state that a row can show', async () => {
    expect(await read<IntegrationCountsAnswer>('GET MAIN /v1/integrations/counts')).toEqual({
      overall: 60,
      deactivated: 3,
    });
    const { data } = await read<IntegrationsAnswer>('GET MAIN /v2/integrations');
    expect(data).toHaveLength(50);
    // Opens the groups up into their members, so a state counts wherever it is shown.
    const rows = data.flatMap(row => ('widgets' in row ? (row.widgets ?? []) : [row as Integration]));
    const states: [string, (row: Integration) => boolean][] = [
      ['several wallets, one with a mismatch', row => row.children?.length === 3 && row.hasMismatch],
      ['five mismatches', row => !row.children && row.mismatchedBalancesCount === 5],
      ['an error', row => Boolean(row.error)],
      ['paused', row => row.type === 'blockchain' && row.syncDisabled],
      ['no block yet', row => row.type === 'blockchain' && row.lastTransactionBlockHeight === null],
      ['synced', row => row.canSync && Boolean(row.lastImportAt)],
    ];
    // Collects the names of states that no row shows, so a failure says which one was lost.
    expect(states.filter(([, isShown]) => !rows.some(isShown)).map(([name]) => name)).toEqual([]);
    const groups = await read<IntegrationGroupsAnswer>('GET MAIN /v1/integrations/groups');
    // Compares the members a group has with those its row shows. Finding the row by id alone works
    // because groups and integrations draw their ids from one sequence.
    const sizes = groups.data.map(({ id, widgetIds }) => {
      const row = data.find(each => each.id === id) as IntegrationGroup;
      return [widgetIds.length, row.widgets?.length];
    });
    // One member of the first is deactivated.
    expect(sizes).toEqual([
      [5, 4],
      [5, 5],
    ]);
  });
});
