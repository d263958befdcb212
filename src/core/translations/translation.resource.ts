import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { TranslationObject } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import clientTexts from './client-texts.json';

type Texts = Partial<Record<string, TranslationObject>>;

/** Those that the server doesn't have, by language. A request of their own would hold up the first picture. */
const CLIENT_TEXTS: Partial<Record<string, Texts>> = clientTexts;

@Injectable({ providedIn: 'root' })
export class TranslationResource {
  private readonly http = inject(HttpClient);
  private readonly backendUrl = inject(environment).backendUrlV2;

  /**
   * The texts of one language by their whole keys, so that something named "wallet" isn't taken for all of "wallet.…".
   * Those of the server win; our own come in English where it lacks them.
   */
  fetch(language: string): Observable<TranslationObject> {
    return this.http.get<{ data: Texts }>(`${this.backendUrl}/v1/translations/${language}`).pipe(
      map(({ data }) => {
        const texts = Object.create(null) as TranslationObject;
        for (const source of [clientTexts.en, CLIENT_TEXTS[language], data] as Texts[])
          for (const area in source)
            for (const key in source[area]) texts[`${area}.${key}`] = source[area][key];
        return texts;
      }),
    );
  }
}
