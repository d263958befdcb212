import { HttpClient } from '@angular/common/http';
import { DOCUMENT, Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { TranslationObject } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { forkJoin, map, shareReplay } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class TranslationResource {
  private readonly http = inject(HttpClient);
  private readonly backendUrl = inject(environment).backendUrlV2;

  /** The texts that the server doesn't have, by language. A file of the app, so that its code stays small. */
  private readonly clientTexts$ = this.http
    .get<Partial<Record<string, TranslationObject>>>(
      new URL(`assets/client-texts.json?v=${inject(environment).version}`, inject(DOCUMENT).baseURI).href,
    )
    .pipe(shareReplay(1));

  /** The texts of one language by their keys. Those of the server win. */
  fetch(language: string): Observable<TranslationObject> {
    const texts$ = this.http.get<{ data: TranslationObject }>(
      `${this.backendUrl}/v1/translations/${language}`,
    );
    return forkJoin([this.clientTexts$, texts$]).pipe(
      map(([clientTexts, { data }]) => ({ ...clientTexts[language], ...data })),
    );
  }
}
