/** The views inside an opened transaction. */
export enum TabOption {
  Details = 'details',
  Ledger = 'ledger',
  CostBasis = 'costBasis',
}

export interface TransactionDetailTabSelection {
  tab: TabOption;
  /** Of the transaction. */
  id: string;
}
