import type { GlobalStore } from '@data/store/global-store';
import type { Observable } from 'rxjs';
import { merge } from 'rxjs';

type StoreEvent = keyof GlobalStore & `${string}SuccessEvent$`;

/** After these the rows are still where they were. What alters figures renews the open tab anyway. */
const KEEPS_PAGE: readonly StoreEvent[] = [
  'toggleIntegrationFavoriteSuccessEvent$',
  'toggleIntegrationGroupFavoriteSuccessEvent$',
  'syncIntegrationNowSuccessEvent$',
  'syncMultipleIntegrationsNowSuccessEvent$',
  'syncMissingTransactionsSuccessEvent$',
  'syncAllIntegrationsSuccessEvent$',
];

/** These add rows to the list, or take some out. */
const STARTS_OVER: readonly StoreEvent[] = [
  'deleteIntegrationSuccessEvent$',
  'addIntegrationToGroupSuccessEvent$',
  'updateIntegrationGroupSuccessEvent$',
  'deleteIntegrationGroupSuccessEvent$',
  'removeIntegrationFromGroupSuccessEvent$',
  'toggleIntegrationActivationSuccessEvent$',
  'taxToolMigrationSuccessEvent$',
];

/** The changes on the server after which the list is loaded again: at its page, or from the first one. */
export function getListReloads(store: GlobalStore): Record<'atPage$' | 'fromStart$', Observable<unknown>> {
  return {
    atPage$: merge(...KEEPS_PAGE.map((name): Observable<unknown> => store[name])),
    fromStart$: merge(...STARTS_OVER.map((name): Observable<unknown> => store[name])),
  };
}
