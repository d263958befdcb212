import { HttpErrorResponse } from '@angular/common/http';

/**
 * A request that changes something ended without an answer of our server: nobody knows whether it was stored. Whoever
 * gets one loads the list concerned anew, and never sends the same again by itself.
 */
export class LostAnswerError extends HttpErrorResponse {
  constructor({ error, headers, url }: HttpErrorResponse) {
    super({ error: error as unknown, headers, status: 0, statusText: 'Lost answer', url: url ?? undefined });
  }
}
