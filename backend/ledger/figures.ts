import type { Issue } from '../../src/data/transactions/transactions.wire';
import type { Booking, Books, TaxCategoryKey } from './books';
import { Bookkeeper } from './books';
import { History } from './history';
import { issuesOf } from './issues';
import type { Movement } from './movements';
import { movementsOf } from './movements';
import type { Difference, Position } from './positions';
import { positionsOf, sumUp } from './positions';
import type { LedgerEntry } from './records';
import { isExcluded } from './records';
import { sumCents } from './rounding';
import { Valuation } from './valuation';

interface FigureSource {
  entries: LedgerEntry[];
  differences: Difference[];
  currency: string;
  now: number;
  isSpam: (assetId: string) => boolean;
}

/**
 * Everything that can be computed from one state of the ledger, each figure when it is first asked for. All
 * screens read from here, so they cannot contradict each other.
 */
export class Figures {
  readonly valuation: Valuation;
  private readonly lazy: {
    books?: Books;
    movements?: Movement[];
    positions?: Position[];
    held?: Position[];
    spam?: Position[];
    total?: number;
    history?: History;
    issues?: Map<string, Issue[]>;
  } = {};

  constructor(private readonly source: FigureSource) {
    this.valuation = new Valuation(source.currency);
  }

  get now(): number {
    return this.source.now;
  }

  get currency(): string {
    return this.source.currency;
  }

  /** The oldest first. */
  get entries(): LedgerEntry[] {
    return this.source.entries;
  }

  get movements(): Movement[] {
    return (this.lazy.movements ??= movementsOf(this.entries));
  }

  /** What is held, without spam. */
  get positions(): Position[] {
    return (this.lazy.held ??= this.allPositions.filter(({ asset }) => !this.source.isSpam(asset.id)));
  }

  get spamPositions(): Position[] {
    return (this.lazy.spam ??= this.allPositions.filter(({ asset }) => this.source.isSpam(asset.id)));
  }

  /** What the portfolio is worth today. */
  get total(): number {
    return (this.lazy.total ??= sumUp(this.positions).syncedValue);
  }

  get history(): History {
    const isCounted = ({ assetId }: { assetId: string }) => !this.source.isSpam(assetId);
    return (this.lazy.history ??= new History(
      this.movements.filter(isCounted),
      this.source.differences.filter(isCounted),
      this.currency,
    ));
  }

  /** Gains of sales and rewards of all years, the same that the tax reports hold. */
  get realizedGain(): number {
    return sumCents(this.taxedBookings(), booking => sumCents(booking.shares, share => share.gain));
  }

  price(assetId: string, time = this.now): number {
    return this.valuation.price(assetId, time);
  }

  bookingsOf(entry: LedgerEntry): Booking[] {
    return this.books.bookings.get(entry.id) ?? [];
  }

  /** All bookings that belong to a tax category. */
  taxedBookings(): Booking[] {
    return this.countedEntries()
      .flatMap(entry => this.bookingsOf(entry))
      .filter(booking => booking.shares.length > 0);
  }

  hasTaxCategory(category: TaxCategoryKey): boolean {
    return this.taxedBookings().some(({ shares }) => shares.some(share => share.category === category));
  }

  issuesOf(entry: LedgerEntry): Issue[] {
    this.lazy.issues ??= new Map(
      this.entries.map(each => [each.id, issuesOf(each, this.bookingsOf(each))] as const),
    );
    return this.lazy.issues.get(entry.id) ?? [];
  }

  /** A transaction is spam when it brought or took a spam asset. */
  isSpam(entry: LedgerEntry): boolean {
    return entry.records.every(record =>
      [record.in, record.out].some(leg => leg !== undefined && this.source.isSpam(leg.assetId)),
    );
  }

  /** Neither spam nor excluded by the user. */
  countedEntries(): LedgerEntry[] {
    return this.entries.filter(entry => !isExcluded(entry) && !this.isSpam(entry));
  }

  private get books(): Books {
    return (this.lazy.books ??= new Bookkeeper(this.valuation).run(this.entries));
  }

  private get allPositions(): Position[] {
    return (this.lazy.positions ??= positionsOf(
      this.movements,
      this.books.lots,
      this.source.differences,
      this.valuation,
      this.now,
    ));
  }
}
