import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, contentChild, input, output, signal } from '@angular/core';
import type { OptimizationAsset } from '@data/tax/optimization/optimization-asset';
import type { UnrealizedAssetIntegration } from '@data/tax/optimization/unrealized';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { UnrealizedRowComponent } from '../rows/unrealized-row.component';
import type { IntegrationSelectionEvent } from '../selection/selection-events';

/** What an integration holds of an asset. The card opens into the template named `taxCategoriesContent`. */
@Component({
  selector: 'optimization-unrealized-integration-item',
  imports: [
    DsCardComponent,
    NgTemplateOutlet,
    TooltipDirective,
    TooltipIfOverflowDirective,
    UnrealizedRowComponent,
  ],
  template: `
    @let place = integration().integration;
    <ds-card shadowRawCssClasses="">
      <optimization-row
        level="integration"
        [figures]="integration()"
        [isMobile]="isMobile()"
        [checkboxState]="checkboxState()"
        [isParentChecked]="checkboxDisabled()"
        [simulationLoading]="simulationLoading()"
        [isOpen]="isOpen()"
        [label]="place.name"
        [image]="place.img"
        (toggleRow)="toggle()"
        (selectionChange)="select($event)"
      >
        <span tooltipIfOverflow class="block truncate" [tooltip]="place.name">{{ place.name }}</span>
      </optimization-row>
      @if (isOpen() && taxCategoriesContent(); as content) {
        <div class="border-qy-border-inner border-t">
          <ng-container [ngTemplateOutlet]="content" />
        </div>
      }
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedIntegrationItemComponent {
  readonly integration = input.required<UnrealizedAssetIntegration>();
  readonly isMobile = input.required<boolean>();
  readonly asset = input.required<OptimizationAsset>();
  /** In the loaded list. */
  readonly itemIndex = input.required<number>();
  /** The asset is selected as a whole. */
  readonly checkboxDisabled = input(false);
  readonly simulationLoading = input(false);
  readonly checkboxState = input<DsCheckedState>(DsCheckedState.UNCHECKED);

  /** Its tranches have to be loaded. */
  readonly openIntegration = output();
  readonly selectIntegration = output<IntegrationSelectionEvent>();

  protected readonly taxCategoriesContent = contentChild<TemplateRef<unknown>>('taxCategoriesContent');
  protected readonly isOpen = signal(false);

  protected toggle(): void {
    this.isOpen.update(isOpen => !isOpen);
    if (this.isOpen()) this.openIntegration.emit();
  }

  protected select(isSelected: boolean): void {
    const { assetId, basketId } = this.asset();
    const { integration, totalTranches } = this.integration();
    this.selectIntegration.emit({
      integrationId: integration.integrationId,
      isSelected,
      asset: { assetId, basketId },
      tranchesCount: totalTranches,
      itemIndex: this.itemIndex(),
    });
  }
}
