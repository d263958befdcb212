import { IssueTarget, IssueType } from '@core/vocabulary/transaction-issues';
import type { TransactionListItem } from '@core/records/transaction';
import { LedgerFlow } from '@core/vocabulary/transactions';
import { btc, exchange, ledgerItem, pair, single, wallet } from '../entry/transactions.fixture';
import { issue, leg } from '../item/item.fixture';
import { toAssetValueTransaction } from '../values/asset-value-transaction';
import { toBalancingTransaction, toLedgerView, toMissingHistoryEntries } from './missing-history';

const { OUTGOING, INCOMING, FEE, GENERIC } = IssueTarget;

function findLegs(item: TransactionListItem, target: IssueTarget, assetId = '0') {
  const missing = {
    ...issue(IssueType.MissingHistory, target),
    missingHistory: [{ assetId, missingAmount: 2 }],
  };
  return toMissingHistoryEntries(toAssetValueTransaction(item), missing).map(entry =>
    entry.leg ? `${entry.leg.asset.asset.ticker} in ${entry.leg.depot.widgetId}` : 'unknown',
  );
}

const oneWithFees = { linked: pair({ into: { fee: leg('LINK') } }) };

it.each<[string, string, TransactionListItem, IssueTarget, string?]>([
  ['what a single sent', 'EUR in 1', { single: single() }, OUTGOING],
  ['what it brought in', 'BTC in 1', { single: single() }, INCOMING],
  ['what a pair brought in', 'BTC in 2', oneWithFees, INCOMING],
  ['the fee of the sending side', 'EUR in 1', oneWithFees, FEE, 'eur'],
  ['the fee of the receiving side', 'LINK in 2', oneWithFees, FEE, 'LINK'],
  ['a fee without an asset', 'unknown', oneWithFees, FEE],
  ['no leg', 'unknown', oneWithFees, GENERIC],
  [
    'an asset that the server did not describe',
    'unknown',
    { single: single({ outgoing: leg('') }) },
    OUTGOING,
  ],
])('%s lacks history: %s', (_, expected, item, target, assetId) => {
  expect(findLegs(item, target, assetId)).toEqual([expected]);
});

/** What an integration held after a fee. */
const paid = (integration: typeof wallet, fee: number, balance: number) =>
  ledgerItem({ flow: LedgerFlow.FEE, asset: btc, integration, diff: -fee, balance });

it.each<[string, number[], [fee: number, balance: number], [fee: number, balance: number], string[]]>([
  ['that fell short', [1], [2, 5], [1, -1], ['2']],
  ['that fell short by as much, not one that owed more before', [2], [1, -9], [3, -2], ['2']],
  ['with its own shortfall, where both fell short', [2, 1], [1, -1], [2, -2], ['2', '1']],
  ['of its own, where both fell short by the same', [1, 1], [1, -1], [1, -1], ['1', '2']],
  ['that nobody knows, where neither fell short', [1], [1, 5], [1, 0], ['unknown']],
])('of two fees in one coin, the one %s lacks history', (_, amounts, out, into, expected) => {
  const fee = { amount: 1, asset: btc };
  const transaction = toAssetValueTransaction({ linked: pair({ out: { fee }, into: { fee } }) });
  const ledger = [paid(exchange, ...out), paid(wallet, ...into)];
  const missingHistory = amounts.map(missingAmount => ({ assetId: 'btc', missingAmount }));
  const entries = toMissingHistoryEntries(
    transaction,
    { ...issue(IssueType.MissingHistory, FEE), missingHistory },
    ledger,
  );
  expect(entries.map(entry => String(entry.leg?.depot.widgetId ?? 'unknown'))).toEqual(expected);
});

const missing = {
  asset: { amount: 3, asset: btc },
  depot: wallet,
  timestamp: new Date('2025-03-14T12:00:00Z'),
};

it('balances the asset one second before it is needed', () => {
  expect(toBalancingTransaction(missing, 0.5)).toEqual({
    single: {
      widgetId: '2',
      inAmount: 0.5,
      inAssetId: 'btc',
      type: 'autoBalancingIn',
      timestamp: '2025-03-14T11:59:59.000Z',
    },
  });
});

it('shows the ledger of the whole basket, or of the asset where it is in none', () => {
  const filter = { assetType: ['crypto'], issue: ['missingHistory'], integration: ['2'] };
  expect(toLedgerView(missing)).toEqual({ filter: { ...filter, asset: ['basket_1'] }, isLedgerMode: true });
  const rare = { ...missing, depot: exchange, asset: { amount: 3, asset: { ...btc, basketId: undefined } } };
  expect(toLedgerView(rare).filter).toMatchObject({ asset: ['asset_btc'], integration: ['1'] });
});
