import { Breakpoint } from '../vocabulary/layout';
import type { PageMeta, Pagination } from './page-meta';
import { DEFAULT_META } from './page-meta';

/** Phones and tablets scroll through long pages; wider windows show as many entries as the user last chose. */
const MOBILE_PAGE_SIZE = 50;

/** Where a list starts; `pageSize` is the one that the phone remembers for it. */
export function getDefaultMeta({
  breakpoint,
  pageSize,
}: {
  breakpoint?: Breakpoint | null;
  pageSize?: number | null;
}): PageMeta {
  const isMobile = breakpoint != null && breakpoint <= Breakpoint.TabletLg;
  return { ...DEFAULT_META, pageSize: isMobile ? MOBILE_PAGE_SIZE : (pageSize ?? DEFAULT_META.pageSize) };
}

/** Takes the paging from a list's answer, which may carry more than that. */
export function toPageMeta({ page, pageSize, total }: PageMeta): PageMeta {
  return { page, pageSize, total };
}

export function mapMetaToPagination({ page, pageSize, total }: PageMeta): Pagination {
  return { page, size: pageSize, items: total };
}

/** One page of a list that is there as a whole. */
export function paginate<Entry>(entries: readonly Entry[], page: number, size: number): Entry[] {
  return entries.slice((page - 1) * size, page * size);
}
