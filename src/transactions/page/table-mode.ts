/** One row per transaction, or one per movement of a balance. */
export enum TableMode {
  TRANSACTIONS = 'transactions',
  LEDGER = 'ledger',
}
