/** A message with a known id replaces the one that is shown, and can be closed by name. */
export enum SnackbarId {
  TransactionImportInProgress = 'transactions-import-in-progress',
}

export const TRANSACTION_UPDATING_SNACKBAR_ID = 'transaction-updating';
