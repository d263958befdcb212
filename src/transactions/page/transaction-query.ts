import type { Params } from '@angular/router';
import type { TransactionsQueryParams } from '@core/navigation/transactions-link';
import type { PageMeta } from '@core/paging/page-meta';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { SortingDirection } from '@core/vocabulary/sorting';
import { IssueType } from '@core/vocabulary/transaction-issues';
import { TransactionTypeEnum } from '@core/vocabulary/transaction-labels';
import type { TransactionFilter } from '@data/transactions/list/transaction-filter';
import { TableMode } from './table-mode';

const LISTS = [
  'integration',
  'status',
  'asset',
  'assetType',
  'issue',
  'label',
  'typeDirections',
  'serviceSource',
  'transactionIds',
  'taxCategories',
] as const;

/** The parameters of the page's address. Page and page size are none of them. */
export const TRANSACTIONS_PARAMS: readonly (keyof TransactionsQueryParams)[] = [
  ...LISTS,
  'showAllIssues',
  'dateStart',
  'dateEnd',
  'tableMode',
  'sortKey',
  'sortDir',
];

const { Gift, GiftInflow, GiftOutflow } = TransactionTypeEnum;
/** Links know one label for both, as the tax results do. */
const GIFTS: readonly string[] = [GiftInflow, GiftOutflow];

/** What an address asks for. A parameter that occurs once is a list of one. */
export interface TransactionsAddress {
  filter: TransactionFilter;
  tableMode: TableMode;
  sorting: Pick<PageMeta, 'sortKey' | 'sortDir'>;
}

export function readAddress(query: Params): TransactionsAddress {
  const start = readText(query.dateStart);
  const end = readText(query.dateEnd);
  const lists = LISTS.map(name => {
    const list = readList(query[name]);
    return [
      name,
      name === 'label' ? list.flatMap(id => (id === Gift.valueOf() ? GIFTS : id)) : list,
    ] as const;
  }).filter(([, list]) => list.length);
  const sortDir: unknown = query.sortDir;
  return {
    filter: {
      ...Object.fromEntries(lists),
      ...((start || end) && { dateRange: { ...(start && { start }), ...(end && { end }) } }),
      ...(readText(query.showAllIssues) && { issue: Object.values(IssueType) }),
    },
    tableMode: query.tableMode === TableMode.LEDGER ? TableMode.LEDGER : TableMode.TRANSACTIONS,
    sorting: {
      ...(readText(query.sortKey) && { sortKey: readText(query.sortKey) }),
      ...(isEnumValue(sortDir, SortingDirection) && { sortDir }),
    },
  };
}

export function writeAddress({ filter, tableMode, sorting }: TransactionsAddress): TransactionsQueryParams {
  const lists = LISTS.map(name => [name, toList(filter[name]).map(String)] as const);
  return {
    ...Object.fromEntries(lists.filter(([, list]) => list.length)),
    dateStart: filter.dateRange?.start ?? undefined,
    dateEnd: filter.dateRange?.end ?? undefined,
    tableMode,
    sortKey: sorting.sortKey,
    sortDir: sorting.sortDir,
  };
}

/** The filter as an address would bring it: lists of texts, and nothing that is empty. */
export const normalizeFilter = (filter: TransactionFilter): TransactionFilter =>
  readAddress(writeAddress({ filter, tableMode: TableMode.TRANSACTIONS, sorting: {} })).filter;

/** Filters that came another way than through an address can hold a bare value too. */
export const toList = <Value>(value: Value | readonly Value[] | null | undefined): readonly Value[] =>
  value == null ? [] : Array.isArray(value) ? (value as readonly Value[]) : [value as Value];

const readList = (value: unknown): string[] =>
  toList(value)
    .filter(each => typeof each === 'string')
    .filter(Boolean);

/** Of a repeated parameter the first one counts. */
const readText = (value: unknown): string | undefined => readList(value)[0];
