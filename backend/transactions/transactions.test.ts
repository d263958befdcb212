/*
 * Tests the transaction calls through a TestClient on the demo accounts: lists and filters, the
 * ledger, changes and their resets, custom rates, market prices and the export. Many tests read a
 * state, change it, and compare what they then read with the state before. The expected counts
 * belong to the demo data and have to follow it when it changes.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import type { BalancesAnswer, OverallBalanceAnswer } from '../../src/data/balances/balances.wire';
import type {
  CostBasisAnswer,
  CustomRatesAnswer,
  Entry,
  LedgerAnswer,
  Single,
} from '../../src/data/transactions/transactions.wire';
import type { CallName } from '../http/calls';
import { TestClient } from '../http/test-client';
import { DEMO_EMAIL, MANY_EMAIL } from '../users/demo-users';
import type { ListQuery } from './transactions.fixture';
import { idOf, listTransactions } from './transactions.fixture';

/**
 * The helpers below read both variables when they are called, so a test can switch to another user
 * by setting token.
 */
let client: TestClient;
let token: string;

beforeEach(async () => {
  // Some tests leave their changes behind, and the counts hold only for untouched demo data, so
  // each test starts with a client of its own.
  client = new TestClient();
  token = await client.signIn();
});

const list = (query?: ListQuery) => listTransactions(client, token, query);
const change = (name: CallName, body: unknown) => client.read(name, { token, body });
/**
 * A pair or a missing entry gives an empty object, so a wrong lookup shows as a failed expectation
 * and not as a thrown error.
 */
const singleOf = (entry: Entry | undefined): Partial<Single> =>
  entry && 'single' in entry ? entry.single : {};
/**
 * The tests use this total to see whether a change has reached the balances.
 */
const total = async () =>
  (await client.read<OverallBalanceAnswer>('GET MAIN /v1/balances/overall', { token })).overallByBaseBasket;

describe('the transactions list', () => {
  it('leaves spam out, and shows it alone when asked', async () => {
    // The helper asks for isSpam false by default, so the two queries split the demo entries into
    // 397 and 3.
    expect((await list()).meta.total).toBe(397);
    expect((await list({ isSpam: true })).meta.total).toBe(3);
  });

  // Each row holds a query and the number of entries it must leave. The zeros matter too:
  // giftInflow finds one entry and giftOutflow none, which shows that the two directions are told
  // apart.
  it.each([
    [{ types: 'staking', widgetIds: '107' }, 36],
    [{ types: 'giftInflow' }, 1],
    [{ types: 'giftOutflow' }, 0],
    [{ isLinked: true }, 31],
    [{ basketIds: '1100' }, 7],
    [{ widgetIds: '201', types: 'fee' }, 12],
    [{ serviceSource: 'manual' }, 2],
    [{ typeDirections: 'outflow', excludeFeeTransactions: true, serviceSource: 'exchange' }, 1],
    [{ dateStart: '2026-05-01T00:00:00.000', dateEnd: '2026-05-19T23:59:59.999', types: 'deposit' }, 0],
  ])('filters by %o', async (query, count) => {
    expect((await list(query)).meta.total).toBe(count);
  });

  it('counts the issues of what it lists', async () => {
    const { issues } = (await list()).meta.filters ?? {};
    // Other kinds of issue may be there as well; the loop goes through all that come back, not
    // just these three.
    expect(issues).toMatchObject({ unlinkedInflow: 2, unlinkedOutflow: 2, missingHistory: 1 });
    for (const [type, count] of Object.entries(issues ?? {})) {
      // The number offered for a kind must be the length of the list once that kind is chosen.
      const { total, filters } = (await list({ issues: type })).meta;
      expect(total).toBe(count);
      // The other kinds can still be chosen beside it.
      expect(filters?.issues).toEqual(issues);
    }
  });

  it('pages in the order asked for', async () => {
    // The helper's page size of 500 holds all the entries, so slicing from 20 to 40 gives what the
    // second page of 20 must hold. Entries of equal value have to come in the same order in both
    // requests.
    const all = (await list({ sortKey: 'value' })).data.map(idOf);
    const second = await list({ sortKey: 'value', page: 2, pageSize: 20 });
    expect(second.data.map(idOf)).toEqual(all.slice(20, 40));
  });

  it('names in widgets and assets whatever its rows refer to', async () => {
    const { data, widgets, assets } = await client.read<LedgerAnswer>('GET MAIN /v1/ledger', {
      token,
      query: { page: 1, pageSize: 1000, isSpam: false },
    });
    // Rows carry only ids, so a client can show them only if each id is explained beside them.
    expect(data.every(item => widgets.some(widget => widget.id === item.widgetId))).toBe(true);
    expect(data.every(item => assets.some(asset => asset.id === item.assetId))).toBe(true);
  });
});

describe('the ledger', () => {
  it('ends with the balance that the holdings show', async () => {
    // One integration and one basket are chosen, and the latest movement comes first when no sort
    // is given. A single row is therefore enough: its balance is the running total at the end.
    const query = { page: 1, pageSize: 1, widgetIds: '101', basketIds: '1', isSpam: false };
    const ledger = await client.read<LedgerAnswer>('GET MAIN /v1/ledger', { token, query });
    const balances = await client.read<BalancesAnswer>('GET MAIN /v2/balances', {
      token,
      query: { page: 1, pageSize: 100, widgetId: 101 },
    });
    const bitcoin = balances.data.find(({ asset }) => asset.id === 'btc');
    expect(ledger.data[0]?.balance).toBe(bitcoin?.calculated.amount);
  });

  it('shows the movements of one transaction, also of spam', async () => {
    const spam = idOf((await list({ isSpam: true })).data[0]);
    // The row must come although isSpam is false, because naming transaction ids sets the spam
    // test aside.
    const query = { page: 1, pageSize: 10, sortDir: 'ASC', transactionIds: spam, isSpam: false };
    expect((await client.read<LedgerAnswer>('GET MAIN /v1/ledger', { token, query })).data).toHaveLength(1);
  });
});

it.each([DEMO_EMAIL, MANY_EMAIL])(
  'shows the same figures in rows, ledger and cost basis of %s',
  async email => {
    // Replaces the token from beforeEach, so that list reads this user's account too.
    token = await client.signIn(email);
    const query = { page: 1, pageSize: 1000, isSpam: false, returnFilters: false };
    // This page has to be large enough for all movements of the 80 entries below, or some of their
    // diffs would seem to be lacking.
    const ledger = await client.read<LedgerAnswer>('GET MAIN /v1/ledger', { token, query });
    const { data } = await list({ pageSize: 80 });
    for (const entry of data) {
      const sides = 'single' in entry ? [entry.single] : [entry.linked.out, entry.linked.in];
      const { taxFigures } = 'single' in entry ? entry.single : entry.linked;
      const id = idOf(entry);
      // Rebuilds the expected diffs from the row. What comes in counts as plus, what goes out and
      // the fee as minus: 1 in, 500 out and a fee of 2 give 1, -500 and -2. Excluded sides make no
      // movements, and filter(Boolean) drops the undefined and zero values of absent legs.
      const amounts = sides
        .filter(side => !side.isExcluded)
        .flatMap(({ inAmount, outAmount, feeAmount }) => [inAmount, -(outAmount ?? 0), -(feeAmount ?? 0)])
        .filter(Boolean);
      const diffs = ledger.data.filter(({ transactionId }) => transactionId === id).map(({ diff }) => diff);
      // The id stands on both sides so that a failure names its entry. Both lists are sorted in
      // the same way because the order of the legs isn't tested here.
      expect([id, diffs.sort()]).toEqual([id, amounts.sort()]);

      const costBasis = await client.read<CostBasisAnswer>(`GET MAIN /v1/transactions/${id}/costBasis`, {
        token,
      });
      const sum = (pick: (row: CostBasisAnswer['data'][number]) => number | null | undefined) =>
        costBasis.data.reduce((total, row) => total + (pick(row) ?? 0), 0);
      // An excluded entry has null for its figures, which counts as 0 here, so its cost basis rows
      // must add up to 0 too. The 5 lets the sums differ by less than 0.000005, room enough for
      // floating-point remainders.
      expect(sum(({ gain }) => gain)).toBeCloseTo((taxFigures?.outGain ?? 0) + (taxFigures?.feeGain ?? 0), 5);
      expect(sum(row => (row.flow === 'out' ? row.costBasis : 0))).toBeCloseTo(taxFigures?.outValue ?? 0, 5);
    }
  },
);

describe('a change', () => {
  const timestamp = '2026-05-19T10:00:00Z';
  // Nothing goes out and there is no fee, so the total has to rise by the price of exactly one
  // btc.
  const purchase = { widgetId: '106', type: 'nonTaxableIn', timestamp, inAmount: 1, inAssetId: 'btc' };

  it('shows in the total at once, and goes with its transaction', async () => {
    const before = await total();
    await change('POST MAIN /v1/transactions', { single: purchase });
    // The timestamp is late enough for the new entry to head the list, which is how the tests here
    // find it.
    const created = (await list()).data[0];
    // By this the client knows what can be deleted.
    expect(singleOf(created).serviceSource).toBe('core');
    // No token is sent, as this call is open. The price asked for is that of 20 May, a day after
    // the purchase, and the total has to rise by it.
    const price = await client.read<{ price: number }>('GET MARKET /assets/btc/price', {
      query: { targetBasketId: 203, timestamp: '2026-05-20T00:00:00Z' },
    });
    expect(await total()).toBeCloseTo(before + price.price, 1);

    // Excluding and deleting must each bring back the former total exactly, hence toBe without a
    // tolerance. Including comes in between so that the delete works on a record that counts.
    await change('PATCH MAIN /v1/transactions/exclude', { transactionIds: [idOf(created)] });
    expect(await total()).toBe(before);
    await change('PATCH MAIN /v1/transactions/include', { transactionIds: [idOf(created)] });
    await change('DELETE MAIN /v1/transactions', { transactionIds: [idOf(created)] });
    expect(await total()).toBe(before);
  });

  it('clears a leg with null and keeps what it does not name', async () => {
    // The fee is given by its basket and not by an asset. It has to read as eur further down,
    // after an update that doesn't mention it.
    await change('POST MAIN /v1/transactions', {
      single: { ...purchase, notes: 'Mine', feeAmount: 1, feeBasketId: 203 },
    });
    const id = idOf((await list()).data[0]);
    // A null amount clears the incoming leg. There is no outgoing leg yet, so outBasketId 1 takes
    // the basket's own asset, which is btc. Notes and fee are not named and must stay.
    const side = { id, type: 'withdrawal', inAmount: null, inAssetId: null, outAmount: 0.1, outBasketId: 1 };
    await change(`PATCH MAIN /v1/transactions/${id}`, { single: side });
    const [entry] = (await list({ transactionIds: id })).data;
    expect(entry).toMatchObject({
      single: { notes: 'Mine', outAssetId: 'btc', outAmount: 0.1, feeAssetId: 'eur' },
    });
    // The key of a cleared leg must be gone, not null.
    expect(entry).not.toHaveProperty('single.inAssetId');
  });

  it.each([DEMO_EMAIL, MANY_EMAIL])('of a note changes nothing else of %s', async email => {
    token = await client.signIn(email);
    const { data } = await list({ pageSize: 1000 });
    // Pairs are told apart by their label and by whether both halves move the same asset, singles
    // by their label alone.
    const shapeOf = (entry: Entry) =>
      'single' in entry
        ? entry.single.type
        : `${entry.linked.type} ${entry.linked.out.outAssetId === entry.linked.in.inAssetId}`;
    // A later entry replaces an earlier one under the same key, so one entry of each shape gets
    // edited instead of all of them.
    const oneOfEach = new Map(data.map(entry => [shapeOf(entry), entry]));
    // The note and its flag are the only differences allowed after the edit.
    const noted = (side: Single) => ({ ...side, notes: 'New', hasUserNotes: true });
    for (const entry of oneOfEach.values()) {
      const id = idOf(entry);
      // The form sends all that it holds, with null for a fee that is not there.
      const toSide = (side: Single) => ({ feeAmount: null, feeAssetId: null, ...side, notes: 'New' });
      // The body sends back label, amounts, assets and time as they were read, and these must not
      // count as changes. For example, setType leaves hasUserType alone when the label stays the
      // same.
      const [body, expected] =
        'single' in entry
          ? [{ single: toSide(entry.single) }, { single: noted(entry.single) }]
          : [
              { linked: { id, out: toSide(entry.linked.out), in: toSide(entry.linked.in) } },
              { linked: { ...entry.linked, out: noted(entry.linked.out), in: noted(entry.linked.in) } },
            ];
      await change(`PATCH MAIN /v1/transactions/${id}`, body);
      // The whole entry is compared, with its tax figures and issues.
      expect((await list({ transactionIds: id })).data).toEqual([expected]);
    }
  });

  it('is refused as a whole', async () => {
    const pair = (await list({ types: 'transfer' })).data[0];
    const id = idOf(pair);
    // The outgoing half is fine, but the incoming one names an asset that doesn't exist. If the
    // first half were written before the second was read, its new note would stay behind.
    const body = { linked: { id, out: { notes: 'New' }, in: { inAmount: 1, inAssetId: 'nonsense' } } };
    const response = await client.send(`PATCH MAIN /v1/transactions/${id}`, { token, body });
    expect(response.status).toBe(404);
    expect((await list({ transactionIds: id })).data[0]).toEqual(pair);
  });

  it('parts a single trade into what went out and what came in, until either is reset', async () => {
    const before = await list({ types: 'trade', serviceSource: 'blockchain' });
    const trade = before.data[0];
    const id = idOf(trade);
    const worth = await total();
    // Splits the trade, checks both halves and returns the id of the incoming one. The outgoing
    // half keeps the id of the trade, while the incoming half has another id and has to be
    // searched for.
    const separate = async () => {
      await change('POST MAIN /v1/transactions/unlink', { transactionIds: [id] });
      const { data } = await list({ sortKey: 'timestamp', transactionIds: id });
      // Once split off, the incoming half has the issue of an unlinked inflow. Its edit time tells
      // it from the other unlinked inflows in the list.
      const { data: arrivals } = await list({ issues: 'unlinkedInflow', serviceSource: 'blockchain' });
      const arrived = arrivals.find(entry => 'single' in entry && entry.single.editedAt);
      expect(data).toMatchObject([
        { single: { type: 'withdrawal', outAssetId: singleOf(trade).outAssetId } },
      ]);
      expect(data[0]).not.toHaveProperty('single.inAssetId');
      expect(arrived).toMatchObject({ single: { type: 'deposit', inAssetId: singleOf(trade).inAssetId } });
      // The same amounts still come in and go out, so the total may not move at all.
      expect(await total()).toBe(worth);
      return idOf(arrived);
    };
    await separate();
    // The first reset names the outgoing half and the second the incoming one. Either must restore
    // the trade, and the whole answer is compared, meta included.
    await change('POST MAIN /v1/transactions/reset', { transactionIds: [id] });
    expect(await list({ types: 'trade', serviceSource: 'blockchain' })).toEqual(before);
    await change('POST MAIN /v1/transactions/reset', { transactionIds: [await separate()] });
    expect(await list({ types: 'trade', serviceSource: 'blockchain' })).toEqual(before);
  });

  // Each row has a name for the title and an attempt that gets the ids of both halves. It returns
  // the raw response, as the test needs the status of a refusal.
  it.each<[string, (out: string, incoming: string) => Promise<Response>]>([
    [
      'linking',
      (transactionIdA, transactionIdB) => {
        const body = { transactionIdA, transactionIdB, linkedType: 'gift' };
        return client.send('POST MAIN /v1/transactions/link', { token, body });
      },
    ],
    [
      'editing',
      (out, incoming) => {
        // The id of a pair is made of its two record ids, the outgoing one first, joined by a
        // colon.
        const id = `${out}:${incoming}`;
        const body = { linked: { id, type: 'staking', out: {}, in: {} } };
        return client.send(`PATCH MAIN /v1/transactions/${id}`, { token, body });
      },
    ],
    [
      'relabelling',
      (out, incoming) => {
        const body = { transactionIds: [out, incoming], type: 'lost' };
        return client.send('POST MAIN /v1/transactions/label', { token, body });
      },
    ],
  ])('by %s gives a pair none of the labels of singles', async (_, attempt) => {
    const pair = (await list({ types: 'transfer' })).data[0];
    const [out = '', incoming = ''] = idOf(pair).split(':');
    // The status alone is not enough: the pair must also read as before, so the refusal has to
    // come before anything is written.
    expect((await attempt(out, incoming)).status).toBe(422);
    expect((await list({ types: 'transfer' })).data[0]).toEqual(pair);
  });

  it('is undone by a reset, a pair made of a single too', async () => {
    const [entry] = (await list({ issues: 'unlinkedOutflow' })).data;
    const id = idOf(entry);
    const before = await total();
    const out = { widgetId: '106', type: 'withdrawal', timestamp, outAmount: 0.001, outAssetId: 'btc' };
    // Both halves move the same 0.001 btc, so they can stand as a transfer between two
    // integrations.
    const incoming = { widgetId: '101', type: 'deposit', timestamp, inAmount: 0.001, inAssetId: 'btc' };
    const linked = { id, type: 'transfer', out, in: incoming };
    await change(`POST MAIN /v1/transactions/${id}`, { linked, isConvert: true });
    // The single keeps its id as the first half of the pair. The id of the second half isn't known
    // beforehand, so the check goes only as far as the colon.
    expect(idOf((await list({ transactionIds: id })).data[0])).toMatch(`${id}:`);
    // The reset names just the former single, yet it must also remove the half that the conversion
    // added. The count of 397 at the end shows that nothing is left over.
    await change('POST MAIN /v1/transactions/reset', { transactionIds: [id] });
    expect((await list({ transactionIds: id })).data).toEqual([entry]);
    expect(await total()).toBe(before);
    expect((await list()).meta.total).toBe(397);
  });
});

it('knows no market price where a transaction lacks its value', async () => {
  // The time is that of an entry that lacks its value. At that time dot must have no price for
  // this user, while on 19 May it has one. The token matters, because the unpriced transactions
  // are looked up in the user's portfolio.
  const { timestamp = '' } = singleOf((await list({ issues: 'missingValue' })).data[0]);
  const ask = (time: string) =>
    client.send('GET MARKET /assets/dot/price', { token, query: { targetBasketId: 203, timestamp: time } });
  expect((await ask(timestamp)).status).toBe(404);
  expect((await ask('2026-05-19T00:00:00Z')).status).toBe(200);
});

it('drops the rate of a leg that gets another asset', async () => {
  const id = idOf((await list({ types: 'income' })).data[0]);
  // The rate belongs to the asset that the leg has now. Once the leg becomes btc, applySide
  // deletes the rate, and the record is left with an empty object.
  await change('PUT MAIN /v1/transactions/customRates', { [id]: { in: 3 } });
  await change(`PATCH MAIN /v1/transactions/${id}`, { single: { id, inAmount: 2, inAssetId: 'btc' } });
  const name = `GET MAIN /v1/transactions/${id}/customRates` as const;
  expect(await client.read(name, { token })).toEqual({ data: { [id]: {} } });
});

it('shows custom rates in the cost basis', async () => {
  const id = idOf((await list({ types: 'staking' })).data[0]);
  // The rate must come back as it was stored and also serve as the price in the cost basis.
  await change('PUT MAIN /v1/transactions/customRates', { [id]: { in: 1000 } });
  const { data } = await client.read<CustomRatesAnswer>(`GET MAIN /v1/transactions/${id}/customRates`, {
    token,
  });
  expect(data).toEqual({ [id]: { in: 1000 } });
  const costBasis = await client.read<CostBasisAnswer>(`GET MAIN /v1/transactions/${id}/costBasis`, {
    token,
  });
  // A precision of 0 accepts a difference of less than 0.5.
  expect(costBasis.data[0]?.price).toBeCloseTo(1000, 0);
});

it('exports no cell that a spreadsheet would run', async () => {
  const id = idOf((await list()).data[0]);
  // This note has all that cell looks for: a leading equals sign, quotes and a comma. It first
  // gets the apostrophe, then its quotes are doubled, and then the whole is put in quotes.
  await change(`PATCH MAIN /v1/transactions/${id}`, { single: { id, notes: '=HYPERLINK("x"),1' } });
  const csv = await (await client.send('GET MAIN /v1/transactions/export', { token })).text();
  expect(csv).toContain(`"'=HYPERLINK(""x""),1"`);
});
