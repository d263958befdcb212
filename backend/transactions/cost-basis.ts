/*
 * Reshapes the bookings of a ledger entry into cost basis rows. Each booking becomes one row, and
 * one that isn't an inflow also nests the lots it used up as incoming rows. An amount that no lot
 * covered is appended as a last incoming row at no cost.
 */
import type { CostBasis } from '../../src/data/transactions/transactions.wire';
import type { Booking } from '../ledger/books';
import { isoTime } from '../ledger/days';
import type { Figures } from '../ledger/figures';
import { titleOf } from '../ledger/labels';
import type { Lot } from '../ledger/lot-book';
import type { LedgerEntry } from '../ledger/records';
import { cents, units } from '../ledger/rounding';

/** The movements of an entry, each with the lots that it used up. */
export function costBasisOf(figures: Figures, entry: LedgerEntry): CostBasis[] {
  return figures.bookingsOf(entry).map(booking => toCostBasis(booking));
}

function toCostBasis(booking: Booking): CostBasis {
  const { entry, record, flow, leg, value, cost, gain, isTaxable, parts, missing } = booking;
  const isFee = flow === 'fee';
  // The price is value per unit: 30 for an amount of 4 passes 7.5 to the rounding, and an amount
  // of 0 gives 0 instead of a division by zero. Proceeds and gain need a taxable booking that
  // isn't an inflow.
  return {
    id: record.id,
    flow,
    assetId: leg.assetId,
    taxable: isTaxable,
    label: isFee ? 'Fee' : titleOf(entry.type),
    amount: leg.amount,
    price: leg.amount === 0 ? 0 : units(value / leg.amount),
    value,
    feeValue: isFee ? value : null,
    costBasis: cost,
    ...(flow !== 'in' && isTaxable && { proceeds: value, gain }),
    timestamp: isoTime(record.time),
    ...(flow !== 'in' && {
      previousIncomings: [
        ...parts.map(part => toIncoming(part)),
        ...(missing > 0 ? [unknownIncoming(booking)] : []),
      ],
    }),
  };
}

/** The day on which a lot came in, or what is known of several days. */
export function acquisitionOf({
  acquiredAt,
  summary,
}: Pick<Lot, 'acquiredAt' | 'summary'>): Pick<
  CostBasis,
  'timestamp' | 'costBasisMethod' | 'acquisitionTimeStart' | 'acquisitionTimeEnd'
> {
  if (!summary) {
    return { timestamp: isoTime(acquiredAt) };
  }
  const { method, start, end } = summary;
  // A summarised lot gets no timestamp. Bounds are compared with undefined, so a time of 0 would
  // still be converted.
  return {
    costBasisMethod: method ?? null,
    acquisitionTimeStart: start === undefined ? null : isoTime(start),
    acquisitionTimeEnd: end === undefined ? null : isoTime(end),
  };
}

function toIncoming(lot: Lot): CostBasis {
  const { assetId, transactionId, amount, cost } = lot;
  // The value is rounded to cents while the cost basis keeps the lot's own figure.
  return {
    id: transactionId,
    flow: 'in',
    assetId,
    taxable: false,
    amount,
    price: units(cost / amount),
    value: cents(cost),
    costBasis: cost,
    ...acquisitionOf(lot),
  };
}

/** Nobody knows when the missing part came in, only how it was reckoned. */
function unknownIncoming({ record, leg, missing }: Booking): CostBasis {
  // The row borrows the id of the consuming record, as there is no incoming transaction to name.
  return {
    id: record.id,
    flow: 'in',
    assetId: leg.assetId,
    taxable: false,
    amount: missing,
    costBasis: 0,
    costBasisMethod: 'FIFO',
  };
}
