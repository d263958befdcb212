import type { Flow, Label, LinkedType, Source } from '../../src/data/transactions/transactions.wire';

export interface Leg {
  assetId: string;
  amount: number;
}

/** How purchases were reckoned up into one, and from when to when they were made. */
export interface PurchaseSummary {
  method?: string;
  start?: number;
  end?: number;
}

/** One transaction of one integration, as it was imported or entered, with what the user made of it. */
export interface TransactionRecord {
  id: string;
  widgetId: number;
  type: Label;
  time: number;
  in?: Leg;
  out?: Leg;
  fee?: Leg;
  txId: string;
  notes: string;
  source: Source;
  importedAt: number;
  editedAt?: number;
  isExcluded?: boolean;
  hasUserNotes?: boolean;
  hasUserType?: boolean;
  /** Value of one unit of a leg's asset, where the user knows better than the market. */
  rates?: Partial<Record<Flow, number>>;
  /** The leg whose asset had no market price at that time. */
  unpricedFlow?: Flow;
  /** What only the source could see is wrong with it; another label ends it. */
  reportedIssue?: string;
  /** What came in stands for several purchases, of which nobody knows more than this. */
  summary?: PurchaseSummary;
  linkedOnCreate?: boolean;
  /** Made of that transaction, or entered to make a pair of it; goes when the user undoes this. */
  completes?: string;
  /** Added to make up for a difference between the transactions and the source's own balance. */
  balancesSource?: boolean;
}

/** Two records that are one transaction: what left one place and what arrived at another. */
export interface Link {
  type: LinkedType;
  outId: string;
  inId: string;
  isAutoLinked: boolean;
}

interface SingleEntry {
  id: string;
  type: Label;
  time: number;
  records: [TransactionRecord];
  link?: undefined;
}

interface LinkedEntry {
  /** The two record ids joined by ":". */
  id: string;
  type: LinkedType;
  time: number;
  /** The outgoing record first. */
  records: [TransactionRecord, TransactionRecord];
  link: Link;
}

/** A row of the transactions list. */
export type LedgerEntry = SingleEntry | LinkedEntry;

export function isExcluded(entry: LedgerEntry): boolean {
  return entry.records.every(record => record.isExcluded);
}

/** In the order in which they count: a fee may be paid from what the same trade brought in. */
export function legsOf(record: TransactionRecord): { flow: Flow; leg: Leg }[] {
  return (['out', 'in', 'fee'] as const).flatMap(flow => {
    const leg = record[flow];
    return leg ? [{ flow, leg }] : [];
  });
}
