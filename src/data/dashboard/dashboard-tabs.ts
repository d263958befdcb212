/** Detail tabs of a holding or an integration. */
export enum DashboardTableItemTab {
  BREAKDOWN = 'breakdown',
  MISMATCHED_BALANCE = 'mismatchedBalance',
  SPAM = 'spam',
}

/** Tabs of the card beside the portfolio chart. */
export enum DashboardTransactionTab {
  LATEST_TRANSACTIONS = 'latestTransactions',
  PERFORMANCE = 'performance',
}
