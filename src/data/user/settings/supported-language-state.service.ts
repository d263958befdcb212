import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import type { SupportedLanguages } from './supported-language';
import { SupportedLanguageDataService } from './supported-language-data.service';

/** The languages to choose from. */
@Injectable({ providedIn: 'root' })
export class SupportedLanguageStateService extends CacheService {
  private readonly languageDataService = inject(SupportedLanguageDataService);
  private readonly requests = injectRequests({ userBound: false });
  private readonly state = rxState<{ supportedLanguages: SupportedLanguages }>(({ set }) =>
    set({ supportedLanguages: { loading: false } }),
  );

  readonly loadSupportedLanguagesEvent$ = new Subject<void>();

  readonly supportedLanguages$ = this.state.select('supportedLanguages');

  constructor() {
    super();
    this.requests.cached(
      this.createCache('supportedLanguages', CACHE_LIFETIME_MS),
      this.loadSupportedLanguagesEvent$,
      {
        start: () => this.setLoading(true),
        request: () => this.languageDataService.getSupportedLanguages(),
        success: data => this.state.set({ supportedLanguages: { loading: false, data } }),
        failure: error => {
          console.error(error);
          this.setLoading(false);
        },
      },
    );
    this.loadSupportedLanguagesEvent$.next();
  }

  private setLoading(loading: boolean): void {
    this.state.set('supportedLanguages', ({ supportedLanguages }) => ({ ...supportedLanguages, loading }));
  }
}
