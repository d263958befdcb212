/*
 * Holds the files of tax authorities and loads them through a cache when
 * loadGovernmentIntegrationsEvent$ fires. The whole list is held, sorted by name, and what leaves
 * the service is cut down to the public entries. Progress is published apart from the list, in
 * governmentIntegrationsLoad$.
 */
import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { holdData } from '@data/shared/held-data';
import { Subject, map } from 'rxjs';
import type { GovernmentUpload } from './catalogue';
import { onlyPublic, sortByName } from './catalogue-list';
import { GovernmentIntegrationDataService } from './government-integration-data.service';

/** Files of tax authorities that can be uploaded. */
@Injectable({ providedIn: 'root' })
export class GovernmentIntegrationStateService extends CacheService {
  private readonly data = inject(GovernmentIntegrationDataService);
  /**
   * The uploads carry no votes, and in contrast to the exchanges no step is registered here for
   * the end of a session.
   */
  private readonly requests = injectRequests({ userBound: false });
  /**
   * Subscribers see an empty list until the first answer; the load state tells them that it is
   * still on its way.
   */
  private readonly list = holdData<GovernmentUpload[]>([], { loading: true });

  readonly publicGovernmentIntegrations$ = this.list.data$.pipe(map(onlyPublic));
  readonly governmentIntegrationsLoad$ = this.list.load$;

  readonly loadGovernmentIntegrationsEvent$ = new Subject<void>();

  constructor() {
    // Has to come first, because the field initialisers that create `requests` and `list` run when
    // it returns.
    super();
    this.requests.cached(
      this.createCache('integrations', CACHE_LIFETIME_MS),
      this.loadGovernmentIntegrationsEvent$,
      this.list.load(() => this.data.getGovernmentIntegrations().pipe(map(sortByName))),
    );
  }
}
