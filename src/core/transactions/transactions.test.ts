import type { SingleTransaction, TransactionListItem } from '../records/transaction';
import { SharedAssetType } from '../vocabulary/assets';
import { ServiceSource } from '../vocabulary/transactions';
import {
  getTransactionAssetIds,
  isEdited,
  isExcluded,
  isIncluded,
  isTransactionSpam,
} from './transaction-item';
import { mapTransactionToLinkCandidate } from './transaction-link-candidate';
import { getTransactionAssetQueryParams } from './transaction-query-params';
import { isFromSyncedSource } from './transaction-source';

const leg = (assetId: string) => ({
  amount: 2,
  asset: { assetId, basketId: 5, ticker: assetId, type: SharedAssetType.Crypto },
});
const single = (more: Partial<SingleTransaction>) =>
  ({ id: 'a', depot: { widgetId: 3 }, serviceSource: ServiceSource.CSV, ...more }) as SingleTransaction;
const pair = (side: Partial<SingleTransaction>, other: Partial<SingleTransaction> = {}) =>
  ({ linked: { id: 'a:b', in: single(side), out: single(other) } }) as TransactionListItem;

describe('transactions', () => {
  it('asks both sides of a pair', () => {
    expect(isIncluded(pair({ isExcluded: true }))).toBe(true);
    expect(isExcluded(pair({ isExcluded: true }, { isExcluded: true }))).toBe(true);
    expect(isTransactionSpam(pair({ isSpam: true }, { isSpam: false }))).toBe(false);
    expect(isTransactionSpam({ single: single({ isSpam: true }) })).toBe(true);
    expect(isEdited(pair({ hasUserNotes: true }, { hasUserNotes: true }))).toBe(false);
    expect(isEdited({ single: single({ hasUserNotes: true }) })).toBe(true);
  });

  it('counts as synced only what no side was entered by hand', () => {
    const manual = { serviceSource: ServiceSource.MANUAL };
    expect(isFromSyncedSource(pair({}))).toBe(true);
    expect(isFromSyncedSource(pair({}, manual))).toBe(false);
    expect(isFromSyncedSource({ in: manual, out: single({}) })).toBe(false);
    expect(isFromSyncedSource({ single: single({}) })).toBe(true);
    expect(isFromSyncedSource(single({}))).toBe(true);
    expect(isFromSyncedSource({})).toBe(false);
  });

  it('lists each asset once, incoming before outgoing', () => {
    const item = pair({ incoming: leg('btc') }, { incoming: leg('eth'), outgoing: leg('btc') });
    expect(getTransactionAssetIds(item)).toEqual(['btc', 'eth']);
  });

  it('leaves a missing side out of the comparison record', () => {
    const candidate = mapTransactionToLinkCandidate(single({ outgoing: leg('btc') }));
    expect(candidate).toMatchObject({ widgetId: 3, outAmount: 2, outAssetId: 'btc', outTaxConfig: 'crypto' });
    expect([candidate.inAmount, candidate.inAssetId, candidate.inBasketId, candidate.inTaxConfig]).toEqual(
      Array(4).fill(undefined),
    );
  });

  it('opens the transactions of an asset by its basket, of an NFT by its id, spam included', () => {
    const asset = { assetId: '7', basketId: 5, type: SharedAssetType.Crypto, isSpam: false };
    expect(getTransactionAssetQueryParams({ asset }).asset).toEqual(['basket_5']);
    expect(
      getTransactionAssetQueryParams({ asset: { ...asset, type: SharedAssetType.Nft, isSpam: true } }),
    ).toMatchObject({ asset: ['asset_7'], status: ['spam'] });
  });
});
