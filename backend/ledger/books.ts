import type { Flow, Label } from '../../src/data/transactions/transactions.wire';
import { assetById } from './assets';
import { DAY } from './days';
import { carriesLots, isNeutralOutflow, isReward } from './labels';
import type { Lot, NewLot } from './lot-book';
import { LotBook } from './lot-book';
import type { LedgerEntry, Leg, TransactionRecord } from './records';
import { legsOf } from './records';
import { cents, splitCents, sumCents, units } from './rounding';
import type { Valuation } from './valuation';

/** Gains by how long the coins were held, income, and tax that was paid back: no gain, but to be declared. */
export type TaxCategoryKey = 'short' | 'long' | 'income' | 'credit';

/** The part of a result that belongs to one tax category. */
export interface TaxShare {
  category: TaxCategoryKey;
  cost: number;
  proceeds: number;
  gain: number;
}

/** One leg of an entry with what it did to the lots. */
export interface Booking {
  entry: LedgerEntry;
  record: TransactionRecord;
  flow: Flow;
  leg: Leg;
  value: number;
  /** Of the lots that it used up, or of what came in. */
  cost: number;
  gain: number;
  isTaxable: boolean;
  /** The lots that it used up. */
  parts: Lot[];
  /** What no lot covers. */
  missing: number;
  shares: TaxShare[];
}

export interface Books {
  /** By the id of the entry. */
  bookings: Map<string, Booking[]>;
  lots: Lot[];
}

const ONE_YEAR = 365 * DAY;

/** Held up to a year, or longer. */
export function holdingCategory(acquiredAt: number, soldAt: number): TaxCategoryKey {
  return soldAt - acquiredAt > ONE_YEAR ? 'long' : 'short';
}

/** Money that goes to the bank is not sold, whatever the reporting currency. */
function isPayout(label: Label, { assetId }: Leg): boolean {
  return label === 'withdrawal' && assetById(assetId).type === 'fiat';
}

interface Step {
  time: number;
  rank: number;
  entry: LedgerEntry;
  record: TransactionRecord;
}

/** Clocks differ: a transfer may arrive before it left, and then leaves when it arrives. */
function stepsOf(entry: LedgerEntry): Step[] {
  const { records } = entry;
  if (records.length === 1) {
    const [record] = records;
    // Of two transactions of one moment, the one that only brings something in comes first.
    return [{ time: record.time, rank: record.out ? 1 : 0, entry, record }];
  }
  const [out, incoming] = records;
  return [
    { time: Math.min(out.time, incoming.time), rank: 1, entry, record: out },
    { time: incoming.time, rank: 2, entry, record: incoming },
  ];
}

/** Walks through the ledger, first in, first out, in the order of time. */
export class Bookkeeper {
  private readonly lotBook = new LotBook();
  private readonly bookings = new Map<string, Booking[]>();

  constructor(private readonly valuation: Valuation) {}

  run(entries: LedgerEntry[]): Books {
    const steps = entries
      .flatMap(stepsOf)
      .filter(step => !step.record.isExcluded)
      .sort((a, b) => a.time - b.time || a.rank - b.rank);
    for (const { entry, record } of steps) {
      for (const { flow, leg } of legsOf(record)) {
        const booking =
          flow === 'in' ? this.bookIncoming(entry, record, leg) : this.bookOutgoing(entry, record, flow, leg);
        this.bookings.set(entry.id, [...(this.bookings.get(entry.id) ?? []), booking]);
      }
    }
    return { bookings: this.bookings, lots: this.lotBook.left() };
  }

  private bookOutgoing(entry: LedgerEntry, record: TransactionRecord, flow: Flow, leg: Leg): Booking {
    const { parts, missing } = this.lotBook.take(record.widgetId, leg.assetId, leg.amount);
    const cost = sumCents(parts, part => part.cost);
    const isSale =
      leg.assetId !== this.valuation.currency &&
      (flow === 'fee' ||
        !(carriesLots(entry.type) || isNeutralOutflow(entry.type) || isPayout(entry.type, leg)));
    const value = this.valueOf(entry, record, flow);
    const shares = isSale ? this.sharesOf(record, value, parts, missing) : [];
    const gain = sumCents(shares, share => share.gain);
    return { entry, record, flow, leg, value, cost, gain, isTaxable: isSale, parts, missing, shares };
  }

  private bookIncoming(entry: LedgerEntry, record: TransactionRecord, leg: Leg): Booking {
    const value = this.valueOf(entry, record, 'in');
    const arrivals = this.carriedLots(entry, record, leg) ?? [
      {
        amount: leg.amount,
        cost: value,
        acquiredAt: record.time,
        transactionId: record.id,
        summary: record.summary,
      },
    ];
    this.lotBook.put(record.widgetId, leg.assetId, arrivals, record.id);
    const isIncome = isReward(entry.type);
    const isCredit = entry.type === 'withholdingTaxRefund';
    return {
      entry,
      record,
      flow: 'in',
      leg,
      value,
      cost: sumCents(arrivals, arrival => arrival.cost),
      gain: 0,
      isTaxable: isIncome,
      parts: [],
      missing: 0,
      shares: [
        ...(isIncome ? [{ category: 'income' as const, cost: 0, proceeds: value, gain: value }] : []),
        ...(isCredit ? [{ category: 'credit' as const, cost: 0, proceeds: value, gain: 0 }] : []),
      ],
    };
  }

  /** A transfer takes its lots along. What got lost or was added on the way is spread over all of them. */
  private carriedLots(entry: LedgerEntry, record: TransactionRecord, leg: Leg): NewLot[] | undefined {
    const source = (this.bookings.get(entry.id) ?? []).find(booking => booking.flow === 'out');
    if (!source || source.leg.amount === 0 || !carriesLots(entry.type)) {
      return undefined;
    }
    const lots: NewLot[] = [...source.parts];
    if (source.missing > 0) {
      const cost = cents((source.value * source.missing) / source.leg.amount);
      lots.push({ amount: source.missing, cost, acquiredAt: record.time, transactionId: record.id });
    }
    const share = leg.amount / source.leg.amount;
    let open = leg.amount;
    return lots.map((lot, index) => {
      const amount = index === lots.length - 1 ? open : units(lot.amount * share);
      open = units(open - amount);
      const { cost, acquiredAt, transactionId, summary } = lot;
      return { amount, cost, acquiredAt, transactionId, summary };
    });
  }

  private sharesOf(record: TransactionRecord, value: number, parts: Lot[], missing: number): TaxShare[] {
    const proceeds = splitCents(value, [...parts.map(part => part.amount), missing]);
    const shares = new Map<TaxCategoryKey, TaxShare>();
    // What came from nowhere cost nothing and is as young as can be.
    [...parts, { cost: 0, acquiredAt: record.time }].forEach(({ cost, acquiredAt }, index) => {
      const category = holdingCategory(acquiredAt, record.time);
      const share = shares.get(category) ?? { category, cost: 0, proceeds: 0, gain: 0 };
      share.cost = cents(share.cost + cost);
      share.proceeds = cents(share.proceeds + (proceeds[index] ?? 0));
      share.gain = cents(share.proceeds - share.cost);
      shares.set(category, share);
    });
    return [...shares.values()].filter(share => share.cost !== 0 || share.proceeds !== 0);
  }

  private valueOf(entry: LedgerEntry, record: TransactionRecord, flow: Flow): number {
    const out = entry.records[0];
    const incoming = entry.records[entry.records.length - 1] ?? out;
    const isExchange = out.out && incoming.in && !carriesLots(entry.type);
    return flow !== 'fee' && isExchange
      ? this.valuation.ofExchange(out, incoming)
      : this.valuation.ofLeg(record, flow);
  }
}
