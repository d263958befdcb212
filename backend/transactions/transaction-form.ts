import type { Flow, Label, SentLabel, Side } from '../../src/data/transactions/transactions.wire';
import { Refusal } from '../http/refusal';
import { assetById, assetOfBasket, findAsset } from '../ledger/assets';
import { parseTime } from '../ledger/days';
import { found } from '../ledger/found';
import type { LedgerAsset } from '../ledger/ledger-asset';
import type { Portfolio } from '../ledger/portfolio';
import type { Leg, TransactionRecord } from '../ledger/records';

const FLOWS = ['in', 'out', 'fee'] as const satisfies Flow[];

/** The client tells gifts apart by their direction, the ledger by their legs. */
export function toLabel(label: SentLabel): Label {
  return label === 'giftInflow' || label === 'giftOutflow' ? 'gift' : label;
}

/** A new record from one side of a request. */
export function recordOf(portfolio: Portfolio, side: Side): TransactionRecord {
  const now = portfolio.now();
  const record: TransactionRecord = {
    id: portfolio.transactions.nextId(),
    widgetId: 0,
    type: toLabel(side.type),
    time: now,
    txId: '',
    notes: '',
    source: 'core',
    importedAt: now,
  };
  applySide(portfolio, record, side);
  if (!record.in && !record.out && !record.fee) {
    throw new Refusal(422, { message: 'A transaction needs an amount and an asset' });
  }
  return record;
}

/** Absent members of a side stay as they are; null clears them. */
export function applySide(portfolio: Portfolio, record: TransactionRecord, side: Partial<Side>): void {
  // Everything is read before anything is written: a refused request must leave no half-changed record.
  const widgetId = side.widgetId == null ? record.widgetId : Number(side.widgetId);
  found(portfolio.integrations.find(widgetId), 'The integration');
  const legs: Record<Flow, Leg | undefined> = {
    in: legOf(record.in, side.inAmount, side.inAssetId, side.inBasketId),
    out: legOf(record.out, side.outAmount, side.outAssetId, side.outBasketId),
    fee: legOf(record.fee, side.feeAmount, side.feeAssetId, side.feeBasketId),
  };
  const time = side.timestamp == null ? record.time : parseTime(side.timestamp);
  if (time === undefined) {
    throw new Refusal(422, { message: 'A transaction needs a time' });
  }
  // What is known of the price of one asset says nothing about another.
  for (const flow of FLOWS.filter(each => legs[each]?.assetId !== record[each]?.assetId)) {
    delete record.rates?.[flow];
    if (record.unpricedFlow === flow) {
      record.unpricedFlow = undefined;
    }
  }
  Object.assign(record, { widgetId, time, ...legs });
  if (side.type) {
    setType(record, toLabel(side.type));
  }
  if (side.txId != null) {
    record.txId = side.txId;
  }
  if (side.notes !== undefined) {
    record.notes = side.notes ?? '';
    record.hasUserNotes = record.notes !== '';
  }
}

export function setType(record: TransactionRecord, type: Label): void {
  if (record.type !== type) {
    record.type = type;
    record.hasUserType = true;
    record.reportedIssue = undefined;
  }
}

function legOf(
  old: Leg | undefined,
  amount: number | null | undefined,
  assetId: string | null | undefined,
  basketId: number | null | undefined,
): Leg | undefined {
  if (amount === null) {
    return undefined;
  }
  if (amount === undefined && !assetId && !basketId) {
    return old;
  }
  const newAmount = amount ?? old?.amount ?? 0;
  if (!Number.isFinite(newAmount) || newAmount < 0) {
    throw new Refusal(422, { message: 'An amount is a number of 0 or more' });
  }
  return { assetId: chosenAsset(old, assetId, basketId).id, amount: newAmount };
}

/** A basket names the coin whatever its chain, so the asset that is there stays if it is of this basket. */
function chosenAsset(
  old: Leg | undefined,
  assetId: string | null | undefined,
  basketId: number | null | undefined,
): LedgerAsset {
  const known = old && assetById(old.assetId);
  if (assetId) {
    return found(findAsset(assetId), 'The asset');
  }
  return found(basketId && known?.basketId !== basketId ? assetOfBasket(basketId) : known, 'The asset');
}
