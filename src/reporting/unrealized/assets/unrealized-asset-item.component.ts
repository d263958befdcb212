import { NgTemplateOutlet } from '@angular/common';
import type { TemplateRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChild,
  input,
  output,
  signal,
} from '@angular/core';
import { ClickStopPropagationDirective } from '@core/directives/click-stop-propagation.directive';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { UnrealizedAsset } from '@data/tax/optimization/unrealized';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import type { DsCheckedState } from '@design-system/tokens/tokens';
import { injectIsNarrow } from '../rows/row-columns';
import { UnrealizedRowComponent } from '../rows/unrealized-row.component';
import type { AssetSelectionEvent, SoldAssetIds } from '../selection/selection-events';

/** The card of an asset, which opens into the template named `integrationsContent`. */
@Component({
  selector: 'optimization-unrealized-asset-item',
  imports: [
    ClickStopPropagationDirective,
    DsCardComponent,
    NgTemplateOutlet,
    TooltipDirective,
    TooltipIfOverflowDirective,
    UnrealizedRowComponent,
  ],
  template: `
    @let asset = item().asset;
    <ds-card shadowRawCssClasses="">
      <optimization-row
        level="asset"
        [figures]="item()"
        [isMobile]="isMobile()"
        [checkboxState]="checkboxState()"
        [isParentChecked]="isParentChecked()"
        [simulationLoading]="simulationLoading()"
        [isOpen]="isOpen()"
        [label]="asset.name || asset.ticker"
        [image]="image()"
        (toggleRow)="toggle()"
        (selectionChange)="select($event)"
      >
        @let title = this.title();
        <span class="large-text:flex-wrap flex min-w-0 items-baseline gap-x-1.5 font-medium">
          <span tooltipIfOverflow class="truncate" [tooltip]="title.whole">{{ title.start }}</span>
          @if (title.number) {
            <span class="shrink-0">{{ title.number }}</span>
          }
          @if (title.whole !== asset.ticker && !isNft()) {
            <span
              clickStopPropagation
              tooltipIfOverflow
              class="text-qy-theme-fg-gray-dark large-text:max-w-none max-w-[60px] shrink-0 truncate text-xs font-normal"
              [tooltip]="asset.ticker"
              >{{ asset.ticker }}</span
            >
          }
        </span>
      </optimization-row>
      @if (isOpen() && integrationsContent(); as content) {
        <div class="border-qy-border-inner border-t p-2">
          <ng-container [ngTemplateOutlet]="content" />
        </div>
      }
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedAssetItemComponent {
  readonly item = input.required<UnrealizedAsset>();
  /** In the loaded list. */
  readonly itemIndex = input.required<number>();
  readonly checkboxState = input.required<DsCheckedState>();
  readonly isParentChecked = input.required<boolean>();
  readonly simulationLoading = input.required<boolean>();

  /** Its integrations have to be loaded. */
  readonly handleOpen = output<SoldAssetIds>();
  readonly selectAsset = output<AssetSelectionEvent>();

  protected readonly integrationsContent = contentChild<TemplateRef<unknown>>('integrationsContent');
  protected readonly isOpen = signal(false);
  protected readonly isMobile = injectIsNarrow();
  protected readonly image = computed(() => {
    const { image, name, ticker } = this.item().asset;
    return { url: image, alttag: name || ticker };
  });
  protected readonly isNft = computed(() => this.item().asset.type === SharedAssetType.Nft);
  /** Tokens of a collection share their ticker and the start of their name: only its end tells them apart. */
  protected readonly title = computed(() => {
    const { name, ticker } = this.item().asset;
    const whole = (this.isMobile() || this.isNft()) && name ? name : ticker;
    const number = this.isNft() ? /\s#\S+$/.exec(whole)?.[0] : undefined;
    return { whole, start: number ? whole.slice(0, -number.length) : whole, number };
  });
  private readonly ids = computed((): SoldAssetIds => {
    const { assetId, basketId } = this.item().asset;
    return { assetId, basketId };
  });

  protected toggle(): void {
    this.isOpen.update(isOpen => !isOpen);
    if (this.isOpen()) this.handleOpen.emit(this.ids());
  }

  protected select(isSelected: boolean): void {
    this.selectAsset.emit({
      asset: this.ids(),
      isSelected,
      tranchesCount: this.item().totalTranches,
      itemIndex: this.itemIndex(),
    });
  }
}
