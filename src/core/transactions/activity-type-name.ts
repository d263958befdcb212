import { getKnownText } from '@core/translations/known-text';
import { findTransactionLabel } from '@core/vocabulary/transaction-label-tables';
import type { TranslateService } from '@ngx-translate/core';

/**
 * What a transaction type is called. The server sorts the activity by types of its own too, such as "gift": they have
 * no entry in the table of labels, and where there is no text for them either, their key is made readable.
 */
export function getActivityTypeName(type: string, translateService: TranslateService): string {
  const key = findTransactionLabel(type)?.translate ?? `transaction.label.type.${type}`;
  return getKnownText(translateService, key, toWords(type));
}

/** "hardFork" becomes "Hard fork". */
function toWords(key: string): string {
  const words = key
    .replace(/([a-z\d])([A-Z])/g, '$1 $2')
    .replace(/[_-]+/g, ' ')
    .toLowerCase();
  return words.charAt(0).toUpperCase() + words.slice(1);
}
