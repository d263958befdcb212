/*
 * Turns a sort key from the query into a function that reads the matching value, so that single
 * holdings and groups can be ordered by the same rules.
 */
import type { Balance, Changes } from '../../src/data/balances/balances.wire';
import type { Query } from '../ledger/list-query';
import { sortBy, sortDirOf } from '../ledger/list-query';

/** What lists of holdings are sorted by; groups of holdings have it too. */
export interface Sortable {
  name: string;
  value: number;
  performance: number;
  changes: Changes;
}

/**
 * An infinite gain ranks above every finite one, and a row without performance counts as 0.
 */
export function sortableOf(row: Balance): Sortable {
  return {
    name: row.asset.name ?? row.asset.ticker,
    value: row.synced.value,
    performance: row.performance?.isInfinite ? Infinity : (row.performance?.value ?? 0),
    changes: row.changes,
  };
}

/**
 * "changes.oneDay" reads the change of one day. A missing or unknown key, or "changes." with
 * nothing after it, falls back to the value.
 */
export function sortKeyOf(sortKey: string | undefined): (row: Sortable) => string | number {
  const period = sortKey?.startsWith('changes.')
    ? (sortKey.slice('changes.'.length) as keyof Changes)
    : undefined;
  if (period) {
    return row => row.changes[period];
  }
  return sortKey === 'name' || sortKey === 'performance' ? row => row[sortKey] : row => row.value;
}

export function sortBalances(rows: Balance[], { sortKey, sortDir }: Query): Balance[] {
  const keyOf = sortKeyOf(sortKey);
  return sortBy(rows, row => keyOf(sortableOf(row)), sortDirOf(sortDir));
}
