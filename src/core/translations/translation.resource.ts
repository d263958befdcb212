import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { TranslationObject } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class TranslationResource {
  private readonly http = inject(HttpClient);
  private readonly backendUrl = inject(environment).backendUrlV2;

  /** The texts of one language by their keys. */
  fetch(language: string): Observable<TranslationObject> {
    return this.http
      .get<{ data: TranslationObject }>(`${this.backendUrl}/v1/translations/${language}`)
      .pipe(map(({ data }) => data));
  }
}
