/*
 * Loads the mismatches of opened integrations page by page and opens the panel that mends them. A
 * fix request first records which row it came from, then opens the panel. When the store reports a
 * successful autofix, that record leads back to the row, and its mismatches and its breakdown are
 * both loaded again through the events that also serve an opening.
 */
import { Injectable, inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { injectEffects } from '@core/state/effects';
import { GlobalStore } from '@data/store/global-store';
import { ModalService } from '@ui/modal/modal.service';
import { Subject, map } from 'rxjs';
import { injectDetailsPaging } from '../../lists/details-paging';
import type { IntegrationPageChange } from '../row/integration-details.component';
import type { MismatchFixRequest } from '../row/mismatch-fix-request';
import type { DetailsOwner } from './integration-breakdown.service';
import { IntegrationBreakdownService } from './integration-breakdown.service';

interface MismatchesOwner extends DetailsOwner {
  /** Those of its wallets too. */
  includeChildMismatches?: boolean;
}

/** The balances of opened integrations that their transactions don't explain, and the way to mend them. */
@Injectable()
export class IntegrationMismatchesService {
  private readonly store = inject(GlobalStore);
  private readonly modalService = inject(ModalService);
  private readonly breakdown = inject(IntegrationBreakdownService);
  private readonly effects = injectEffects();

  readonly initialLoadIntegrationMismatchesEvent$ = new Subject<MismatchesOwner>();
  readonly changeIntegrationMismatchesPaginationEvent$ = new Subject<IntegrationPageChange>();
  readonly fixMismatchEvent$ = new Subject<{ issue: MismatchFixRequest }>();

  readonly mismatchesDetails$ = this.store.integrationMismatches$;

  /** The integrations whose rows show the wallets that are being mended. */
  private readonly owners = new Map<number, number>();

  constructor() {
    const storage = inject(LocalStorageService);
    injectDetailsPaging()<MismatchesOwner>({
      open$: this.initialLoadIntegrationMismatchesEvent$,
      turnPage$: this.changeIntegrationMismatchesPaginationEvent$.pipe(
        map(turn => ({ ...turn, includeChildMismatches: true })),
      ),
      getStored: () => storage.getIntegrationMismatchesStorage(),
      wideSize: 4,
      // The flag travels with the owner: page turns get it from the `map` above, an opening only
      // if its sender sets it. Lost on a turn, it would make a later page belong to a different
      // list than the first.
      load: ({ widgetId, includeChildMismatches }, pagination) =>
        this.store.loadIntegrationMismatchesEvent$.next({
          widgetId,
          pagination,
          hasMismatch: true,
          isSpam: false,
          includeChildMismatches,
        }),
    });
    this.effects.register(this.fixMismatchEvent$, ({ issue }) => {
      // Wallet 12 within integration 5 is stored as 12 → 5; integration 5 without a parent as 5 →
      // 5. A later request for the same id overwrites the entry.
      this.owners.set(issue.widgetId, issue.parentWidgetId ?? issue.widgetId);
      this.modalService.openLazy(
        () => import('../panels/fix-mismatches.component').then(file => file.FixMismatchesComponent),
        issue,
      );
    });
    // Also when the panel was closed before the answer.
    this.effects.register(this.store.requestBalanceAutofixSuccessEvent$, fix => {
      // With 12 → 5 stored, an answer for 12 reloads 5, the row that asked. An id without an entry
      // stands for itself. Entries are kept, so a second answer for the same wallet still finds
      // its row.
      const widgetId = this.owners.get(fix.widgetId) ?? fix.widgetId;
      this.initialLoadIntegrationMismatchesEvent$.next({ widgetId, includeChildMismatches: true });
      // Sent through the other service's subject, so the breakdown reloads with its own paging and
      // page size.
      this.breakdown.initialLoadIntegrationBreakdownEvent$.next({ widgetId });
    });
  }
}
