import { inject } from '@angular/core';
import { BrowserService } from '@core/browser/browser.service';
import { NavigationService } from '@core/navigation/navigation.service';
import { TranslationService } from '@core/translations/translation.service';
import type { Observable } from 'rxjs';

export function browserSupportedGuard(): boolean {
  const isSupported = inject(BrowserService).isBrowserSupported();
  if (!isSupported) {
    inject(NavigationService).changeUrlEvent$.next({ url: '/browser-not-supported' });
  }
  return isSupported;
}

/** Holds a page back until there are texts to show, in the language that was asked for last. */
export function translationsLoadedGuard(): Observable<boolean> {
  return inject(TranslationService).isLanguageSettled$;
}
