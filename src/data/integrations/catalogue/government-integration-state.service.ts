import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { rxState } from '@rx-angular/state';
import { Subject, map } from 'rxjs';
import type { GovernmentUpload } from './catalogue';
import type { CatalogueList } from './catalogue-list';
import { EMPTY_CATALOGUE_LIST, loadCatalogueList, onlyPublic, sortByName } from './catalogue-list';
import { GovernmentIntegrationDataService } from './government-integration-data.service';

/** Files of tax authorities that can be uploaded. */
@Injectable({ providedIn: 'root' })
export class GovernmentIntegrationStateService extends CacheService {
  private readonly data = inject(GovernmentIntegrationDataService);
  private readonly requests = injectRequests({ userBound: false });
  private readonly state = rxState<CatalogueList<GovernmentUpload>>(({ set }) => set(EMPTY_CATALOGUE_LIST));

  readonly publicGovernmentIntegrations$ = this.state.select('data').pipe(map(onlyPublic));

  readonly loadGovernmentIntegrationsEvent$ = new Subject<void>();

  constructor() {
    super();
    this.requests.cached(
      this.createCache('integrations', CACHE_LIFETIME_MS),
      this.loadGovernmentIntegrationsEvent$,
      loadCatalogueList(this.state, () => this.data.getGovernmentIntegrations().pipe(map(sortByName))),
    );
  }
}
