import type { TemplateRef } from '@angular/core';
import type { SortingDirection } from '@core/vocabulary/sorting';
import type { TableCellAlign, TableCellWidth } from '@ui/vocabulary/table';

export interface TableColumnHeader {
  /** The finished text. */
  displayName: string;
  /** A column without it cannot be sorted. */
  sortKey?: string;
  /** The column starts in descending order, which then counts as the natural one. */
  inverseSort?: boolean;
  align?: TableCellAlign;
  width?: TableCellWidth;
  /** Stands in place of the text and the sort icon. */
  templateRef?: TemplateRef<unknown>;
}

/** The order of a table, and a request for another one. */
export interface TableSorting {
  sortBy: string;
  direction: SortingDirection;
}
