import type { SortingDirection } from '../vocabulary/sorting';

/** Where a list that the server pages stands. */
export interface PageMeta {
  /** From 1. */
  page: number;
  pageSize: number;
  /** Entries of the whole list. */
  total: number;
  /** Sent by some lists; it wins over the count that follows from `total`. */
  totalPages?: number;
  sortKey?: string;
  sortDir?: SortingDirection;
}

/** Which page of a list is shown, wherever the list ends. */
export type PagePlace = Pick<PageMeta, 'page' | 'pageSize'>;

export const DEFAULT_META: Readonly<PageMeta> = { page: 1, pageSize: 10, total: 0 };

/** The same for the table paginator, which has names of its own. */
export interface Pagination {
  page: number;
  size: number;
  items: number;
  pages?: number;
}

export const DEFAULT_PAGINATION: Readonly<Pagination> = { page: 1, size: 10, items: 0 };
