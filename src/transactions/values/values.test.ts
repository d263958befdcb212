import { AssetFilterLocation } from '@core/vocabulary/transaction-form';
import { TransactionSourceLabel } from '@core/vocabulary/transactions';
import { btc, eur, pair, single } from '../entry/transactions.fixture';
import { toAssetValueTransaction, withCustomRates, withUserAsset } from './asset-value-transaction';
import { isIntegrationFieldDisabled } from './integration-field';

it('gives each side of a pair its own rates, and every leg the currency', () => {
  const userAsset = { ticker: 'CHF' };
  const value = withUserAsset(userAsset, toAssetValueTransaction({ linked: pair() }));
  const rates = { 'a1:b2': { in: 1 }, a1: { out: 2, fee: 3 }, b2: { in: 4 } };
  const { single: none, linked } = withCustomRates(rates, value);
  const leg = { amount: 0.05, asset: btc, userAsset };
  expect(none).toBeUndefined();
  expect(linked).toMatchObject({
    id: 'a1:b2',
    outgoing: {
      outgoing: leg,
      fee: { amount: 4.2, asset: eur, userAsset },
      customRates: { outRate: 2, feeRate: 3 },
    },
    incoming: { incoming: leg, customRates: { inRate: 4 } },
  });
  expect(linked?.incoming).not.toHaveProperty('fee');
});

it('takes away the rates that are no longer there', () => {
  const value = toAssetValueTransaction({ single: single() });
  const rated = withCustomRates({ a1: { in: 2, fee: 1 } }, value);
  expect(withCustomRates({ a1: { in: 3 } }, rated).single?.customRates).toEqual({ inRate: 3 });
  expect(withCustomRates({}, rated).single?.customRates).toEqual({});
});

const { INCOMING, INCOMING_IN_LINKED } = AssetFilterLocation;
const { API, CSV } = TransactionSourceLabel;

it.each([
  ['a synced transaction', {}, true],
  ['its copy', { isCopyingTransaction: true }, false],
  ['an imported file', { source: CSV }, false],
  ['a new transaction', { transaction: {} }, false],
  ['half of a copied pair', { isCopyingTransaction: true, location: INCOMING_IN_LINKED }, true],
  ['half of what becomes a pair', { transaction: { isConvert: true }, location: INCOMING_IN_LINKED }, false],
])('locks the integration of %s: %o %s', (_, changes, expected) => {
  const synced = {
    transaction: { integration: 7 },
    isCopyingTransaction: false,
    source: API,
    location: INCOMING,
  };
  expect(isIntegrationFieldDisabled({ ...synced, ...changes })).toBe(expected);
});
