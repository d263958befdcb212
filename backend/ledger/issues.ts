import type { Issue, IssueType } from '../../src/data/transactions/transactions.wire';
import { assetById } from './assets';
import type { Booking } from './books';
import { isUnsupported } from './labels';
import type { LedgerEntry, Leg } from './records';
import { isExcluded } from './records';
import { units } from './rounding';

/**
 * What is wrong with an entry, read off the entry itself: so whatever mends it, a fix of the client or an
 * edit by hand, ends the issue.
 */
export function issuesOf(entry: LedgerEntry, bookings: Booking[]): Issue[] {
  if (isExcluded(entry)) {
    return [];
  }
  return [
    ...missingValue(entry),
    ...entry.records.flatMap(({ id, reportedIssue }) =>
      reportedIssue ? [issue(id, reportedIssue as IssueType)] : [],
    ),
    ...missingHistory(bookings),
    ...transactionLoop(entry),
    ...(isUnsupported(entry.type) ? [issue(entry.id, 'unsupportedLabel')] : []),
    ...unlinked(entry),
  ];
}

function issue(id: string, type: Issue['type'], data: Issue['data'] = {}): Issue {
  return { id: `${id}-${type}`, type, data };
}

function missingValue({ records }: LedgerEntry): Issue[] {
  const [out, incoming = out] = records;
  const isExchange = out.out !== undefined && incoming.in !== undefined;
  // What came in is worth what was given for it, so the value of either is enough.
  const isExchangeValued = isExchange && (incoming.rates?.in ?? out.rates?.out) !== undefined;
  return records.flatMap(record => {
    const flow = record.unpricedFlow;
    const leg = flow && record[flow];
    if (!leg || record.rates?.[flow] !== undefined || (flow !== 'fee' && isExchangeValued)) {
      return [];
    }
    return [issue(record.id, 'missingValue', { assetId: leg.assetId })];
  });
}

function missingHistory(bookings: Booking[]): Issue[] {
  const short = bookings.filter(booking => booking.missing > 0);
  return short.map(({ record, flow, leg, missing }) => {
    const sibling = short.find(other => other.record === record && other.flow !== flow);
    const isShared = sibling?.leg.assetId === leg.assetId;
    const id = `${record.id}-${flow}`;
    if (flow === 'fee' && isShared) {
      // The other leg asks for the whole amount, so this one names no asset to be made up for.
      return issue(id, 'missingHistory', { assetPosition: flow, missingAmount: missing });
    }
    const missingAmount = isShared ? units(missing + sibling.missing) : missing;
    return issue(id, 'missingHistory', { assetPosition: flow, assetId: leg.assetId, missingAmount });
  });
}

function transactionLoop({ id, link, records: [out, incoming] }: LedgerEntry): Issue[] {
  if (!link || out.widgetId !== incoming?.widgetId || out.out?.assetId !== incoming.in?.assetId) {
    return [];
  }
  // Halves that no source knows by an id of its own are not named.
  const transactionIds = out.txId ? [link.outId, link.inId] : null;
  return [issue(id, 'transactionLoop', { transactionIds })];
}

/** A coin that came or went without a word on why. Money does so all the time. */
function unlinked({ id, type, link, records }: LedgerEntry): Issue[] {
  const isCoin = (leg: Leg | undefined) => leg !== undefined && assetById(leg.assetId).type !== 'fiat';
  const [record] = records;
  if (link) {
    return [];
  }
  if (type === 'deposit' && isCoin(record.in)) {
    return [issue(id, 'unlinkedInflow')];
  }
  return type === 'withdrawal' && isCoin(record.out) ? [issue(id, 'unlinkedOutflow')] : [];
}
