/*
 * Maps four events to four side panels: each subject has one effect that hands the modal service a
 * loader and the panel's data. The loaders use dynamic `import()`, which keeps the panels' code
 * out of this module until one is asked for. A `Subject` replays nothing, so an event sent before
 * the constructor has registered its effect is lost.
 */
import { Injectable, inject } from '@angular/core';
import type { Integration, IntegrationGroupItem } from '@core/records/integration';
import { injectEffects } from '@core/state/effects';
import { ModalService } from '@ui/modal/modal.service';
import { Subject } from 'rxjs';

/** Opens the side panels that the rows ask for. What they change reaches the list through the store. */
@Injectable()
export class IntegrationPanelsService {
  private readonly modalService = inject(ModalService);
  private readonly effects = injectEffects();

  readonly openEditIntegrationDialogEvent$ = new Subject<Integration>();
  readonly openAddIntegrationToGroupDialogEvent$ = new Subject<Integration>();
  readonly openEditIntegrationGroupDialogEvent$ = new Subject<IntegrationGroupItem>();
  readonly openSyncMissingTransactionsSidebarEvent$ = new Subject<Integration>();

  constructor() {
    // This panel gets an id and a count, not the integration itself. Missing `assets` count as 0,
    // the same as an empty list.
    this.effects.register(this.openEditIntegrationDialogEvent$, ({ id: widgetId, assets }) =>
      this.modalService.openLazy(
        () => import('../panels/edit-integration.component').then(file => file.EditIntegrationComponent),
        { widgetId, assetsCount: assets?.length ?? 0 },
      ),
    );
    this.effects.register(this.openAddIntegrationToGroupDialogEvent$, integration =>
      this.modalService.openLazy(
        () =>
          import('../panels/add-to-integration-group.component').then(
            file => file.AddToIntegrationGroupComponent,
          ),
        integration,
      ),
    );
    this.effects.register(this.openEditIntegrationGroupDialogEvent$, group =>
      this.modalService.openLazy(
        () =>
          import('../panels/edit-integration-group.component').then(
            file => file.EditIntegrationGroupComponent,
          ),
        group,
      ),
    );
    // The integration is wrapped under a key here, while the group panels above get their record
    // bare. Each shape has to match what its panel reads.
    this.effects.register(this.openSyncMissingTransactionsSidebarEvent$, integration =>
      this.modalService.openLazy(
        () =>
          import('../panels/sync-missing-transactions.component').then(
            file => file.SyncMissingTransactionsComponent,
          ),
        { integration },
      ),
    );
  }
}
