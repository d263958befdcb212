/** Where a cell puts its content. */
export enum TableCellAlign {
  Left = 'left',
  Right = 'right',
  Center = 'center',
}

export enum TableCellWidth {
  /** Shares the free width of the row with the other dynamic cells. */
  Dynamic = 'dynamic',
  /** Narrow, and neither grows nor shrinks. */
  Small = 'small',
}

/** The numbers of rows that a page can have. */
export const PaginationSizeOptions: readonly { label: string; value: number }[] = [10, 20, 50, 100].map(
  value => ({ label: String(value), value }),
);
