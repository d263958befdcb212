import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import type { BalancesAnswer, OverallBalanceAnswer } from '../../src/data/balances/balances.wire';
import type {
  CreateIntegrationAnswer,
  Integration,
  IntegrationAnswer,
  IntegrationCountsAnswer,
  IntegrationsAnswer,
} from '../../src/data/integrations/integrations.wire';
import type { TransactionsAnswer } from '../../src/data/transactions/transactions.wire';
import type { CallName } from '../http/calls';
import { CLIENT, SERVER, TestClient } from '../http/test-client';
import { DEMO_EMAIL, MANY_EMAIL } from '../users/demo-users';

let client: TestClient;
let token: string;

beforeEach(async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-05-20T12:00:00Z') });
  client = new TestClient({ seconds: 5 });
  token = await client.signIn();
});

afterEach(() => {
  vi.useRealTimers();
});

const wait = (seconds: number) => vi.setSystemTime(Date.now() + seconds * 1000);
const list = (query: Record<string, string | number | boolean> = {}) =>
  client.read<IntegrationsAnswer>('GET MAIN /v2/integrations', {
    token,
    query: { page: 1, pageSize: 100, isAboveThreshold: true, ...query },
  });
const change = (name: CallName, body?: unknown) => client.read(name, { token, body });
const detail = async (id: number) =>
  (await client.read<IntegrationAnswer>(`GET MAIN /v1/integrations/${id}`, { token })).data;
const sumOf = (items: { valueSynced?: number | null }[]) =>
  items.reduce((sum, item) => sum + (item.valueSynced ?? 0), 0);
const names = async (query?: Record<string, string | number | boolean>) =>
  (await list(query)).data.map(item => item.name);

describe('the list of integrations', () => {
  it.each([DEMO_EMAIL, MANY_EMAIL])(
    'of %s adds up to the total and opens into its own parts',
    async email => {
      token = await client.signIn(email);
      const { data } = await list();
      const hidden = (await list({ isDeactivated: true })).data;
      const overall = await client.read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall', { token });
      expect(sumOf([...data, ...hidden])).toBeCloseTo(overall.overallByBaseBasket, 5);

      const breakdown = (query: object) =>
        client.read<BalancesAnswer>('GET MAIN /v2/balances', { token, query: { page: 1, ...query } });
      for (const item of data) {
        if ('widgets' in item) {
          expect(sumOf(item.widgets ?? [])).toBeCloseTo(item.valueSynced ?? 0, 5);
          continue;
        }
        const { id, children, valueSynced, valueDifference, mismatchedBalancesCount } = item as Integration;
        const wallets = await Promise.all(
          (children ?? [{ id }]).map(wallet => breakdown({ widgetId: wallet.id })),
        );
        const whole = wallets.reduce((sum, wallet) => sum + wallet.totalBalanceSynced.valueByBaseBasket, 0);
        expect(whole).toBeCloseTo(valueSynced ?? 0, 5);
        const query = { widgetId: id, hasMismatch: true, includeChildMismatches: true };
        const { meta, summarizedDifferenceValue } = await breakdown(query);
        expect(meta.total).toBe(mismatchedBalancesCount);
        expect(summarizedDifferenceValue).toBeCloseTo(valueDifference ?? 0, 5);
      }
    },
  );

  it.each([DEMO_EMAIL, MANY_EMAIL])('of %s counts what the links to transactions show', async email => {
    token = await client.signIn(email);
    for (const item of (await list()).data) {
      const members = 'widgets' in item ? (item.widgets ?? []) : [item as Integration];
      const widgetIds = members
        .flatMap(({ id, children }) => children?.map(wallet => wallet.id) ?? id)
        .join();
      const query = { page: 1, pageSize: 1, widgetIds, isSpam: false };
      const { meta } = await client.read<TransactionsAnswer>('GET MAIN /v1/transactions', { token, query });
      expect([item.name, meta.total]).toEqual([item.name, item.transactionCount]);
    }
  });

  it.each([
    [{ isFavorite: true }, ['Kraken']],
    [{ hasMismatch: true }, ['Bitcoin']],
    [{ q: 'polyg' }, ['Browser wallet']],
    [{ isDeactivated: true, hasError: true }, ['Coinbase']],
    [{ hasError: true }, []],
    [{ hasError: true, hasMismatch: true }, ['Bitcoin']],
  ])('filters by %o', async (query, expected) => {
    expect(await names(query)).toEqual(expected);
  });

  it('sorts by name', async () => {
    const sorted = await names({ sortKey: 'label', sortDir: 'ASC' });
    expect(sorted.slice(0, 3)).toEqual(['Bitcoin', 'Bitvavo', 'Browser wallet']);
  });
});

describe('a new user', () => {
  beforeEach(async () => {
    token = await client.signIn('new@example.com');
  });

  it('imports the first integration for 20 seconds, then has 20 transactions', async () => {
    expect(await list()).toMatchObject({ data: [], isAnyWidgetSyncing: false, finishedInitialSync: false });
    const params = { blockchainId: 21, address: 'bc1qexample' };
    await change('POST MAIN /v1/integrations', { name: 'My coins', type: 'blockchain', params });
    wait(19);
    expect(await list()).toMatchObject({
      data: [{ transactionCount: 0, isSyncing: true }],
      isAnyWidgetSyncing: true,
      finishedInitialSync: false,
    });
    wait(1);
    expect(await list()).toMatchObject({
      data: [{ transactionCount: 20, isSyncing: false }],
      isAnyWidgetSyncing: false,
      finishedInitialSync: true,
    });
  });

  it('gets the transactions of an uploaded file once, after the first import', async () => {
    const body = new FormData();
    body.append('file', new File(['x'], 'trades.csv'));
    await change('POST MAIN /v2/transactions/import/upload/16', body);
    wait(20);
    expect((await list()).data).toMatchObject([
      { name: 'Bitpanda', type: 'exchangeCsv', transactionCount: 20 },
    ]);
  });
});

describe('adding an integration', () => {
  it('fetches 20 transactions when it has a source, and none when it is kept by hand', async () => {
    const params = { exchangeId: 6, key: 'my-key', secret: 'my-secret' };
    const add = (body: object) =>
      client.read<CreateIntegrationAnswer>('POST MAIN /v1/integrations', { token, body });
    const synced = await add({ name: 'Binance', type: 'exchange', params });
    const byHand = await add({ name: 'Notebook' });
    expect((await detail(synced.data.id)).isSyncing).toBe(true);
    wait(5);
    expect(await detail(synced.data.id)).toMatchObject({ transactionCount: 20, isSyncing: false });
    expect((await detail(byHand.data.widgetId)).transactionCount).toBe(0);
    expect(JSON.stringify(await detail(synced.data.id))).not.toMatch(/my-key|my-secret/);
    expect(
      await change('POST MAIN /v1/integrations/checkIfExists', {
        type: 'exchange',
        params: { exchangeId: 6, key: 'my-key' },
      }),
    ).toEqual({ duplicateCount: 1 });
  });

  it('adds several wallets as a group', async () => {
    const wallet = (name: string, blockchainId: number) => ({
      name,
      type: 'blockchain',
      params: { blockchainId, address: '0xabc' },
    });
    await change('POST MAIN /v2/integrations', {
      integrations: [wallet('One', 19), wallet('Two', 139)],
      group: { name: 'My wallet', groupTypeId: 1 },
    });
    const group = (await list({ q: 'My wallet' })).data[0];
    expect(group).toMatchObject({ type: 'webWalletGroup', widgets: [{ name: 'One' }, { name: 'Two' }] });
  });
});

describe('changing integrations', () => {
  it('takes all transactions of a deleted one out of every figure', async () => {
    const kraken = await detail(101);
    const overall = () => client.read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall', { token });
    const before = (await overall()).overallByBaseBasket;
    await change('DELETE MAIN /v1/integrations/101');
    expect((await overall()).overallByBaseBasket).toBeCloseTo(before - (kraken.valueSynced ?? 0), 5);
    expect((await client.send('GET MAIN /v1/integrations/101', { token })).status).toBe(404);
  });

  it('hides and shows them, and counts both', async () => {
    await change('PATCH MAIN /v1/integrations/102/deactivate');
    expect(await names()).not.toContain('Bitvavo');
    expect(await names({ isDeactivated: true })).toContain('Bitvavo');
    const counts = () => client.read<IntegrationCountsAnswer>('GET MAIN /v1/integrations/counts', { token });
    expect(await counts()).toEqual({ overall: 9, deactivated: 2 });
    await change('PATCH MAIN /v1/integrations/102/activate');
    expect(await counts()).toEqual({ overall: 9, deactivated: 1 });
  });

  it('asks for the whole history when an edit names no date', async () => {
    const edit = (params: object) => change('PATCH MAIN /v1/integrations/101', { name: 'Kraken', params });
    await edit({ importFromDate: '2025-01-01T00:00:00Z' });
    expect((await detail(101)).importFromDate).toBe('2025-01-01T00:00:00.000Z');
    await edit({ key: '' });
    expect((await detail(101)).importFromDate).toBeNull();
  });

  it('lets a group go with its last member', async () => {
    await change('DELETE MAIN /v1/integrations/103/removeFromGroup');
    expect(await names()).toContain('Browser wallet');
    await change('DELETE MAIN /v1/integrations/104/removeFromGroup');
    expect(await names()).toEqual(expect.arrayContaining(['Ethereum', 'Polygon']));
    expect(await names()).not.toContain('Browser wallet');
  });

  it('syncs one integration for a minute after each sign-in', async () => {
    const solana = async () => (await list()).data.find(item => item.id === 107) as Integration;
    expect((await solana()).isSyncing).toBe(true);
    wait(60);
    expect((await solana()).isSyncing).toBe(false);
  });

  it('renews an expired access and leads back to the client', async () => {
    const link = (await detail(108)).ssoInfo?.reauthLink ?? '';
    const response = await client.app.request(link);
    expect(link).toMatch(SERVER);
    expect(response.headers.get('Location')).toBe(`${CLIENT}/dashboard?reauthStatus=success`);
    expect((await detail(108)).error).toBeNull();
    expect((await client.app.request(link)).status).toBe(404);
  });
});
