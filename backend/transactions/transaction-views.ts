/*
 * Turns ledger entries into the rows that the lists answer, together with the assets and widgets
 * that these rows name by id. A row is either a single or a linked pair, built from the records,
 * with tax figures and issues for the entry as a whole. The tax figures are sums over the entry's
 * bookings, and the sorting of the lists uses them too.
 */
import type {
  Entry,
  ListParts,
  Single,
  TaxFigures,
  TransactionWidget,
} from '../../src/data/transactions/transactions.wire';
import { explorerLinks, integrationPicture } from '../integrations/integration-places';
import { assetById, toAsset } from '../ledger/assets';
import type { Booking } from '../ledger/books';
import { isoTime } from '../ledger/days';
import type { Portfolio } from '../ledger/portfolio';
import type { LedgerEntry, TransactionRecord } from '../ledger/records';
import { isExcluded } from '../ledger/records';
import { sumCents } from '../ledger/rounding';

/** What the bookings of an entry add up to. */
export function taxFigures(bookings: Booking[]): TaxFigures {
  // Picks out the bookings of one flow, then adds up one of their numbers: outgoing bookings with
  // gains of 5 and -2 give an outGain of 3.
  const sum = (flow: Booking['flow'], pick: (booking: Booking) => number) =>
    sumCents(
      bookings.filter(booking => booking.flow === flow),
      pick,
    );
  return {
    inValue: sum('in', booking => booking.value),
    // What the gain was reckoned from: the client calls it the cost basis.
    outValue: sum('out', booking => booking.cost),
    outGain: sum('out', booking => booking.gain),
    feeValue: sum('fee', booking => booking.value),
    feeGain: sum('fee', booking => booking.gain),
  };
}

/** Rows of both transaction lists, as answers hold them. */
export class TransactionViews {
  constructor(
    private readonly portfolio: Portfolio,
    private readonly origin: string,
  ) {}

  /**
   * The answer has either single or linked as its one key, by which a reader tells the two apart.
   * For a pair, figures and issues sit beside the two sides, not inside them.
   */
  entry(entry: LedgerEntry): Entry {
    const { figures } = this.portfolio;
    const issues = figures.issuesOf(entry);
    // An excluded entry gets null for its figures, which keeps it distinct from an entry whose
    // figures are 0.
    const shared = {
      taxFigures: isExcluded(entry) ? null : taxFigures(figures.bookingsOf(entry)),
      issues: issues.length > 0 ? issues : null,
    };
    if (!entry.link) {
      // Only the first record is shown, so an entry without a link has to hold just one.
      return { single: { ...this.single(entry.records[0]), ...shared } };
    }
    // The order of the records carries meaning: the outgoing half comes first, the incoming half
    // second.
    const [out, incoming] = entry.records;
    const { type, isAutoLinked } = entry.link;
    return {
      linked: {
        id: entry.id,
        type,
        isAutoLinked,
        out: this.single(out),
        in: this.single(incoming),
        ...shared,
      },
    };
  }

  /**
   * Assets are limited to those of the given rows, fees included, and each comes once. Widgets are
   * all integrations of the portfolio, whatever the rows hold.
   */
  parts(entries: LedgerEntry[]): Pick<ListParts, 'assets' | 'widgets'> {
    const records = entries.flatMap(entry => entry.records);
    // An absent leg gives an empty array, which flatMap drops, so no undefined id reaches
    // assetById.
    const ids = records.flatMap(({ in: incoming, out, fee }) =>
      [incoming, out, fee].flatMap(leg => leg?.assetId ?? []),
    );
    return {
      assets: [...new Set(ids)].map(id => toAsset(assetById(id), this.origin)),
      widgets: this.portfolio.integrations.all().map((each): TransactionWidget => ({
        id: each.id,
        name: each.name,
        image: integrationPicture(each, this.origin),
        type: each.type,
        ...explorerLinks(each),
        walletAddress: each.address ?? null,
      })),
    };
  }

  /**
   * An absent leg leaves its keys out altogether, while unset flags become false and a missing
   * edit time becomes null. Only the incoming and outgoing assets can mark a record as spam; the
   * fee asset doesn't count.
   */
  private single(record: TransactionRecord): Single {
    const { marks } = this.portfolio;
    const { in: incoming, out, fee } = record;
    return {
      id: record.id,
      timestamp: isoTime(record.time),
      type: record.type,
      widgetId: record.widgetId,
      ...(incoming && { inAssetId: incoming.assetId, inAmount: incoming.amount }),
      ...(out && { outAssetId: out.assetId, outAmount: out.amount }),
      ...(fee && { feeAssetId: fee.assetId, feeAmount: fee.amount }),
      isExcluded: record.isExcluded ?? false,
      isSpam: [incoming, out].some(leg => leg !== undefined && marks.isSpam(leg.assetId)),
      hasUserNotes: record.hasUserNotes ?? false,
      hasUserType: record.hasUserType ?? false,
      linkedOnCreate: record.linkedOnCreate ?? false,
      importedAt: isoTime(record.importedAt),
      editedAt: record.editedAt === undefined ? null : isoTime(record.editedAt),
      notes: record.notes,
      txId: record.txId,
      serviceSource: record.source,
    };
  }
}
