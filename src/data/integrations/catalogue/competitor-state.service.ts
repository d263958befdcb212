/*
 * Holds the list of competitors and loads it through a cache when loadCompetitorsEvent$ fires. The
 * list is sorted before it is held and filtered only on the way out, so publicCompetitors$ keeps
 * the order by name.
 */
import { Injectable, inject } from '@angular/core';
import { CacheService } from '@core/cache/cache.service';
import { injectRequests } from '@core/state/requests';
import { CACHE_LIFETIME_MS } from '@core/vocabulary/cache-lifetime';
import { holdData } from '@data/shared/held-data';
import { Subject, map } from 'rxjs';
import type { Competitor } from './catalogue';
import { onlyPublic, sortByName } from './catalogue-list';
import { CompetitorDataService } from './competitor-data.service';

/** Other tax tools whose history can be taken over. */
@Injectable({ providedIn: 'root' })
export class CompetitorStateService extends CacheService {
  private readonly data = inject(CompetitorDataService);
  /**
   * A competitor record has no votes or other data of a user, and this service does nothing at the
   * end of a session.
   */
  private readonly requests = injectRequests({ userBound: false });
  /**
   * Starts empty and as loading, so that the empty list before the first answer can be told from
   * an empty result.
   */
  private readonly list = holdData<Competitor[]>([], { loading: true });

  readonly publicCompetitors$ = this.list.data$.pipe(map(onlyPublic));
  readonly competitorsLoad$ = this.list.load$;

  readonly loadCompetitorsEvent$ = new Subject<void>();

  constructor() {
    // The fields above are set once this call returns, so it has to come before `requests` and
    // `list` are used.
    super();
    this.requests.cached(
      this.createCache('competitors', CACHE_LIFETIME_MS),
      this.loadCompetitorsEvent$,
      this.list.load(() => this.data.getCompetitors().pipe(map(sortByName))),
    );
  }
}
