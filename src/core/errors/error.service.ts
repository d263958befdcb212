import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { getApiError } from './api-error';
import { LostAnswerError } from './lost-answer';

const fallbackMessageKey = 'error.somethingWentWrong';

/**
 * Turns a failed call into the one text that the user sees. It asks the translation library itself: the session
 * needs this service, and our own translation service sends a request that needs the session.
 */
@Injectable({ providedIn: 'root' })
export class ErrorService {
  private readonly translateService = inject(TranslateService);

  /**
   * The server's own text if it sent one, else the text of its error key, else that of `fallbackKey`. State services
   * tell failures as such a text, which stays as it is. A change whose answer got lost may have been stored.
   */
  getErrorMessage(failure: unknown, fallbackKey = fallbackMessageKey): string {
    if (failure && typeof failure === 'string') return failure;
    if (failure instanceof LostAnswerError) return this.translate('client.answerLost');
    const { message, error, data } = getApiError(failure);
    const serverText = message || error || data?.message;
    if (serverText) {
      return serverText;
    }
    const key = this.getErrorTranslationKey(failure);
    const text = key ? this.translate(key) : key;
    return text && text !== key ? text : this.translate(fallbackKey);
  }

  /** For a change whose failure has a text of its own. Whether it failed at all is unknown when its answer got lost. */
  getChangeFailureMessage(failure: unknown, textKey: string): string {
    return failure instanceof LostAnswerError ? this.getErrorMessage(failure) : this.translate(textKey);
  }

  getErrorTranslationKey(failure: unknown): string | null {
    const { errorKey } = getApiError(failure);
    return errorKey ? `api.errorKey.${errorKey}` : null;
  }

  getErrorMessageWithDetails(error: { mainErrorMessageKey: string; detailsText?: string | null }): string {
    const message = this.translate(error.mainErrorMessageKey);
    return error.detailsText ? `${message} (Details: ${error.detailsText})` : message;
  }

  private translate(key: string): string {
    return String(this.translateService.instant(key));
  }
}
