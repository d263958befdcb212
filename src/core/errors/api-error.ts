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

/**
 * The body of a failed HTTP call; empty for every other failure, and for a body that is no record. A call without an
 * answer has the browser's own error in its place, whose "Failed to fetch" tells nobody anything.
 */
export function getApiError(failure: unknown): ApiError {
  const body = isRecord(failure) ? failure.error : null;
  return isRecord(body) && !(body instanceof Error)
    ? { ...body, message: toText(body.message), error: toText(body.error) }
    : {};
}

/** Not every member of that name is a text: for an answer that is no valid JSON, `error` is the parser's own. */
const toText = (value: unknown): string | undefined => (typeof value === 'string' ? value : undefined);

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null;
}
