import type { PageSizeOption } from '@ui/table/pagination/page-size-button.component';

export const toPageSizes = (sizes: readonly number[]): readonly PageSizeOption[] =>
  sizes.map(value => ({ label: String(value), value }));

/** Of the details of an opened row. */
export const BreakdownPageSizes = toPageSizes([6, 20, 50]);
export const MismatchesPageSizes = toPageSizes([4, 20, 50]);
