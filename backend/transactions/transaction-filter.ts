/*
 * Decides which ledger entries, and which legs of them, match the query of a list. The constructor
 * reads the time bounds once. For whole entries, accepts joins the tests on the entry with a
 * search for a matching leg; the ledger calls acceptsApartFromLegs and acceptsLeg separately,
 * because its rows are single legs.
 */
import type { Flow, SentLabel } from '../../src/data/transactions/transactions.wire';
import { assetById } from '../ledger/assets';
import { parseTime } from '../ledger/days';
import type { Figures } from '../ledger/figures';
import { directionOf } from '../ledger/labels';
import type { Query } from '../ledger/list-query';
import { isOn, listOf, numbersOf } from '../ledger/list-query';
import type { Portfolio } from '../ledger/portfolio';
import type { LedgerEntry, TransactionRecord } from '../ledger/records';
import { isExcluded, legsOf } from '../ledger/records';

/** One leg and where it belongs: all that the filters for assets, flows and integrations look at. */
interface FilteredLeg {
  flow: Flow;
  assetId: string;
  widgetId: number;
}

/** An empty list means that the filter is not set. */
function isAmong<T>(wanted: T[], isWanted: (each: T) => boolean): boolean {
  return wanted.length === 0 || wanted.some(isWanted);
}

/** The filter of the transactions page; both lists and the export understand it. */
export class TransactionFilter {
  private readonly figures: Figures;
  private readonly start: number;
  private readonly end: number;

  constructor(
    private readonly portfolio: Portfolio,
    private readonly query: Query,
  ) {
    this.figures = portfolio.figures;
    // A date that parseTime gives nothing for leaves its end open. Both bounds are inclusive.
    this.start = parseTime(query.dateStart) ?? -Infinity;
    this.end = parseTime(query.dateEnd) ?? Infinity;
  }

  /**
   * One leg has to pass all the leg filters by itself: with btc as the asset and out as the flow,
   * an entry that takes in btc and sends out eur is not accepted. An entry that yields no legs is
   * turned down even when no filter is set.
   */
  accepts(entry: LedgerEntry): boolean {
    return (
      this.acceptsApartFromLegs(entry) &&
      entry.records.some(record => {
        const legs = legsOf(record).map(({ flow, leg }) => ({ flow, ...leg, widgetId: record.widgetId }));
        return legs.some(leg => this.acceptsLeg(leg));
      })
    );
  }

  acceptsApartFromLegs(entry: LedgerEntry): boolean {
    return (
      entry.time >= this.start &&
      entry.time <= this.end &&
      this.acceptsMarks(entry) &&
      this.acceptsKinds(entry)
    );
  }

  acceptsLeg({ flow, assetId, widgetId }: FilteredLeg): boolean {
    const { query } = this;
    const asset = assetById(assetId);
    // Naming the id of a group in widgetIds lets through the legs of the integrations that belong
    // to it.
    const groupId = this.portfolio.integrations.find(widgetId)?.groupId;
    // Asset ids and basket ids share one list, so they widen each other: a leg passes if it fits
    // either. The remaining leg filters narrow the result.
    const assetFilters = [...listOf(query.assetIds), ...numbersOf(query.basketIds)];
    return (
      isAmong(numbersOf(query.widgetIds), id => id === widgetId || id === groupId) &&
      isAmong(assetFilters, id => id === asset.id || id === asset.basketId) &&
      isAmong(listOf(query.basketTypes), type => type === asset.type) &&
      isAmong(listOf(query.flows), each => each === flow)
    );
  }

  private acceptsMarks(entry: LedgerEntry): boolean {
    const { query } = this;
    const { records, link } = entry;
    const isEdited = (record: TransactionRecord) =>
      record.editedAt !== undefined || record.hasUserType === true || record.hasUserNotes === true;
    // Whoever asks for certain transactions gets them, spam or not.
    const isNamed = Boolean(query.transactionIds);
    // The spam test picks one side or the other: spam alone when the switch is on, none of it when
    // off. The other switches only narrow when on; off doesn't ask for the opposite.
    return (
      (isNamed || this.figures.isSpam(entry) === isOn(query.isSpam)) &&
      (!isOn(query.hasCustomRates) || records.some(record => Object.keys(record.rates ?? {}).length > 0)) &&
      (!isOn(query.isEdited) || records.some(isEdited)) &&
      (!isOn(query.isExcluded) || isExcluded(entry)) &&
      (!isOn(query.isLinked) || link !== undefined) &&
      (!isOn(query.isAutoLinked) || link?.isAutoLinked === true) &&
      (!isOn(query.hasUserNotes) || records.some(record => record.hasUserNotes)) &&
      (!isOn(query.excludeFeeTransactions) || entry.type !== 'fee')
    );
  }

  private acceptsKinds(entry: LedgerEntry): boolean {
    const { query, figures } = this;
    const hasIncoming = entry.records.some(record => record.in);
    // A gift answers to two labels, so the type gift finds both directions. Without an incoming
    // leg it counts as giftOutflow, even if it has nothing but a fee.
    const labels: SentLabel[] =
      entry.type === 'gift' ? ['gift', hasIncoming ? 'giftInflow' : 'giftOutflow'] : [entry.type];
    // With the ids of the records in the list, a linked pair is also found by the id of either
    // half.
    const ids = [entry.id, ...entry.records.map(record => record.id)];
    return (
      isAmong(listOf(query.transactionIds), id => ids.includes(id)) &&
      isAmong(listOf(query.types), type => labels.includes(type as SentLabel)) &&
      isAmong(listOf(query.typeDirections), each => each === directionOf(entry.type, hasIncoming)) &&
      isAmong(listOf(query.serviceSource), source =>
        entry.records.some(record => record.source === source),
      ) &&
      isAmong(listOf(query.issues), type => figures.issuesOf(entry).some(issue => issue.type === type)) &&
      isAmong(listOf(query.taxCategories), key =>
        figures.bookingsOf(entry).some(({ shares }) => shares.some(share => share.category === key)),
      )
    );
  }
}
