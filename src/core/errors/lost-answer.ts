import { HttpErrorResponse } from '@angular/common/http';

/**
 * A request that changes something ended without a status: nobody knows whether the server has stored it. Whoever
 * gets one loads the list concerned anew, and never sends the same again by itself.
 */
export class LostAnswerError extends HttpErrorResponse {
  constructor({ error, headers, url }: HttpErrorResponse) {
    super({ error: error as unknown, headers, status: 0, statusText: 'Lost answer', url: url ?? undefined });
  }
}
