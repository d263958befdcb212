import type { TransactionListItem } from '@core/records/transaction';
import { SharedAssetType } from '@core/vocabulary/assets';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { btc, eur, pair, single } from '../entry/transactions.fixture';
import { toAssetValueTransaction, withUserAsset } from './asset-value-transaction';
import { toLegRateEditors } from './leg-rate-editors';

const coin = (assetId: string, basketId?: number, type = SharedAssetType.Crypto) => ({
  amount: 1,
  asset: { ...btc, assetId, basketId, type, ticker: assetId },
});
const money = { amount: 1, asset: eur };
const eth = coin('eth', 3);
const usdc = coin('usdc', 9);
const deposit = { type: TransactionTypeEnum.Deposit, outgoing: undefined };

// A locked leg stands in brackets.
it.each<[string, TransactionListItem, string]>([
  ['what came in', { single: single({ ...deposit, incoming: eth, fee: usdc }) }, 'inflow eth usdc'],
  ['money that came in', { single: single({ ...deposit, incoming: money, fee: usdc }) }, 'inflow (eur) usdc'],
  [
    'what went out with a fee of its own',
    {
      single: single({
        type: TransactionTypeEnum.Spending,
        outgoing: usdc,
        incoming: undefined,
        fee: coin('usdc.polygon', 9),
      }),
    },
    'outflow usdc (usdc.polygon)',
  ],
  [
    'a trade of coins',
    { single: single({ outgoing: eth, incoming: usdc, fee: coin('sol') }) },
    'outflow (eth) sol, inflow usdc',
  ],
  [
    'a purchase',
    { single: single({ outgoing: money, incoming: eth, fee: money }) },
    'outflow (eur) (eur), inflow (eth)',
  ],
  [
    'two pictures of one collection',
    {
      single: single({
        outgoing: coin('art1', 7, SharedAssetType.Nft),
        incoming: coin('art2', 7, SharedAssetType.Nft),
        fee: coin('art3', 7, SharedAssetType.Nft),
      }),
    },
    'outflow (art1) art3, inflow art2',
  ],
  [
    'a transfer that cost on both sides',
    { linked: pair({ out: { outgoing: eth, fee: eth }, into: { incoming: eth, fee: usdc } }) },
    'outflow (eth) (eth), inflow eth usdc',
  ],
  ['a label of earlier times', { single: single({ type: TransactionTypeEnum.Swap }) }, ''],
])('asks of %s only for values that nothing else says', (_, item, expected) => {
  const ticker = (leg: { asset: { assetId: string } } | undefined, isLocked: boolean) =>
    leg && (isLocked ? `(${leg.asset.assetId})` : leg.asset.assetId);
  const editors = toLegRateEditors(withUserAsset(eur, toAssetValueTransaction(item)));
  const text = editors.map(({ direction, leg, fee, isRateDisabled, isFeeRateDisabled }) =>
    [direction, ticker(leg, isRateDisabled), ticker(fee, isFeeRateDisabled)].filter(Boolean).join(' '),
  );
  expect(text.join(', ')).toBe(expected);
});
