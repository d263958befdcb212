import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { flattenIntegrations, isIntegrationGroup } from '@core/integrations/integration-type';
import type { Integration, IntegrationGroupItem } from '@core/records/integration';
import { filterTruthy } from '@core/streams/filter-truthy';
import { GlobalStore } from '@data/store/global-store';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { ModalService } from '@ui/modal/modal.service';
import { map, take } from 'rxjs';
import { AddToIntegrationGroupComponent } from './add-to-integration-group.component';
import { EditIntegrationGroupComponent } from './edit-integration-group.component';
import { EditIntegrationComponent } from './edit-integration.component';
import { FixMismatchesComponent } from './fix-mismatches.component';
import { SyncMissingTransactionsComponent } from './sync-missing-transactions.component';

/** Opens the panels for the integrations of whoever is signed in. */
@Component({
  selector: 'app-gallery-integration-panels',
  imports: [DsButtonComponent],
  template: `
    @for (group of groups(); track group.id) {
      <div class="flex flex-wrap items-center gap-2">
        <b>{{ group.name }}</b>
        <ds-button (handleClick)="editGroup(group)">Edit group</ds-button>
      </div>
    }
    @for (integration of integrations(); track integration.id) {
      <div class="flex flex-wrap items-center gap-2">
        <b>{{ integration.name }}</b>
        <ds-button (handleClick)="edit(integration)">Edit</ds-button>
        <ds-button (handleClick)="addToGroup(integration)">Add to group</ds-button>
        <ds-button (handleClick)="syncMissing(integration)">Missing</ds-button>
        @if (integration.hasMismatch) {
          <ds-button (handleClick)="fixAll(integration)">Fix all</ds-button>
          <ds-button (handleClick)="fixOne(integration)">Fix one</ds-button>
        }
      </div>
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationPanelsGalleryComponent {
  private readonly store = inject(GlobalStore);
  private readonly modals = inject(ModalService);
  private readonly list = toSignal(this.store.groupedIntegrations$, { initialValue: [] });
  private readonly deactivated = toSignal(this.store.hiddenIntegrations$, { requireSync: true });

  protected readonly groups = computed(() => this.list().filter(isIntegrationGroup));
  protected readonly integrations = computed(() => [
    ...flattenIntegrations(this.list()).filter(({ isDeactivated }) => !isDeactivated),
    ...this.deactivated().data,
  ]);

  constructor() {
    this.store.loadUserSettingsEvent$.next();
    this.store.loadAllUserIntegrationsEvent$.next();
    this.store.loadDashboardIntegrationsEvent$.next({ pagination: { page: 1, size: 10, items: 0 } });
  }

  protected edit({ id, assets }: Integration): void {
    this.modals.open(EditIntegrationComponent, { widgetId: id, assetsCount: assets?.length ?? 0 });
  }

  protected editGroup(group: IntegrationGroupItem): void {
    this.modals.open(EditIntegrationGroupComponent, group);
  }

  protected addToGroup(integration: Integration): void {
    this.modals.open(AddToIntegrationGroupComponent, integration);
  }

  protected syncMissing(integration: Integration): void {
    this.modals.open(SyncMissingTransactionsComponent, { integration });
  }

  protected fixAll({ id, valueDifference, mismatchedBalancesCount }: Integration): void {
    this.modals.open(FixMismatchesComponent, {
      isBulkFix: true,
      widgetId: id,
      summarizedDifferenceValue: valueDifference,
      affectedAssetsCount: mismatchedBalancesCount,
    });
  }

  protected fixOne({ id }: Integration): void {
    this.store.integrationMismatches$
      .pipe(
        map(details => details[id]?.data[0]),
        filterTruthy(),
        take(1),
      )
      .subscribe(depotBalance =>
        this.modals.open(FixMismatchesComponent, {
          isBulkFix: false,
          widgetId: depotBalance.widget?.id ?? id,
          parentWidgetId: id,
          assetType: depotBalance.asset.type,
          summarizedDifferenceValue: depotBalance.differenceValue,
          affectedAssetsCount: 1,
          depotBalance,
        }),
      );
    this.store.loadIntegrationMismatchesEvent$.next({
      widgetId: id,
      pagination: { page: 1, size: 4, items: 0 },
      hasMismatch: true,
    });
  }
}
