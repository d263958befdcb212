import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { rxState } from '@rx-angular/state';
import { Subject, map } from 'rxjs';
import type { Competitor } from './catalogue';
import type { CatalogueList } from './catalogue-list';
import { EMPTY_CATALOGUE_LIST, loadCatalogueList, onlyPublic, sortByName } from './catalogue-list';
import { CompetitorDataService } from './competitor-data.service';

/** Other tax tools whose history can be taken over. */
@Injectable({ providedIn: 'root' })
export class CompetitorStateService extends CacheService {
  private readonly data = inject(CompetitorDataService);
  private readonly requests = injectRequests({ userBound: false });
  private readonly state = rxState<CatalogueList<Competitor>>(({ set }) => set(EMPTY_CATALOGUE_LIST));

  readonly publicCompetitors$ = this.state.select('data').pipe(map(onlyPublic));

  readonly loadCompetitorsEvent$ = new Subject<void>();

  constructor() {
    super();
    this.requests.cached(
      this.createCache('competitors', CACHE_LIFETIME_MS),
      this.loadCompetitorsEvent$,
      loadCatalogueList(this.state, () => this.data.getCompetitors().pipe(map(sortByName))),
    );
  }
}
