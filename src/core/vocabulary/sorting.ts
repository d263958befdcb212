export enum SortingDirection {
  ASCENDING = 'ASC',
  DESCENDING = 'DESC',
}

/** The server's sort keys of the transactions list. */
export enum TransactionSortColumn {
  DATE = 'timestamp',
  INCOMING = 'inamount',
  OUTGOING = 'outamount',
}

/** Sort choices of the dashboard's lists; each page maps them to a server sort key and a direction. */
export enum HoldingsSortOption {
  HIGHEST_VALUE = 'highestValue',
  LOWEST_VALUE = 'lowestValue',
  HIGHEST_CHANGE = 'highestChange',
  LOWEST_CHANGE = 'lowestChange',
  LABEL_ASC = 'labelAsc',
  LABEL_DESC = 'labelDesc',
  NEWEST_ACTIVITY = 'newestActivity',
  OLDEST_ACTIVITY = 'oldestActivity',
  HIGHEST_FLOOR_VALUE = 'highestFloorValue',
  LOWEST_FLOOR_VALUE = 'lowestFloorValue',
  HIGHEST_PERFORMANCE = 'highestPerformance',
  LOWEST_PERFORMANCE = 'lowestPerformance',
}
