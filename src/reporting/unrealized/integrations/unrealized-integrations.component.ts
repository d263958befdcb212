import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { getCombinedAssetIntegrationId } from '@core/assets/asset-identity';
import { isEqual } from '@core/records/is-equal';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import type { SelectedAsset } from '@data/tax/optimization/quick-optimizer-selection';
import type {
  UnrealizedAssetIntegrationPage,
  UnrealizedTranchePage,
} from '@data/tax/optimization/unrealized';
import type { OpenedIntegration } from '../lists/unrealized-tranches-state.service';
import { OptimizationLoadingItemComponent } from '../rows/loading-item.component';
import { IntegrationCheckboxValuePipe } from '../selection/checkbox-states';
import { isWholeIntegration } from '../selection/sale-selection';
import type { IntegrationSelectionEvent, TrancheSelectionEvent } from '../selection/selection-events';
import { UnrealizedIntegrationItemComponent } from './unrealized-integration-item.component';
import type { UnrealizedListEntry } from './unrealized-list-end.component';
import { UnrealizedListEndComponent } from './unrealized-list-end.component';
import { UnrealizedTranchesComponent } from './unrealized-tranches.component';

const NO_TRANCHES: UnrealizedTranchePage['data'] = [];

/** Where an asset is held. */
@Component({
  selector: 'optimization-unrealized-integrations',
  imports: [
    IntegrationCheckboxValuePipe,
    OptimizationLoadingItemComponent,
    UnrealizedIntegrationItemComponent,
    UnrealizedListEndComponent,
    UnrealizedTranchesComponent,
  ],
  template: `
    @for (row of rows(); track row.integration.integrationId) {
      @let ids = getIds(row.integration.integrationId);
      @let integrationId = ids.integrationId;
      @let selected = integrationSelections()?.get(integrationId);
      <optimization-unrealized-integration-item
        [integration]="row"
        [isMobile]="isMobile()"
        [asset]="asset()"
        [itemIndex]="$index"
        [checkboxState]="
          integrationId
            | integrationCheckboxValue
              : isParentChecked()
              : row.totalTranches
              : integrationSelections()
              : getCurrentTranches(ids)
        "
        [checkboxDisabled]="isParentChecked()"
        [simulationLoading]="simulationLoading()"
        (openIntegration)="openIntegration.emit(ids)"
        (selectIntegration)="selectIntegration.emit($event)"
      >
        <ng-template #taxCategoriesContent>
          @if (taxCategories()[getKey(ids)]; as tranches) {
            <optimization-unrealized-tranches
              [tranches]="tranches"
              [asset]="asset()"
              [integrationId]="integrationId"
              [isMobile]="isMobile()"
              [isParentChecked]="isParentChecked() || isWholeIntegration(selected)"
              [trancheSelections]="selected?.trancheIds"
              [simulationLoading]="simulationLoading()"
              (loadMoreTranches)="loadMoreTranches.emit(ids)"
              (selectTranche)="selectTranche.emit($event)"
            />
          }
        </ng-template>
      </optimization-unrealized-integration-item>
    }
    <optimization-unrealized-list-end [entry]="entry()" (loadMore)="loadMoreIntegrations.emit()">
      <optimization-loading-item [isMobile]="isMobile()" />
    </optimization-unrealized-list-end>
  `,
  host: { class: 'flex flex-col gap-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedIntegrationsComponent {
  readonly asset = input.required<OptimizationAsset>();
  readonly isMobile = input.required<boolean>();
  /** Absent before the first load. */
  readonly integrations = input.required<UnrealizedListEntry<UnrealizedAssetIntegrationPage> | undefined>();
  /** What of the asset is selected. */
  readonly integrationSelections = input.required<SelectedAsset['integrations'] | undefined>();
  /** The asset is selected as a whole. */
  readonly isParentChecked = input(false);
  readonly simulationLoading = input(false);
  /** In spite of its name: the tranches of all opened integrations, by `getCombinedAssetIntegrationId`. */
  readonly taxCategories =
    input.required<Readonly<Partial<Record<string, UnrealizedListEntry<UnrealizedTranchePage>>>>>();

  readonly openIntegration = output<OpenedIntegration>();
  readonly loadMoreTranches = output<OpenedIntegration>();
  readonly loadMoreIntegrations = output();
  readonly selectIntegration = output<IntegrationSelectionEvent>();
  readonly selectTranche = output<TrancheSelectionEvent>();

  protected readonly isWholeIntegration = isWholeIntegration;
  protected readonly getKey = getCombinedAssetIntegrationId;

  /** Nobody can ask for the integrations of an asset without an id: it goes on waiting for them. */
  protected readonly entry = computed(() => (this.asset().assetId ? this.integrations() : undefined));
  protected readonly rows = computed(() => {
    const entry = this.entry();
    return !entry || entry.isOutdated ? [] : entry.data;
  });

  /** Those that were loaded under the filter of the integrations. */
  protected getCurrentTranches(ids: OpenedIntegration): UnrealizedTranchePage['data'] {
    const held = this.taxCategories()[getCombinedAssetIntegrationId(ids)];
    const isCurrent =
      held && !held.isOutdated && isEqual(held.query?.taxCategories, this.entry()?.query?.taxCategories);
    return isCurrent ? held.data : NO_TRANCHES;
  }

  protected getIds(integrationId: number): OpenedIntegration {
    const { assetId, basketId } = this.asset();
    return { assetId, basketId, integrationId };
  }
}
