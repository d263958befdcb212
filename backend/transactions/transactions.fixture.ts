/*
 * Gives tests a short way to read the transactions list and to get the id of an entry.
 */
import type { Entry, TransactionsAnswer } from '../../src/data/transactions/transactions.wire';
import type { TestClient } from '../http/test-client';

export type ListQuery = Record<string, string | number | boolean>;

/**
 * The given query is spread last, so it overrides these defaults.
 */
export const listTransactions = (client: TestClient, token: string, query: ListQuery = {}) =>
  client.read<TransactionsAnswer>('GET MAIN /v1/transactions', {
    token,
    query: { page: 1, pageSize: 500, returnFilters: true, isSpam: false, ...query },
  });

/**
 * A missing entry gives an empty string, not an error.
 */
export const idOf = (entry: Entry | undefined): string =>
  entry && 'single' in entry ? entry.single.id : (entry?.linked.id ?? '');
