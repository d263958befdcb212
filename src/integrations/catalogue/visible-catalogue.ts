import { inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Blockchain, Exchange, WalletGroup } from '@data/integrations/catalogue/catalogue';
import { IntegrationStateService } from '@data/integrations/catalogue/integration-state.service';
import { GlobalStore } from '@data/store/global-store';
import type { Observable } from 'rxjs';
import { combineLatest, map } from 'rxjs';

export interface VisibleCatalogue {
  exchanges$: Observable<Exchange[]>;
  blockchains$: Observable<Blockchain[]>;
  blockchainGroups$: Observable<WalletGroup[]>;
}

/**
 * What the signed-in person may connect: the public entries, or all for people who try out new ones. Where a working
 * source is needed, `isReadyNeeded$` leaves out what is still to come.
 */
export function injectVisibleCatalogue(isReadyNeeded$: Observable<boolean>): VisibleCatalogue {
  const state = inject(IntegrationStateService);
  const { comingSoonExchanges = [], whitelistedUsers = [] } = inject(environment);
  const seesAll$ = inject(GlobalStore).userSettings$.pipe(
    map(settings => whitelistedUsers.includes(settings?.email ?? '')),
  );
  function select<Entry extends { isPublic: boolean }>(
    all$: Observable<Entry[]>,
    isPublic = (entry: Entry) => entry.isPublic,
  ): Observable<Entry[]> {
    return combineLatest([all$, seesAll$]).pipe(
      map(([entries, seesAll]) => (seesAll ? entries : entries.filter(isPublic))),
    );
  }
  function withoutComingSoon<Entry extends { isComingSoon: boolean }>(
    entries$: Observable<Entry[]>,
  ): Observable<Entry[]> {
    return combineLatest([entries$, isReadyNeeded$]).pipe(
      map(([entries, isReadyNeeded]) =>
        isReadyNeeded ? entries.filter(({ isComingSoon }) => !isComingSoon) : entries,
      ),
    );
  }
  return {
    exchanges$: withoutComingSoon(
      select(
        state.allExchanges$,
        ({ isPublic, exchangeId }) => isPublic || comingSoonExchanges.includes(exchangeId),
      ),
    ),
    blockchains$: withoutComingSoon(select(state.allBlockchains$)),
    blockchainGroups$: select(state.allBlockchainGroups$),
  };
}
