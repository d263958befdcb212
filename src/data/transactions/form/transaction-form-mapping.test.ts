/*
 * Pins down which request each state of the transaction form turns into, first for creating, then
 * for updating, and last for the times of a pair. The expected requests are put together from the
 * small fragments below. They are compared with toEqual, which takes an undefined field for an
 * absent one but tells null apart; that is the difference that counts, as absent leaves a stored
 * value alone and null clears it.
 */
import { createWallClockDate, setUserTimezone, toWallClockDate } from '@core/dates/dates';
import type { TransactionListItem } from '@core/records/transaction';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { mapLinkedTransaction, mapSingleTransaction } from '../list/transaction-mapping';
import { parts, single } from '../transactions.fixture';
import {
  mapTransactionFormToCreateRequest,
  mapTransactionFormToUpdateRequest,
} from './transaction-form-mapping';
import type { TransactionFormValue, TransactionLegFormValue } from './transaction-form-value';

/**
 * The amount is text and the integration value a number, while the requests need the reverse: 1.5
 * and '7'.
 */
const leg = (changes: Partial<TransactionLegFormValue> = {}): TransactionLegFormValue => ({
  integration: { label: 'Wallet', value: 7 },
  asset: { label: 'BTC', value: 'btc', type: 'asset' },
  amount: '1.5',
  txId: 'hash',
  ...changes,
});
/**
 * A currency goes by its basket, so requests must carry 203 as a basket id and no asset id.
 */
const euros = { label: 'EUR', value: 203, type: 'basket' } as const;
/**
 * Months count from 0, so this is noon on 1 January on the user's clock.
 */
const form = (label: string, changes: Partial<TransactionFormValue>): TransactionFormValue => ({
  type: findTransactionLabel(label),
  date: createWallClockDate(2024, 0, 1, 12),
  ...changes,
});
/**
 * Goes through the real list mapping, so the original has the shape that the form gets in use.
 * Without changes it is an incoming transaction.
 */
const original = (changes: Parameters<typeof single>[0] = {}): TransactionListItem => ({
  single: mapSingleTransaction(single(changes), parts),
});
const update = (value: TransactionFormValue, originalTransaction = original()) =>
  mapTransactionFormToUpdateRequest({ id: 't1', form: value, originalTransaction });

/**
 * All three are null because an update without a fee has to remove one that may be stored.
 */
const noFee = { feeAmount: null, feeAssetId: null, feeBasketId: null };
const incoming = { inAmount: 1.5, inAssetId: 'btc' };
const outgoing = { outAmount: 1.5, outAssetId: 'btc' };
const place = { widgetId: '7', txId: 'hash' };
/**
 * The time that the fixture's transaction already has; finding it in a request shows that the
 * form's date was not used.
 */
const loaded = { timestamp: '2024-05-01T10:00:00.000Z' };
/**
 * Noon in Berlin is 11:00 in UTC in January, when the offset is one hour.
 */
const chosen = { timestamp: '2024-01-01T11:00:00.000Z' };

describe('transaction form', () => {
  // Wall-clock dates depend on this setting, so the expected UTC times hold only with a fixed
  // zone.
  beforeEach(() => setUserTimezone('Europe/Berlin'));
  // The setting outlives a test, so it is put back.
  afterEach(() => setUserTimezone('UTC'));

  // The fee of '0' must arrive as 0 and not vanish as a falsy value. The copy passes a plain Date,
  // whose moment must survive without being shifted by the time zone. Half a pair gives no request
  // at all.
  it.each<[string, TransactionFormValue, object | undefined]>([
    [
      'an inflow',
      form('airdrop', { single: leg() }),
      { single: { ...place, ...chosen, ...incoming, type: 'airdrop' } },
    ],
    [
      'an outflow of a currency with a fee of 0',
      form('spending', { single: leg({ asset: euros, fee: { feeAmount: '0', feeAsset: euros } }) }),
      {
        single: {
          ...place,
          ...chosen,
          type: 'spending',
          outAmount: 1.5,
          outBasketId: 203,
          feeAmount: 0,
          feeBasketId: 203,
        },
      },
    ],
    [
      'a pair',
      form('trade', { notes: 'n', linked: { outgoing: leg(), incoming: leg({ amount: 2 }) } }),
      {
        linked: {
          type: 'trade',
          out: { ...place, ...chosen, ...outgoing, notes: 'n', type: 'withdrawal' },
          in: { ...place, ...chosen, ...incoming, inAmount: 2, notes: 'n', type: 'deposit' },
        },
      },
    ],
    [
      'a copy, whose date was not touched',
      form('airdrop', { single: leg(), date: new Date(loaded.timestamp) }),
      { single: { ...place, ...loaded, ...incoming, type: 'airdrop' } },
    ],
    ['half a pair', form('trade', { linked: { outgoing: leg() } }), undefined],
  ])('creates %s', (_, value, request) => expect(mapTransactionFormToCreateRequest(value)).toEqual(request));

  // The single that becomes a pair has only an outgoing side, so its label 'lost' stays on that
  // side and the new incoming side gets 'deposit'. The trade that is one transaction puts the
  // amounts of both legs into a single request, without splitting it.
  it.each<[string, TransactionFormValue, TransactionListItem, object | undefined]>([
    [
      'one leg, clearing the fee and leaving the other side alone',
      form('airdrop', { single: leg() }),
      original(),
      { single: { id: 't1', ...place, ...loaded, ...incoming, ...noFee, type: 'airdrop' } },
    ],
    [
      'an inflow into an outflow on another day',
      form('spending', { single: leg(), isDateChanged: true, isTypeDirectionChanged: true }),
      original(),
      {
        single: {
          id: 't1',
          ...place,
          ...chosen,
          ...outgoing,
          ...noFee,
          type: 'spending',
          inAmount: null,
          inAssetId: null,
          inBasketId: null,
        },
      },
    ],
    [
      'a single into a pair, where it keeps its label',
      form('transfer', { linked: { outgoing: leg(), incoming: leg() }, isConvert: true }),
      original({ type: 'lost', inAssetId: null, outAssetId: 'btc', outAmount: 1 }),
      {
        linked: {
          id: 't1',
          type: 'transfer',
          out: { ...place, ...loaded, ...outgoing, ...noFee, type: 'lost' },
          in: { ...place, ...loaded, ...incoming, ...noFee, type: 'deposit' },
        },
        isConvert: true,
      },
    ],
    [
      'a trade that is one transaction',
      form('trade', { linked: { outgoing: leg({ asset: euros }), incoming: leg() }, isOriginalSingle: true }),
      original(),
      {
        single: {
          id: 't1',
          ...place,
          ...loaded,
          ...incoming,
          ...noFee,
          type: 'trade',
          outAmount: 1.5,
          outBasketId: 203,
        },
      },
    ],
    ['half a pair', form('trade', { linked: { incoming: leg() } }), original(), undefined],
  ])('updates %s', (_, value, originalTransaction, request) =>
    expect(update(value, originalTransaction)).toEqual(request),
  );

  it('leaves each side of a pair its own time unless the date was changed', () => {
    // The sides are 20 minutes apart, at 10:00 and 10:20 UTC, so a time copied from one to the
    // other would be noticed.
    const linked = mapLinkedTransaction(
      {
        id: 't1:t2',
        type: 'transfer',
        isAutoLinked: true,
        out: single({ id: 't1', type: 'withdrawal' }),
        in: single({ id: 't2', timestamp: '2024-05-01T10:20:00Z' }),
      },
      parts,
    );
    // The form has room for one date and is given that of the outgoing side.
    const date = toWallClockDate(linked.out.timestamp);
    const value = form('transfer', { date, linked: { outgoing: leg(), incoming: leg() } });
    const times = (request: ReturnType<typeof update>) => [
      request?.linked?.out.timestamp,
      request?.linked?.in.timestamp,
    ];
    // Without isDateChanged the form's date is ignored and 10:20 survives.
    expect(times(update(value, { linked }))).toEqual([loaded.timestamp, '2024-05-01T10:20:00.000Z']);
    // With the flag both sides take the form's date, even though it equals the old outgoing time,
    // so the incoming side moves from 10:20 to 10:00.
    expect(times(update({ ...value, isDateChanged: true }, { linked }))).toEqual([
      loaded.timestamp,
      loaded.timestamp,
    ]);
  });
});
