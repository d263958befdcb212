/*
 * Binds the HTTP calls for transactions to the functions that answer them. Reads go straight to
 * the user's portfolio, while writes are registered through onChange, which runs them inside
 * portfolio.change. The bulk calls share one helper that sorts out the ids and applies a change to
 * each record. The market price call is the one registered with onOpen, and it also works without
 * a user.
 */
import type {
  ChangedTransactionsAnswer,
  ConvertTransactionBody,
  CostBasisAnswer,
  CreateTransactionBody,
  CustomRates,
  CustomRatesAnswer,
  DeleteTransactionsAnswer,
  LinkTransactionsBody,
  PriceAnswer,
  RelabelTransactionsBody,
  TransactionIdsBody,
  UpdateTransactionBody,
} from '../../src/data/transactions/transactions.wire';
import type { CallName, CallRequest, Calls } from '../http/calls';
import { Refusal } from '../http/refusal';
import { assetOfBasket, findAsset } from '../ledger/assets';
import { dayOf, parseTime } from '../ledger/days';
import { found } from '../ledger/found';
import type { Portfolio } from '../ledger/portfolio';
import { priceOn } from '../ledger/prices';
import type { TransactionRecord } from '../ledger/records';
import { costBasisOf } from './cost-basis';
import {
  convertTransaction,
  createTransaction,
  linkTransactions,
  relabel,
  setCustomRates,
  unlinkTransactions,
  updateTransaction,
} from './transaction-changes';
import { exportTransactions } from './transaction-export';
import { countIssues, listLedger, listTransactions } from './transaction-lists';

export function registerTransactionCalls(calls: Calls): void {
  registerLists(calls);
  registerChanges(calls);
  registerBulkChanges(calls);
  registerRates(calls);
}

function registerLists(calls: Calls): void {
  calls.on('GET MAIN /v1/transactions', ({ user, query, origin }) =>
    listTransactions(user.portfolio, query, origin),
  );
  calls.on('GET MAIN /v1/ledger', ({ user, query, origin }) => listLedger(user.portfolio, query, origin));
  calls.on('GET MAIN /v1/transactions/issueCount', ({ user }) => countIssues(user.portfolio));
  // Builds a Response of its own because the body is CSV text with its own content type. The whole
  // filtered list goes out: page and pageSize have no effect here.
  calls.on(
    'GET MAIN /v1/transactions/export',
    ({ user, query }) =>
      new Response(exportTransactions(user.portfolio, query), {
        headers: { 'Content-Type': 'text/csv; charset=utf-8' },
      }),
  );
  calls.on('GET MAIN /v1/transactions/{id}/costBasis', ({ user, params }): CostBasisAnswer => {
    const { figures, transactions } = user.portfolio;
    return { data: costBasisOf(figures, found(transactions.find(params.id ?? ''), 'The transaction')) };
  });
}

/** Changes of the ledger take effect in all figures at once. */
function onChange(
  calls: Calls,
  name: CallName,
  change: (portfolio: Portfolio, request: CallRequest) => unknown,
): void {
  // The handler runs inside the callback and so needn't call portfolio.change itself. A new call
  // that writes to the ledger belongs here and not on calls.on, or the figures would not follow
  // it.
  calls.on(name, request => request.user.portfolio.change(() => change(request.user.portfolio, request)));
}

function registerChanges(calls: Calls): void {
  onChange(calls, 'POST MAIN /v1/transactions', (portfolio, { body }) =>
    createTransaction(portfolio, body as CreateTransactionBody),
  );
  onChange(calls, 'PATCH MAIN /v1/transactions/{id}', (portfolio, { params, body }) =>
    updateTransaction(portfolio, params.id ?? '', body as UpdateTransactionBody),
  );
  // The path is the same as for the PATCH above; the method alone tells converting from editing.
  onChange(calls, 'POST MAIN /v1/transactions/{id}', (portfolio, { params, body }) =>
    convertTransaction(portfolio, params.id ?? '', body as ConvertTransactionBody),
  );
  // This path also fits the pattern with {id} above, so the fixed name has to win over an id that
  // reads "link". The same goes for unlink and label, and for reset further down.
  onChange(calls, 'POST MAIN /v1/transactions/link', (portfolio, { body }) =>
    linkTransactions(portfolio, body as LinkTransactionsBody),
  );
  onChange(calls, 'POST MAIN /v1/transactions/unlink', (portfolio, { body }) =>
    unlinkTransactions(portfolio, body as TransactionIdsBody),
  );
  onChange(calls, 'POST MAIN /v1/transactions/label', (portfolio, { body }) =>
    relabel(portfolio, body as RelabelTransactionsBody),
  );
}

function registerBulkChanges(calls: Calls): void {
  /** Answers the ids as they were asked for, without those that are not there any more. */
  const changeAll = (
    { transactions }: Portfolio,
    body: unknown,
    change: (record: TransactionRecord) => void,
  ): string[] => {
    // The ids are settled before the change runs, because after a removal find would no longer
    // know them. An id that is not found is dropped without an error, so deleting the same
    // transaction twice doesn't fail.
    const ids = (body as TransactionIdsBody).transactionIds.filter(id => transactions.find(id));
    transactions.recordsOf(ids).forEach(change);
    return ids;
  };
  // Here the ids stand at the top level of the answer, whereas reset, exclude and include wrap
  // them in data.
  onChange(calls, 'DELETE MAIN /v1/transactions', (portfolio, { body }): DeleteTransactionsAnswer => ({
    transactionIds: changeAll(portfolio, body, ({ id }) => portfolio.transactions.remove(id)),
  }));
  onChange(calls, 'POST MAIN /v1/transactions/reset', (portfolio, { body }): ChangedTransactionsAnswer => ({
    data: { transactionIds: changeAll(portfolio, body, ({ id }) => portfolio.transactions.reset(id)) },
  }));
  // Excluding only sets a flag. The record stays in the ledger, so including it again brings its
  // amounts back.
  const setExcluded = (
    portfolio: Portfolio,
    body: unknown,
    isExcluded: boolean,
  ): ChangedTransactionsAnswer => ({
    data: { transactionIds: changeAll(portfolio, body, record => (record.isExcluded = isExcluded)) },
  });
  onChange(calls, 'PATCH MAIN /v1/transactions/exclude', (portfolio, { body }) =>
    setExcluded(portfolio, body, true),
  );
  onChange(calls, 'PATCH MAIN /v1/transactions/include', (portfolio, { body }) =>
    setExcluded(portfolio, body, false),
  );
}

function registerRates(calls: Calls): void {
  calls.on('GET MAIN /v1/transactions/{id}/customRates', ({ user, params }): CustomRatesAnswer => {
    const { records } = found(user.portfolio.transactions.find(params.id ?? ''), 'The transaction');
    // Keyed by record, so a linked pair gives two keys. A record without rates gets an empty
    // object, not a missing key.
    return { data: Object.fromEntries(records.map(record => [record.id, record.rates ?? {}])) };
  });
  onChange(calls, 'PUT MAIN /v1/transactions/customRates', (portfolio, { body }) =>
    setCustomRates(portfolio, body as CustomRates | null),
  );
  // Without a user only the market's own price decides. With one, a transaction of theirs that is
  // unpriced at that time also leads to the 404.
  calls.onOpen('GET MARKET /assets/{assetId}/price', ({ user, params, query }): PriceAnswer => {
    const asset = found(findAsset(params.assetId ?? ''), 'The asset');
    const currency = found(assetOfBasket(Number(query.targetBasketId)), 'The currency');
    // Without a usable timestamp the price of the present day is meant.
    const time = parseTime(query.timestamp) ?? Date.now();
    // Prices go by day, so the time of day makes no difference to this lookup. A price of 0 stands
    // for no price, and the caller gets a 404 instead of a zero.
    const price = priceOn(dayOf(time), asset.id, currency.id);
    // What a transaction has no value for can't have had a price at its time.
    if (price === 0 || user?.portfolio.transactions.hasUnpriced(asset.id, time)) {
      throw new Refusal(404, { message: `The market had no price for ${asset.ticker} then` });
    }
    return { price };
  });
}
