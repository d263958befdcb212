/*
 * Turns the opening of an integration and its page changes into load requests to the store. Both
 * subjects feed the shared details paging, which supplies the pagination for `load`; the store's
 * list is handed on as `breakdownDetails$`.
 */
import { Injectable, inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { GlobalStore } from '@data/store/global-store';
import { Subject } from 'rxjs';
import { injectDetailsPaging } from '../../lists/details-paging';
import type { IntegrationPageChange } from '../row/integration-details.component';

/** An integration, or one wallet of it. */
export interface DetailsOwner {
  widgetId: number;
}

/** What opened integrations hold. */
@Injectable()
export class IntegrationBreakdownService {
  private readonly store = inject(GlobalStore);

  readonly initialLoadIntegrationBreakdownEvent$ = new Subject<DetailsOwner>();
  readonly changeIntegrationBreakdownPaginationEvent$ = new Subject<IntegrationPageChange>();

  readonly breakdownDetails$ = this.store.integrationBreakdown$;

  constructor() {
    const storage = inject(LocalStorageService);
    injectDetailsPaging()({
      open$: this.initialLoadIntegrationBreakdownEvent$,
      turnPage$: this.changeIntegrationBreakdownPaginationEvent$,
      // A function, so the stored setting is read when the paging asks for it, not once while the
      // service is built.
      getStored: () => storage.getIntegrationBreakdownStorage(),
      wideSize: 6,
      // The false flag leaves spam to the spam service, which asks with true.
      load: ({ widgetId }, pagination) =>
        this.store.loadIntegrationBreakdownEvent$.next({ widgetId, pagination, isSpam: false }),
    });
  }
}
