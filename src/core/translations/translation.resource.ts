import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { TranslationObject } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import clientTexts from './client-texts.json';

/** Those that the server doesn't have, by language. A request of their own would hold up the first picture. */
const CLIENT_TEXTS: Partial<Record<string, TranslationObject>> = clientTexts;

@Injectable({ providedIn: 'root' })
export class TranslationResource {
  private readonly http = inject(HttpClient);
  private readonly backendUrl = inject(environment).backendUrlV2;

  /** The texts of one language by their keys. Those of the server win; our own come in English where it lacks them. */
  fetch(language: string): Observable<TranslationObject> {
    return this.http
      .get<{ data: TranslationObject }>(`${this.backendUrl}/v1/translations/${language}`)
      .pipe(map(({ data }) => ({ ...clientTexts.en, ...CLIENT_TEXTS[language], ...data })));
  }
}
