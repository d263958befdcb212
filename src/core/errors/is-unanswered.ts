import { HttpErrorResponse } from '@angular/common/http';

/**
 * Whether a call ended because there was no way to the server. One that was given up after a minute had one: the server
 * is silent.
 */
export const isUnanswered = (error: unknown): boolean =>
  error instanceof HttpErrorResponse &&
  error.status === 0 &&
  (error.error as Partial<DOMException> | null)?.name !== 'TimeoutError';
