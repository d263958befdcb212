import { Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { of } from 'rxjs';
import type { SupportedLanguage } from './supported-language';

const LANGUAGES: SupportedLanguage[] = [
  { key: 'de', label: 'input.language.option.german', tag: 'de-DE' },
  { key: 'en', label: 'input.language.option.english', tag: 'en-US' },
];

/** Answers like a back end, but the list is built in. */
@Injectable({ providedIn: 'root' })
export class SupportedLanguageResource {
  getSupportedLanguages(): Observable<{ data: SupportedLanguage[]; success: boolean }> {
    return of({ data: LANGUAGES, success: true });
  }
}
