import type { TransactionLinkCandidate } from '@core/transactions/transaction-link-candidate';
import { SharedAssetType } from '@core/vocabulary/assets';
import { getValidLinkedTypes } from './linked-types';

const timestamp = new Date('2025-03-14T09:00:00Z');
const earlier = new Date('2025-03-14T08:00:00Z');
const deposit = { widgetId: 1, timestamp, inAmount: 1, inAssetId: 'x' };
const withdrawal = { widgetId: 2, timestamp, outAmount: 1, outAssetId: 'x' };

const nothing: string[] = [];
const trades = ['trade', 'tokenMigration'];
const all = ['transfer', ...trades];

beforeEach(() => void vi.spyOn(console, 'debug').mockImplementation(() => undefined));

it.each<[string, Partial<TransactionLinkCandidate>, Partial<TransactionLinkCandidate>, string[]]>([
  ['one asset between two integrations', {}, {}, all],
  ['what is half of a pair already', { linkedTransactionId: '1:2' }, {}, nothing],
  ['no incoming asset', { inAssetId: undefined }, {}, nothing],
  ['another asset', {}, { outAssetId: 'y' }, trades],
  ['other assets of one basket', { inBasketId: 7 }, { outAssetId: 'y', outBasketId: 7 }, all],
  ['one asset in different baskets', { inBasketId: 7 }, { outBasketId: 8 }, all],
  [
    'another NFT of one basket',
    { inBasketId: 7 },
    { outAssetId: 'y', outBasketId: 7, outTaxConfig: SharedAssetType.Nft },
    trades,
  ],
  ['a deposit before its withdrawal', { timestamp: earlier, widgetId: 2 }, {}, nothing],
  ['the same on different clocks', { timestamp: earlier }, {}, all],
  ['two that receive', {}, { inAmount: 2 }, nothing],
])('merges %s', (_, a, b, expected) => {
  const [one, other] = [
    { ...deposit, ...a },
    { ...withdrawal, ...b },
  ];
  expect([getValidLinkedTypes(one, other), getValidLinkedTypes(other, one)]).toEqual([expected, expected]);
});
