/*
 * Takes one transaction through its whole life on the local back end: created, updated, turned
 * into a pair, unlinked, relabelled, excluded, linked again, valued and deleted. Each step sends
 * an event into TransactionStateService, waits for the matching event of success and reads the
 * list afresh through TransactionDataService. The steps share one back end and build on each
 * other, so neither their order nor a single step can be changed alone.
 */
import { TestBed } from '@angular/core/testing';
import type { SingleTransaction, TransactionListItem } from '@core/records/transaction';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import { connectTo, createLocalBackEnd } from '@data/local-back-end.fixture';
import type { Observable, Subject } from 'rxjs';
import { firstValueFrom } from 'rxjs';
import {
  mapTransactionFormToCreateRequest,
  mapTransactionFormToUpdateRequest,
} from './form/transaction-form-mapping';
import type { TransactionFormValue, TransactionLegFormValue } from './form/transaction-form-value';
import { TransactionDataService } from './list/transaction-data.service';
import { TransactionStateService } from './list/transaction-state.service';

/**
 * Start of the date range that load asks for. The forms are dated 09:00 on the same day, so their
 * transactions fall inside it.
 */
const today = '2026-05-20T00:00:00Z';
const btc = { label: 'BTC', value: 'btc', type: 'asset' } as const;
const eur = { label: 'EUR', value: 203, type: 'basket' } as const;
/**
 * The label can stay empty because the mapping sends only the value, as widgetId.
 */
const leg = (widgetId: number, amount: string, asset: TransactionLegFormValue['asset']) => ({
  integration: { label: '', value: widgetId },
  asset,
  amount,
});
const form = (label: string, changes: Partial<TransactionFormValue>): TransactionFormValue => ({
  type: findTransactionLabel(label),
  date: new Date('2026-05-20T09:00:00Z'),
  ...changes,
});

/**
 * Parts that are absent or false drop out in the filter, so an excluded deposit of 4 EUR reads
 * "deposit +4 EUR excluded".
 */
const toText = ({ type, incoming, outgoing, isExcluded }: SingleTransaction): string =>
  [
    type,
    incoming && `+${incoming.amount} ${incoming.asset.ticker}`,
    outgoing && `-${outgoing.amount} ${outgoing.asset.ticker}`,
    isExcluded && 'excluded',
  ]
    .filter(Boolean)
    .join(' ');

describe('changes of transactions on the local back end', () => {
  let state: TransactionStateService;
  let data: TransactionDataService;

  beforeEach(async () => {
    await connectTo(await createLocalBackEnd());
    state = TestBed.inject(TransactionStateService);
    data = TestBed.inject(TransactionDataService);
  });

  // Undoes stubbed globals so that they do not reach the next test.
  afterEach(() => void vi.unstubAllGlobals());

  const load = async () => {
    const request = { meta: { page: 1, pageSize: 10 }, filter: { dateRange: { start: today } } };
    return (await firstValueFrom(data.getTransactions(request))).transactions;
  };
  /** Makes a change and tells how the transactions of today read then. */
  const change = async <Value>(event$: Subject<Value>, value: NoInfer<Value>, done$: Observable<unknown>) => {
    // Subscribes before the event is sent; a success told at once by a plain Subject would
    // otherwise be missed and the test would hang.
    const done = firstValueFrom(done$);
    event$.next(value);
    await done;
    return (await load()).map(({ single, linked }) =>
      linked ? `${linked.type}: ${toText(linked.out)}, ${toText(linked.in)}` : toText(single),
    );
  };
  const create = (value: TransactionFormValue) =>
    change(
      state.createTransactionEvent$,
      { payload: mapTransactionFormToCreateRequest(value)! },
      state.transactionCreatedEvent$,
    );

  // The id falls back to an empty text for a pair, so this helper is meant for singles, which is
  // all it is given below.
  const update = (originalTransaction: TransactionListItem, value: TransactionFormValue) =>
    change(
      state.updateTransactionEvent$,
      mapTransactionFormToUpdateRequest({
        id: originalTransaction.single?.id ?? '',
        form: value,
        originalTransaction,
      })!,
      state.transactionUpdatedEvent$,
    );

  it('brings each change into the next list', async () => {
    expect(await create(form('giftInflow', { single: leg(106, '1.5', btc) }))).toEqual([
      'giftInflow +1.5 BTC',
    ]);
    const [gift] = await load();
    // The changed direction makes the mapping send null for the incoming side. Without the flag
    // those fields would be absent, which means unchanged, and the 1.5 BTC would stay.
    const spending = form('spending', { single: leg(106, '5', eur), isTypeDirectionChanged: true });
    expect(await update(gift!, spending)).toEqual(['spending -5 EUR']);
    const [spent] = await load();
    const linked = { outgoing: leg(106, '5', eur), incoming: leg(101, '4', eur) };
    expect(await update(spent!, form('transfer', { linked, isConvert: true }))).toEqual([
      'transfer: spending -5 EUR, deposit +4 EUR',
    ]);

    const [pair] = await load();
    const pairId = pair!.linked!.id;
    // The id of a pair is the ids of its two sides joined by a colon, the outgoing one first. The
    // defaults are there for the type checker.
    const [outId = '', inId = ''] = pairId.split(':');
    const unlinked = { transactionIds: [outId, inId] };
    expect(await change(state.transactionUnlinkEvent$, unlinked, state.transactionUnlinkedEvent$)).toEqual([
      'deposit +4 EUR',
      'spending -5 EUR',
    ]);
    // The result is not checked here; the new label shows in the next expectation, as giftOutflow.
    await change(
      state.transactionsRelabelEvent$,
      { transactionIds: [outId], type: 'giftOutflow' },
      state.transactionsRelabelSuccessEvent$,
    );
    expect(
      await change(state.excludeTransactionsEvent$, [outId, inId], state.transactionExcludedEvent$),
    ).toEqual(['deposit +4 EUR excluded', 'giftOutflow -5 EUR excluded']);
    // Checked by the next expectation too, where "excluded" no longer appears.
    await change(state.includeTransactionsEvent$, [outId, inId], state.transactionIncludedEvent$);
    // The incoming transaction is given as A on purpose: the pair still lists the outgoing one
    // first, so the sides do not depend on the order of the ids.
    const link = { transactionIdA: inId, transactionIdB: outId, linkedType: 'trade' } as const;
    expect(await change(state.transactionLinkEvent$, link, state.transactionLinkedEvent$)).toEqual([
      'trade: giftOutflow -5 EUR, deposit +4 EUR',
    ]);

    const values = { [outId]: { out: 1 }, [inId]: { in: 2 } };
    // The submit event below carries no value, so the state has to hold these values already when
    // it arrives.
    state.assetUpdateValueChangeEvent$.next(values);
    await change(
      state.submitAssetUpdateValueChangesEvent$,
      undefined,
      state.submitAssetUpdateValueSuccessEvent$,
    );
    // The id of the first pair fits again, because the new link joins the same transactions on the
    // same sides. The answer is keyed by the single ids.
    expect(await firstValueFrom(data.getAssetValues({ transactionId: pairId }))).toEqual(values);
    // One pair id removes both sides, which leaves the list empty.
    expect(await change(state.deleteTransactionsEvent$, [pairId], state.transactionDeletedEvent$)).toEqual(
      [],
    );
  });
});
