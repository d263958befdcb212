import { TestBed } from '@angular/core/testing';
import { createWallClockDate } from '@core/dates/dates';
import type { SingleTransaction, TransactionListItem } from '@core/records/transaction';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { TransactionTypeDirection, TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import { ServiceSource } from '@core/vocabulary/transactions';
import { mapTransactionFormToUpdateRequest } from '@data/transactions/form/transaction-form-mapping';
import { btc, eur, exchange, pair, single } from '../entry/transactions.fixture';
import type { PairSide } from './form-legs';
import { isPairLabel, otherSide } from './form-legs';
import { getLabel, legLocks, offeredLabels } from './transaction-form-model';
import { TransactionFormState } from './transaction-form-state';

const label = (id: string) => findTransactionLabel(id)!;
const polygon = { ...btc, assetId: 'btc.polygon' };
const dai = { assetId: 'dai', basketId: 9, label: 'DAI', value: 'dai' };
const option = ({ assetId, basketId, label: text, value }: typeof dai, type?: 'nft') => ({
  label: text,
  value,
  type: 'asset' as const,
  asset: { assetId, basketId, type },
});
const received = (changes: Partial<SingleTransaction> = {}): TransactionListItem => ({
  single: single({ type: TransactionTypeEnum.Airdrop, outgoing: undefined, ...changes }),
});
const swap: TransactionListItem = { single: single({ type: TransactionTypeEnum.Swap }) };
const moved: TransactionListItem = {
  linked: pair({
    into: { incoming: { amount: 0.05, asset: polygon }, notes: 'there' },
    out: { notes: 'here' },
  }),
};

function open(item?: TransactionListItem, options?: Parameters<TransactionFormState['take']>[1]) {
  TestBed.resetTestingModule().configureTestingModule({ providers: [TransactionFormState] });
  const state = TestBed.inject(TransactionFormState);
  if (item) state.take(item, options);
  TestBed.tick();
  const fields = (side: PairSide | 'single') => state.legs()[side]!.controls;
  const relabel = (id: string) => {
    state.form.controls.type.setValue(label(id));
    TestBed.tick();
  };
  const send = () =>
    mapTransactionFormToUpdateRequest({ id: 'id', form: state.read(), originalTransaction: item! });
  return { state, fields, relabel, send };
}

describe('form of a transaction', () => {
  it.each<[string, TransactionListItem, object]>([
    [
      'a transfer between two chains',
      moved,
      {
        linked: {
          out: { outAssetId: 'btc', outAmount: 0.05, feeAssetId: 'eur', feeAmount: 4.2 },
          in: { inAssetId: 'btc.polygon', inAmount: 0.05, feeAmount: null },
        },
      },
    ],
    [
      'a trade that is one transaction',
      { single: single() },
      { single: { type: 'trade', inAssetId: 'btc', inAmount: 0.0523, outAssetId: 'eur', outAmount: 4200 } },
    ],
    ['an old label with both legs', swap, { single: { type: 'swap', inAssetId: 'btc', outAssetId: 'eur' } }],
    [
      'an old label with one leg',
      received({ type: TransactionTypeEnum.IcoInflow }),
      { single: { type: 'icoinflow', inAssetId: 'btc' } },
    ],
    [
      'assets that the answer does not describe',
      received({
        incoming: { amount: 3, asset: { ...eur, assetId: '1', basketId: undefined, ticker: '' } },
        fee: { amount: 1, asset: { ...eur, assetId: '1', basketId: undefined, ticker: '' } },
      }),
      { single: { inAmount: 3, inAssetId: undefined, feeAmount: 1 } },
    ],
    [
      'a trade that lacks a side',
      { single: single({ incoming: undefined }) },
      { single: { inAmount: undefined, inAssetId: undefined, outAmount: 4200 } },
    ],
  ])('saves the note alone of %s', (_, item, rest) => {
    const { state, send } = open(item);
    expect(state.isPristine()).toBe(true);
    state.form.controls.notes.setValue('new');
    state.form.controls.notes.markAsDirty();
    expect([state.isPristine(), state.isValid()]).toEqual([false, true]);
    expect(send()).toMatchObject(rest);
    const { single: one, linked } = send()!;
    expect((one ?? linked!.out).feeAssetId).not.toBe(null);
    for (const side of [one ?? linked!.out, one ?? linked!.in]) expect(side.notes).toBe('new');
    expect((one ?? linked!.out).timestamp).toBe('2025-03-14T09:26:53.000Z');
  });

  it('shows the notes of both sides, and sends none that nobody touched', () => {
    const { state } = open(moved);
    expect(state.form.controls.notes.value).toBe('here\nthere');
    expect(state.read()).not.toHaveProperty('notes');
    expect(open(moved, { isCopy: true }).state.read()?.notes).toBe('here\nthere');
  });

  it('tells a mere note, which must not bring along what another device has corrected', () => {
    const { state, fields } = open(moved);
    state.form.controls.notes.markAsDirty();
    expect(state.isOnlyNoteChanged()).toBe(true);
    fields('incoming').amount.markAsDirty();
    expect(state.isOnlyNoteChanged()).toBe(false);
  });

  it('has the second asset of a transfer follow the first, once the user has chosen one', () => {
    const { fields, state, relabel } = open();
    relabel('transfer');
    fields('incoming').asset.setValue(option(dai));
    expect(fields('outgoing').asset.value?.value).toBe('dai');
    TestBed.tick();
    expect([fields('outgoing').asset.disabled, fields('incoming').asset.disabled]).toEqual([false, false]);
    fields('incoming').asset.setValue(option(dai, 'nft'));
    TestBed.tick();
    // It lives on one chain alone.
    expect(fields('outgoing').asset).toMatchObject({ value: { asset: { type: 'nft' } }, disabled: true });
    relabel('trade');
    expect([fields('outgoing').asset.value, fields('outgoing').asset.disabled]).toEqual([null, false]);
    expect(state.isValid()).toBe(false);
  });

  it('keeps the chain on which a transfer arrived as long as the coin is the same', () => {
    const { fields } = open(moved);
    fields('outgoing').asset.setValue(option({ ...dai, basketId: 1, value: 'btc.lightning' }));
    expect(fields('incoming').asset.value?.value).toBe('btc.polygon');
    fields('outgoing').asset.setValue(option(dai));
    expect(fields('incoming').asset.value?.value).toBe('dai');
  });

  it.each<[string, PairSide, () => ReturnType<typeof open>]>([
    [
      'a new transfer',
      'outgoing',
      () => {
        const form = open();
        form.relabel('transfer');
        form.fields('outgoing').asset.setValue(option(dai));
        return form;
      },
    ],
    [
      'a new single that becomes one',
      'incoming',
      () => {
        const form = open();
        form.relabel('airdrop');
        form.fields('single').asset.setValue(option(dai));
        form.relabel('transfer');
        return form;
      },
    ],
    [
      'a stored single that becomes one',
      'incoming',
      () => {
        const form = open(received());
        form.fields('single').asset.setValue(option(dai));
        form.relabel('transfer');
        return form;
      },
    ],
  ])('lets %s change the chain: %#', (_, first, start) => {
    const { state, fields } = start();
    const second = otherSide(first);
    const assets = () => [fields(first), fields(second)].map(({ asset }) => asset.value?.value);
    const on = (chain: string) => option({ ...dai, assetId: `dai.${chain}`, value: `dai.${chain}` });
    TestBed.tick();
    expect([assets(), fields(second).asset.disabled]).toEqual([['dai', 'dai'], false]);
    // What nobody has chosen there yet follows a correction.
    fields(first).asset.setValue(on('base'));
    expect(assets()).toEqual(['dai.base', 'dai.base']);
    fields(second).asset.setValue(on('polygon'));
    fields(first).asset.setValue(on('gnosis'));
    expect([assets(), state.isMismatched()]).toEqual([['dai.gnosis', 'dai.polygon'], false]);
  });

  it('makes a pair of what was received, from what the fields hold, and takes that back', () => {
    const { state, fields, relabel } = open(received({ txId: 'hash' }));
    fields('single').amount.setValue('7');
    state.form.controls.notes.setValue('typed');
    relabel('transfer');
    expect(fields('incoming')).toMatchObject({ amount: { value: '7' }, txId: { value: 'hash' } });
    expect(fields('outgoing')).toMatchObject({ amount: { value: '7' }, integration: { value: null } });
    expect(fields('outgoing').asset.value?.value).toBe('btc');
    expect(state.isValid()).toBe(false);
    fields('outgoing').integration.setValue({ value: 5, label: 'Wallet' });
    expect(state.read()).toMatchObject({ isConvert: true, linked: { outgoing: { amount: '7' } } });
    relabel('trade');
    expect(fields('outgoing')).toMatchObject({
      amount: { value: '' },
      asset: { value: null },
      integration: { value: { value: 5 } },
    });
    relabel('staking');
    expect(fields('single').amount.value).toBe('0.0523');
    expect(state.read()).toMatchObject({ isConvert: false, single: { txId: 'hash' } });
    expect(state.form.controls.notes.value).toBe('typed');
  });

  it('opens as a pair where the list asked for that', () => {
    const { state } = open(received(), { newLabel: label('transfer') });
    expect([Object.keys(state.legs()), state.isPristine()]).toEqual([['outgoing', 'incoming'], false]);
  });

  it('says when a received amount becomes a spent one', () => {
    const { relabel, send } = open(received());
    relabel('income');
    expect(send()?.single).not.toHaveProperty('outAmount');
    relabel('lost');
    expect(send()?.single).toMatchObject({ inAmount: null, outAmount: 0.0523, outAssetId: 'btc' });
  });

  it('puts a new trade into one place, and keeps what stays one transaction there', () => {
    const { fields, relabel } = open();
    relabel('trade');
    const [here, there] = [1, 2].map(value => ({ value, label: '' }));
    fields('outgoing').integration.setValue(here!);
    expect(fields('incoming').integration.value).toBe(here);
    fields('incoming').integration.setValue(there!);
    expect(fields('outgoing').integration.value).toBe(here);

    const edited = open({ single: single({ serviceSource: ServiceSource.MANUAL }) });
    edited.fields('incoming').integration.setValue(there!);
    expect(edited.fields('outgoing').integration).toMatchObject({ value: there, disabled: true });
  });

  it('asks for both halves of a fee, and forgets a fee that was taken off', () => {
    const { state, fields } = open(received({ fee: undefined }));
    const leg = state.legs().single!;
    state.addFee(leg);
    expect(state.isValid()).toBe(true);
    fields('single').fee.controls.feeAmount.setValue('1');
    expect(state.isValid()).toBe(false);
    state.removeFee(leg);
    expect([state.isValid(), state.isPristine(), state.read()?.single?.fee]).toEqual([true, false, null]);
    state.addFee(leg);
    fields('single').fee.controls.feeAsset.setValue(option(dai));
    expect(state.read()?.single?.fee).toMatchObject({ feeAmount: '1', feeAsset: { value: 'dai' } });
  });

  it('has the copy of an old label get another before it becomes a pair', () => {
    const { state, relabel } = open(swap, { isCopy: true });
    expect(state.isValid()).toBe(false);
    relabel('transfer');
    expect([state.isMismatched(), state.isValid()]).toEqual([true, false]);
    relabel('trade');
    expect(state.read()?.linked).toMatchObject({
      outgoing: { amount: '4200' },
      incoming: { amount: '0.0523' },
    });
  });

  it('takes a date from the calendar only', () => {
    const { state } = open(received());
    state.form.controls.date.markAsTouched();
    expect(state.read()?.isDateChanged).toBe(false);
    state.form.controls.date.setValue(createWallClockDate(2025, 0, 1));
    expect(state.read()?.isDateChanged).toBe(true);
  });
});

const manual = { serviceSource: ServiceSource.MANUAL, depot: exchange };
const migration = { single: single({ ...manual, type: TransactionTypeEnum.TokenMigration }) };

it.each<[string, TransactionListItem, boolean, string | null, string]>([
  ['a synced transaction', received(), false, null, 'single: integration'],
  ['its copy', received(), true, null, ''],
  ['one by hand', received(manual), false, null, ''],
  ['a transfer', moved, false, null, 'outgoing: integration, incoming: integration'],
  ['its copy', moved, true, null, 'outgoing: integration, incoming: integration'],
  ['a synced trade', { single: single() }, false, null, 'outgoing: integration, incoming: integration'],
  ['a trade by hand', { single: single(manual) }, false, null, 'outgoing: integration'],
  ['its copy', { single: single(manual) }, true, null, ''],
  ['a migration', migration, false, null, 'outgoing: integration, incoming: integration asset'],
  ['what becomes a transfer', received(), false, 'transfer', 'incoming: integration'],
])('locks in %s: %#', (_, item, isCopy, next, expected) => {
  const given = { item, label: getLabel(item), isCopy };
  const shape = { given, label: next ? label(next) : given.label };
  const sides = isPairLabel(shape.label) ? (['outgoing', 'incoming'] as const) : (['single'] as const);
  const locks = sides.flatMap(side => {
    const { integration, asset } = legLocks(shape, side);
    const names = [...(integration ? ['integration'] : []), ...(asset ? ['asset'] : [])];
    return names.length ? `${side}: ${names.join(' ')}` : [];
  });
  expect(locks.join(', ')).toBe(expected);
});

const { Inflow, Outflow, InAndOutflow } = TransactionTypeDirection;

it.each<[string, TransactionListItem | null, string, string[]]>([
  ['a new transaction', null, 'transfer', [InAndOutflow, Inflow, Outflow]],
  ['what was received', received(), 'airdrop', [InAndOutflow, Inflow, Outflow]],
  ['what was received and becomes a pair', received(), 'trade', [InAndOutflow, Inflow]],
  ['an old label with both legs', swap, 'trade', [InAndOutflow]],
])('offers for %s the labels that lead somewhere', (_, item, id, expected) => {
  const given = item && { item, label: getLabel(item), isCopy: false };
  const offered = offeredLabels({ given, label: label(id) });
  const directions = Object.values(TransactionTypeDirection).filter(direction => offered[direction]);
  expect(new Set(directions)).toEqual(new Set(expected));
});
