import { Breakpoint } from '@core/vocabulary/layout';
import type { PageSizeOption } from '@ui/table/pagination/page-size-button.component';

const toPageSizes = (sizes: readonly number[]): readonly PageSizeOption[] =>
  sizes.map(value => ({ label: String(value), value }));

/** Of the details of an opened row. */
export const BreakdownPageSizes = toPageSizes([6, 20, 50]);
export const MismatchesPageSizes = toPageSizes([4, 20, 50]);

const LIST_PAGE_SIZES = toPageSizes([10, 20, 50]);
const PHONE_LIST_PAGE_SIZES = toPageSizes([50]);

/** Of the lists of holdings and integrations. */
export const getListPageSizes = (breakpoint: Breakpoint): readonly PageSizeOption[] =>
  breakpoint <= Breakpoint.TabletMd ? PHONE_LIST_PAGE_SIZES : LIST_PAGE_SIZES;
