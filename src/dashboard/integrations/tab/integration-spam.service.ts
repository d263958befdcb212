/*
 * Loads the spam assets of opened integrations, on opening and on page changes, by way of the
 * shared details paging. It is built like the breakdown service but has subjects, a store event
 * and a result list of its own, so turning a page here sends no request for the breakdown.
 */
import { Injectable, inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { GlobalStore } from '@data/store/global-store';
import { Subject } from 'rxjs';
import { injectDetailsPaging } from '../../lists/details-paging';
import type { IntegrationPageChange } from '../row/integration-details.component';
import type { DetailsOwner } from './integration-breakdown.service';

/** What opened integrations hold of assets that are marked as spam. */
@Injectable()
export class IntegrationSpamService {
  private readonly store = inject(GlobalStore);

  readonly initialLoadIntegrationSpamEvent$ = new Subject<DetailsOwner>();
  readonly changeIntegrationSpamPaginationEvent$ = new Subject<IntegrationPageChange>();

  readonly spamDetails$ = this.store.integrationSpam$;

  constructor() {
    const storage = inject(LocalStorageService);
    injectDetailsPaging()({
      open$: this.initialLoadIntegrationSpamEvent$,
      turnPage$: this.changeIntegrationSpamPaginationEvent$,
      // Both lists look alike: one size serves them.
      getStored: () => storage.getIntegrationBreakdownStorage(),
      wideSize: 6,
      // Of the owner only the id goes on. The flag must stay true, as it is what asks for spam
      // instead of the ordinary holdings.
      load: ({ widgetId }, pagination) =>
        this.store.loadIntegrationSpamEvent$.next({ widgetId, pagination, isSpam: true }),
    });
  }
}
