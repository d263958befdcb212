/*
 * Holds the signed-in member and organization for the session and offers them as streams.
 * `loadKorData$` starts a load through the cache, the result goes into the held data, and the
 * public streams derive from that. An event can invalidate the cache, and the end of a session
 * clears both cache and data.
 */
import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { holdData } from '@data/shared/held-data';
import { Subject, filter, map } from 'rxjs';
import type { KorData } from './kor-data.service';
import { KorDataService } from './kor-data.service';

/** Who is signed in to the advisor edition. */
@Injectable({ providedIn: 'root' })
export class KorStateService extends CacheService {
  private readonly data = inject(KorDataService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly korData = holdData<KorData | null>(null);
  private readonly korDataCache = this.createCache('data');

  /**
   * Emitting asks for the data; a request goes out only if the cache has none to offer.
   */
  readonly loadKorData$ = new Subject<void>();
  readonly invalidateKorDataCacheEvent$ = new Subject<void>();

  /**
   * Null means nothing is loaded. Filtering it out keeps the streams below silent until there is
   * data, so they can destructure it.
   */
  private readonly data$ = this.korData.data$.pipe(filter(data => data !== null));
  readonly korDataLoad$ = this.korData.load$;
  readonly currentMember$ = this.data$.pipe(map(({ member }) => member));
  readonly currentOrganization$ = this.data$.pipe(map(({ organization }) => organization));
  readonly isAdmin$ = this.currentMember$.pipe(map(({ isAdmin }) => isAdmin));

  constructor() {
    super();
    this.requests.cached(
      this.korDataCache,
      this.loadKorData$,
      this.korData.load(() => this.data.getData()),
    );
    this.effects.register(this.invalidateKorDataCacheEvent$, () => this.korDataCache.invalidate());
    this.requests.onSessionEnd(() => {
      // Both steps are needed: a kept cache could hold back the next person's load, and kept data
      // would still show the former member.
      this.clearCaches();
      this.korData.reset();
    });
  }
}
