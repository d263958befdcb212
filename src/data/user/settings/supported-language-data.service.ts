import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { SupportedLanguage } from './supported-language';
import { SupportedLanguageResource } from './supported-language.resource';

@Injectable({ providedIn: 'root' })
export class SupportedLanguageDataService {
  private readonly resource = inject(SupportedLanguageResource);

  getSupportedLanguages(): Observable<SupportedLanguage[]> {
    return this.resource
      .getSupportedLanguages()
      .pipe(map(({ data }) => data.map(({ key, label, tag }) => ({ key, label, tag }))));
  }
}
