import { HttpErrorResponse } from '@angular/common/http';

/** The status of an upload that was not sent. No server answers with it. */
export const UNREADABLE_FILE = 499;

export const isUnreadableFile = (failure: unknown): boolean =>
  failure instanceof HttpErrorResponse && failure.status === UNREADABLE_FILE;
