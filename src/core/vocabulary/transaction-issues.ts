export enum IssueType {
  MissingValue = 'missingValue',
  MissingHistory = 'missingHistory',
  MissingHardforkHistory = 'missingHardforkHistory',
  UnknownHardforkAsset = 'unknownHardforkAsset',
  TransactionLoop = 'transactionLoop',
  UnsupportedLabel = 'unsupportedLabel',
  UnlinkedInflow = 'unlinkedInflow',
  UnlinkedOutflow = 'unlinkedOutflow',
  /** Any kind that this client does not know yet. */
  UndefinedIssue = 'undefinedIssue',
}

/** The side of a transaction that an issue concerns. */
export enum IssueTarget {
  GENERIC = 'generic',
  OUTGOING = 'out',
  INCOMING = 'in',
  FEE = 'fee',
}

export enum IssueTransactionType {
  SINGLE = 'single',
  LINKED = 'linked',
}

/** The leg that a "missingHistory" issue concerns. */
export enum IssueAssetPosition {
  OUT = 'out',
  IN = 'in',
  FEE = 'fee',
}
