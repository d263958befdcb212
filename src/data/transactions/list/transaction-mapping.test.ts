import { parts, single } from '../transactions.fixture';
import type { CostBasis, Single } from '../transactions.wire';
import { mapCostBasis } from './cost-basis-mapping';
import { mapLinkedTransaction, mapSingleTransaction, mapTransactionList } from './transaction-mapping';

describe('transactions', () => {
  it.each<[string, Partial<Single>, object]>([
    ['an amount of 0 is a leg', { inAmount: 0 }, { incoming: { amount: 0, asset: { ticker: 'BTC' } } }],
    ['a fee of 0 is none', { feeAmount: 0, feeAssetId: 'btc' }, { fee: undefined }],
    ['a negative amount is no leg', { outAmount: -1, outAssetId: 'btc' }, { outgoing: undefined }],
    [
      'an asset without description has a placeholder',
      { inAssetId: 'xrp' },
      { incoming: { asset: { assetId: '1', ticker: '', type: 'fiat' } } },
    ],
    ['an NFT has its number', { inAssetId: 'punk' }, { incoming: { asset: { ticker: 'PUNK #12' } } }],
    ['a gift received', { type: 'gift' }, { type: 'giftInflow' }],
    ['a gift given', { type: 'gift', inAssetId: null }, { type: 'giftOutflow' }],
    [
      'a hash links to the explorer and nowhere else',
      { txId: '../$&?a' },
      { explorerLink: 'https://explorer.example/tx/..%2F%24%26%3Fa?from=:TXHASH:' },
    ],
  ])('%s', (_, record, expected) =>
    expect(mapSingleTransaction(single(record), parts)).toMatchObject(expected),
  );

  it('gives both halves of a pair the figures of the pair', () => {
    const figures = { inValue: 1, outValue: 2, outGain: 3, feeValue: 4, feeGain: 5 };
    const own = { ...figures, inValue: 99 };
    const pair = mapLinkedTransaction(
      {
        id: 't1:t2',
        type: 'trade',
        isAutoLinked: true,
        out: single({ id: 't1', outAssetId: 'btc', taxFigures: own }),
        in: single({ id: 't2', inAssetId: 'punk' }),
        taxFigures: figures,
        issues: [{ id: 1, type: 'missingValue', data: { assetId: 'btc' } }],
      },
      parts,
    );
    expect([pair.out.taxInValue, pair.in.taxFeeGain]).toEqual([1, 5]);
    expect(pair.issues).toMatchObject([{ target: 'in', missingValue: [{ assetId: 'btc' }] }]);
  });

  it('takes a single for one, also when the answer names a pair without a value', () =>
    expect(
      mapTransactionList({ ...parts, data: [{ single: single({ id: 't1' }), linked: null }] }),
    ).toMatchObject([{ single: { id: 't1' } }]));

  it('refuses an answer that lacks an integration, rather than showing half a list', () =>
    expect(() =>
      mapTransactionList({ ...parts, data: [{ single: single() }, { single: single({ widgetId: 8 }) }] }),
    ).toThrow('Integrations with id 8 cannot be found in response'));
});

it('numbers cost-basis rows and splits transfers by their flow', () => {
  const row = (flow: CostBasis['flow'], label = 'Transfer'): CostBasis => ({
    id: 't1',
    flow,
    label,
    assetId: 'btc',
    taxable: true,
    previousIncomings: [{ id: 't0', flow: 'in', assetId: 'btc', taxable: false, timestamp: '2023-01-01' }],
  });
  const items = mapCostBasis({ data: [row('in'), row('out'), row('fee'), row('in', 'Trade')] });
  expect(items.map(({ id, label }) => `${id} ${label}`)).toEqual([
    '1 Receive',
    '2 Send',
    '3 Transfer',
    '4 Trade',
  ]);
  expect(items[0]).toMatchObject({
    transactionId: 't1',
    previousIncomings: [{ id: 't0', timestamp: new Date('2023-01-01T00:00:00Z') }],
  });
});
