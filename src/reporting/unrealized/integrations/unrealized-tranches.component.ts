import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { Id } from '@data/shared.wire';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import type { UnrealizedTranchePage } from '@data/tax/optimization/unrealized';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import { DsCheckedState, DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import type { TrancheSelectionEvent } from '../selection/selection-events';
import type { UnrealizedListEntry } from './unrealized-list-end.component';
import { UnrealizedListEndComponent } from './unrealized-list-end.component';
import { UnrealizedTrancheItemComponent } from './unrealized-tranche-item.component';

/** The purchases of an asset in one integration. */
@Component({
  selector: 'optimization-unrealized-tranches',
  imports: [DsLoadingSpinnerComponent, UnrealizedListEndComponent, UnrealizedTrancheItemComponent],
  template: `
    @for (tranche of rows(); track $index) {
      <optimization-unrealized-tranche-item
        class="border-qy-border-inner not-first:border-t"
        [tranche]="tranche"
        [integrationId]="integrationId()"
        [asset]="asset()"
        [isMobile]="isMobile()"
        [itemIndex]="$index"
        [checkboxDisabled]="isParentChecked()"
        [checkboxState]="
          isParentChecked() || trancheSelections()?.has(tranche.id) ? State.CHECKED : State.UNCHECKED
        "
        [simulationLoading]="simulationLoading()"
        (selectTranche)="selectTranche.emit($event)"
      />
    }
    <optimization-unrealized-list-end
      class="border-qy-border-inner not-first:border-t"
      [entry]="tranches()"
      (loadMore)="loadMoreTranches.emit()"
    >
      <span class="flex h-10 items-center justify-center px-2 sm:justify-start">
        <ds-loading-spinner [size]="Size.Large" [color]="Color.Blue" />
      </span>
    </optimization-unrealized-list-end>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedTranchesComponent {
  readonly tranches = input.required<UnrealizedListEntry<UnrealizedTranchePage>>();
  readonly asset = input.required<OptimizationAsset>();
  readonly integrationId = input.required<number>();
  readonly isMobile = input.required<boolean>();
  /** The integration is selected as a whole. */
  readonly isParentChecked = input(false);
  readonly trancheSelections = input<ReadonlySet<Id> | null>();
  readonly simulationLoading = input(false);

  readonly loadMoreTranches = output();
  readonly selectTranche = output<TrancheSelectionEvent>();

  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
  protected readonly State = DsCheckedState;

  protected readonly rows = computed(() => (this.tranches().isOutdated ? [] : this.tranches().data));
}
