/*
 * Applies the changes a user makes to transactions: adding, editing, converting, linking,
 * unlinking, labelling and pricing. Records live in the portfolio's transaction store and are
 * mostly changed in place, while pairs are made and ended through the store by record id. A linked
 * pair has an outgoing and an incoming record, and its label is the type of the link. Much of the
 * order of steps serves one aim: refuse a bad request before part of it has been applied.
 */
import { isDeepStrictEqual } from 'node:util';
import type {
  ConvertTransactionBody,
  CreateTransactionBody,
  CustomRates,
  LinkedType,
  LinkTransactionsBody,
  RelabelTransactionsBody,
  Side,
  TransactionIdsBody,
  UpdateTransactionBody,
} from '../../src/data/transactions/transactions.wire';
import { Refusal } from '../http/refusal';
import { found } from '../ledger/found';
import type { Portfolio } from '../ledger/portfolio';
import type { TransactionRecord } from '../ledger/records';
import { applySide, recordOf, setType, toLabel } from './transaction-form';

/**
 * Typed as strings so that includes accepts whatever label a request brings, while satisfies still
 * checks the entries against LinkedType.
 */
const LINKED_TYPES: string[] = ['transfer', 'trade', 'tokenMigration'] satisfies LinkedType[];

function linkedTypeOf(label: string): LinkedType {
  if (!LINKED_TYPES.includes(label)) {
    throw new Refusal(422, { message: `Linked transactions can't be labelled "${label}"` });
  }
  return label as LinkedType;
}

export function createTransaction(portfolio: Portfolio, body: CreateTransactionBody): void {
  const { transactions } = portfolio;
  if ('single' in body) {
    transactions.add(recordOf(portfolio, body.single));
  } else if ('linked' in body) {
    const { out, in: incoming } = body.linked;
    // Checked before the records are built and added, so a refused label leaves nothing behind.
    const type = linkedTypeOf(body.linked.type);
    const sides = [recordOf(portfolio, out), recordOf(portfolio, incoming)] as const;
    sides.forEach(side => (side.linkedOnCreate = true));
    const [sent, arrived] = sides;
    transactions.addLinked({ type, outId: sent.id, inId: arrived.id, isAutoLinked: false }, sent, arrived);
  } else {
    throw new Refusal(422, { message: 'There is no transaction to add' });
  }
}

export function updateTransaction(portfolio: Portfolio, id: string, body: UpdateTransactionBody): void {
  const entry = found(portfolio.transactions.find(id), 'The transaction');
  const [first, second] = entry.records;
  if ('single' in body) {
    // When the id doesn't name a record itself, the first record of the entry is edited.
    const record = portfolio.transactions.record(id) ?? first;
    editSide(portfolio, record, body.single);
    return;
  }
  const { type, out, in: incoming } = body.linked;
  if (!entry.link || !second) {
    throw new Refusal(422, { message: 'These transactions are not linked any more' });
  }
  // A form without a type keeps the label of the link.
  const newType = linkedTypeOf(type ?? entry.link.type);
  // On copies first: when one side is refused, the other one must not have changed either.
  const copies = [structuredClone(first), structuredClone(second)] as const;
  // The first record of a linked entry takes the outgoing side, the second the incoming one.
  [out, incoming].forEach((side, index) => {
    editSide(portfolio, copies[index === 0 ? 0 : 1], side);
  });
  // Copied back into the existing objects, so whoever holds these records sees the change.
  Object.assign(first, copies[0]);
  Object.assign(second, copies[1]);
  if (newType !== entry.link.type) {
    portfolio.transactions.link(newType, first.id, second.id);
  }
}

/** A form sends the whole record, whatever was changed in it. Notes and labels have marks of their own. */
function editSide(portfolio: Portfolio, record: TransactionRecord, side: Partial<Side>): void {
  // Cloned, because a change made inside a nested object would otherwise show up in the earlier
  // snapshot too, and the two would compare as equal.
  const contentOf = ({ widgetId, time, in: incoming, out, fee, txId }: TransactionRecord) =>
    structuredClone({ widgetId, time, incoming, out, fee, txId });
  const before = contentOf(record);
  applySide(portfolio, record, side);
  // Saving a form unchanged, or with just another note, leaves editedAt as it was.
  if (!isDeepStrictEqual(contentOf(record), before)) {
    record.editedAt = portfolio.now();
  }
}

/** The single stays the side that it was; the other one is entered anew. */
export function convertTransaction(
  portfolio: Portfolio,
  id: string,
  { linked }: ConvertTransactionBody,
): void {
  const { transactions } = portfolio;
  const record = found(transactions.record(id), 'The transaction');
  const type = linkedTypeOf(linked.type);
  // A trade, which has both legs, counts as outgoing: it keeps what went out, and its incoming leg
  // is cleared below.
  const isOutgoing = record.out !== undefined;
  const [own, other] = isOutgoing ? [linked.out, linked.in] : [linked.in, linked.out];
  // Built before the existing record is touched, so a refusal here leaves that record unchanged.
  const partner = recordOf(portfolio, other);
  partner.completes = record.id;
  applySide(portfolio, record, own);
  // The other leg of the single has moved to the new side.
  Object.assign(record, isOutgoing ? { in: undefined } : { out: undefined });
  record.editedAt = portfolio.now();
  // Linking goes by id, so the partner is added to the store first.
  transactions.add(partner);
  const [outId, inId] = isOutgoing ? [record.id, partner.id] : [partner.id, record.id];
  transactions.link(type, outId, inId);
}

export function linkTransactions(portfolio: Portfolio, body: LinkTransactionsBody): void {
  const { transactions } = portfolio;
  const a = found(transactions.record(body.transactionIdA), 'The transaction');
  const b = found(transactions.record(body.transactionIdB), 'The transaction');
  // The two ids may come in either order. If the first can't be the outgoing and the second the
  // incoming one, they are swapped, and the check below refuses a pair that fits neither way. It
  // also refuses a trade linked with itself.
  const [out, incoming] = a.out && b.in ? [a, b] : [b, a];
  if (!out.out || !incoming.in || out === incoming) {
    throw new Refusal(422, {
      message: 'Only something that went out can be linked with something that came in',
    });
  }
  transactions.link(linkedTypeOf(body.linkedType), out.id, incoming.id);
}

/** Ends pairs. A single trade comes apart too: into what went out and what came in. */
export function unlinkTransactions(portfolio: Portfolio, { transactionIds }: TransactionIdsBody): void {
  const { transactions } = portfolio;
  const records = transactions.recordsOf(transactionIds);
  // Picked before the links are ended: afterwards a former half with both legs would look like a
  // single trade and be split too.
  const trades = records.filter(record => !transactions.find(record.id)?.link && record.in && record.out);
  records.forEach(({ id }) => transactions.unlink(id));
  trades.forEach(record => separate(portfolio, record));
}

function separate(portfolio: Portfolio, record: TransactionRecord): void {
  const { transactions } = portfolio;
  // The rates are divided: of { in: 5, out: 4, fee: 1 } the 5 goes to the new deposit, and the
  // other two stay with the withdrawal.
  const { rates: { in: incomingRate, ...rates } = {}, unpricedFlow } = record;
  const editedAt = portfolio.now();
  // The copy is made before the original loses its incoming leg below; the other way round that
  // leg would be gone. The fee stays with the original, so it isn't counted twice.
  transactions.add({
    ...record,
    id: transactions.nextId(),
    type: 'deposit',
    out: undefined,
    fee: undefined,
    rates: incomingRate === undefined ? {} : { in: incomingRate },
    unpricedFlow: unpricedFlow === 'in' ? unpricedFlow : undefined,
    editedAt,
    completes: record.id,
  });
  Object.assign(record, {
    type: 'withdrawal',
    in: undefined,
    rates,
    unpricedFlow: unpricedFlow === 'in' ? undefined : unpricedFlow,
    editedAt,
  });
}

export function relabel(portfolio: Portfolio, { transactionIds, type }: RelabelTransactionsBody): void {
  const { transactions } = portfolio;
  const records = transactions.recordsOf(transactionIds);
  // When both halves of a pair are selected, the Set keeps its link once, provided that the store
  // returns the same object for both.
  const pairs = new Set(records.flatMap(({ id }) => transactions.find(id)?.link ?? []));
  // Labels are checked for the pairs before a link or a single record changes. Without pairs the
  // check doesn't run, so a label such as "income" is accepted for singles but refused for a
  // selection that includes a pair.
  const changed = [...pairs].map(link => ({ ...link, type: linkedTypeOf(type) }));
  changed.forEach(link => transactions.link(link.type, link.outId, link.inId));
  // Records in a pair are left out, as the link carries their label.
  records.filter(({ id }) => !transactions.find(id)?.link).forEach(record => setType(record, toLabel(type)));
}

/** The rates of a transaction are replaced as a whole: those left out go by the market again. */
export function setCustomRates(portfolio: Portfolio, rates: CustomRates | null): void {
  const entries = Object.entries(rates ?? {});
  // Null and an empty object are both refused; clearing the rates of a transaction takes its id
  // with an empty set.
  if (entries.length === 0) {
    throw new Refusal(422, { message: 'There is no rate to save' });
  }
  // Every id is looked up before the first rate is written. Entries that aren't numbers are
  // dropped, so { in: 4.5, fee: null } is stored as { in: 4.5 }, while a rate of 0 is kept.
  const changes = entries.map(([id, own]) => ({
    record: found(portfolio.transactions.record(id), 'The transaction'),
    own: Object.fromEntries(Object.entries(own).filter(([, rate]) => typeof rate === 'number')),
  }));
  changes.forEach(({ record, own }) => (record.rates = own));
}
