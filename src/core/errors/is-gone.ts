import { HttpErrorResponse } from '@angular/common/http';

/** Whether the server knows no such thing, for example since another device has deleted it. */
export const isGone = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status === 404;
