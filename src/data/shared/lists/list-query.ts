import type { PageMeta, Pagination } from '@core/paging/page-meta';

/** The three ways in which queries carry their page. A query without one, such as a bare id, has a single page. */
interface QueryWithPage {
  pagination?: Pagination;
  meta?: Pick<PageMeta, 'page' | 'pageSize'>;
  page?: number;
}

const asObject = (query: unknown): QueryWithPage => (typeof query === 'object' && query ? query : {});

export function getPage(query: unknown): number {
  const { pagination, meta, page } = asObject(query);
  return pagination?.page ?? meta?.page ?? page ?? 1;
}

export function withPage<Query>(query: Query, page: number): Query {
  const { pagination, meta } = asObject(query);
  if (pagination) return { ...query, pagination: { ...pagination, page } };
  return meta ? { ...query, meta: { ...meta, page } } : { ...query, page };
}

/** What names the rows and their order: the query without page and page size. */
export function getFilter(query: unknown): unknown {
  if (typeof query !== 'object' || !query) return query;
  const paging = ['pagination', 'meta', 'page', 'pageSize'];
  return Object.fromEntries(Object.entries(query).filter(([name]) => !paging.includes(name)));
}
