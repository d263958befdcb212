/** A row of an imported file that the server refused. */
export interface FailedTransaction {
  /** The row's error code. */
  error?: string;
  /** The row in the file; 0 or absent when the failure belongs to no row. */
  rowIndex?: number;
  message?: string;
}

/** What the client reads of the body of a failed answer. */
export interface ApiError {
  message?: string;
  error?: string;
  /** Machine key of the error; many have a text of their own. */
  errorKey?: string;
  data?: { message?: string; failedTransactions?: FailedTransaction[] };
}

/** The body of a failed HTTP call; empty for every other failure, and for a body that is no record. */
export function getApiError(failure: unknown): ApiError {
  const body = isRecord(failure) ? failure.error : null;
  return isRecord(body) ? body : {};
}

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
