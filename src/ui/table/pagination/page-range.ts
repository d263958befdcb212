/** What a paging bar shows of a list. */
export interface PageRange {
  firstItem: number;
  lastItem: number;
  pageCount: number;
  /** Per cent; of no pages at all, everything has been seen. */
  progress: number;
}

export function getPageRange(paging: {
  page: number;
  pageSize: number;
  total: number;
  /** Wins over the count that follows from `total`. */
  pageCount?: number;
}): PageRange {
  const { page, pageSize, total } = paging;
  const pageCount = paging.pageCount ?? Math.ceil(total / pageSize);
  return {
    firstItem: total === 0 ? 0 : pageSize * (page - 1) + 1,
    lastItem: Math.min(pageSize * page, total),
    pageCount,
    progress: pageCount === 0 ? 100 : (100 * page) / pageCount,
  };
}
