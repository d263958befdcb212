import type { TranslateService } from '@ngx-translate/core';

/** For keys that end in what the server names: it may know more names than there are texts. */
export function getKnownText(translateService: TranslateService, key: string, fallback: string): string {
  const text = translateService.instant(key) as string;
  return text === key ? fallback : text;
}
