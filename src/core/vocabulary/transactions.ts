/** Where a transaction came from; everything but MANUAL counts as synced. */
export enum ServiceSource {
  EXCHANGE = 'exchange',
  BLOCKCHAIN = 'blockchain',
  MANUAL = 'manual',
  CORE = 'core',
  CSV = 'csv',
}

export enum TransactionSourceLabel {
  API = 'transaction.source.api',
  CSV = 'transaction.source.csv',
  Manual = 'transaction.source.manual',
  Chain = 'transaction.source.chain',
}

/** Source of a leg in a new transaction's form. */
export const DEFAULT_FORM_SOURCE = TransactionSourceLabel.Manual;

export enum TransactionFlow {
  Inflow = 'inflow',
  Outflow = 'outflow',
  Fee = 'fee',
}

export enum TransactionType {
  SINGLE,
  LINKED,
}

/** Label of a cost-basis entry. The server knows TRANSFER only; the client splits it by the entry's flow. */
export enum CostBasisLabel {
  TRANSFER = 'Transfer',
  SEND = 'Send',
  RECEIVE = 'Receive',
}

export enum SharedTransactionCostBasisResponseFlow {
  IN = 'in',
  OUT = 'out',
  FEE = 'fee',
}

export enum LedgerFlow {
  IN = 'in',
  OUT = 'out',
  FEE = 'fee',
}

export enum LedgerLabel {
  FEE = 'Fee',
  BUY = 'Buy',
  SELL = 'Sell',
  SEND = 'Send',
  RECEIVE = 'Receive',
}

/** Values of the transactions page's query parameter `status`. */
export enum TransactionStatusFilter {
  CUSTOM_VALUE = 'hasCustomRates',
  EXCLUDED_FROM_REPORT = 'excluded',
  EDITED = 'edited',
  MERGED = 'linked',
  AUTO_MERGED = 'autoLinked',
  EXCLUDE_FEE_TRANSACTIONS = 'excludeFeeTransactions',
  SPAM = 'spam',
  NOTES = 'hasUserNotes',
}
