import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import { rxState } from '@rx-angular/state';
import { Subject, filter, map } from 'rxjs';
import type { KorData } from './kor-data.service';
import { KorDataService } from './kor-data.service';

interface KorState {
  data: KorData | null;
  loading: boolean;
}

const START: KorState = { data: null, loading: false };

/** Who is signed in to the advisor edition. */
@Injectable({ providedIn: 'root' })
export class KorStateService extends CacheService {
  private readonly data = inject(KorDataService);
  private readonly requests = injectRequests();
  private readonly effects = injectEffects();
  private readonly state = rxState<KorState>(({ set }) => set(START));
  private readonly korDataCache = this.createCache('data');

  readonly loadKorData$ = new Subject<void>();
  readonly invalidateKorDataCacheEvent$ = new Subject<void>();

  private readonly data$ = this.state.select('data').pipe(filter(data => data !== null));
  readonly currentMember$ = this.data$.pipe(map(({ member }) => member));
  readonly currentOrganization$ = this.data$.pipe(map(({ organization }) => organization));
  readonly isAdmin$ = this.currentMember$.pipe(map(({ isAdmin }) => isAdmin));

  constructor() {
    super();
    this.requests.cached(this.korDataCache, this.loadKorData$, {
      start: () => this.state.set({ loading: true }),
      request: () => this.data.getData(),
      success: data => this.state.set({ data, loading: false }),
      failure: error => {
        console.error(error);
        this.state.set({ loading: false });
      },
    });
    this.effects.register(this.invalidateKorDataCacheEvent$, () => this.korDataCache.invalidate());
    this.requests.onSessionEnd(() => {
      this.clearCaches();
      this.state.set(START);
    });
  }
}
