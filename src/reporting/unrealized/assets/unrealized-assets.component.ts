import {
  ChangeDetectionStrategy,
  Component,
  afterRenderEffect,
  computed,
  inject,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { InfiniteScrollDirective } from '@core/directives/infinite-scroll.directive';
import type { UnrealizedAsset } from '@data/tax/optimization/unrealized';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { UnrealizedAssetsService } from '../lists/unrealized-assets.service';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import { OptimizationLoadingItemComponent } from '../rows/loading-item.component';
import { AssetCheckboxValuePipe } from '../selection/checkbox-states';
import { SimulationService } from '../simulation/simulation.service';
import { UnrealizedAssetItemComponent } from './unrealized-asset-item.component';

interface AssetRow {
  item: UnrealizedAsset;
  index: number;
}

/** What the user could sell, by asset. */
@Component({
  selector: 'optimization-unrealized-assets',
  imports: [
    AssetCheckboxValuePipe,
    DsCardComponent,
    InfiniteScrollDirective,
    LoadErrorComponent,
    OptimizationLoadingItemComponent,
    RowBlocksComponent,
    RowTemplateDirective,
    TranslatePipe,
    UnrealizedAssetItemComponent,
  ],
  templateUrl: './unrealized-assets.component.html',
  host: {
    class: 'block',
    // With Shift a click selects a range of rows, not the text between them.
    '(mousedown)': '$event.shiftKey && $event.preventDefault()',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedAssetsComponent {
  protected readonly assets = inject(UnrealizedAssetsService);
  protected readonly page = inject(TaxOptimizationService);
  protected readonly simulation = inject(SimulationService);

  protected readonly places = [1, 2, 3];
  protected readonly getKey = ({ item }: AssetRow) => getAssetBasketAssetIdCombined(item.asset);

  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });
  private readonly data = computed(() => this.assets.assets().data);
  protected readonly rows = computed(() => this.data().map((item, index): AssetRow => ({ item, index })));
  protected readonly hasFailed = computed(() => {
    const { error, loading } = this.assets.assets();
    return error !== null && !loading && !this.rows().length;
  });
  protected readonly isEmpty = computed(() => {
    const { isLoaded, loading } = this.assets.assets();
    return isLoaded && !loading && !this.rows().length;
  });

  constructor() {
    // Nobody can scroll a page that has room to spare.
    afterRenderEffect({
      read: () => {
        const { loading, error } = this.assets.assets();
        if (loading || error !== null || !this.assets.hasMore()) return;
        const { scrollHeight, clientHeight } = document.documentElement;
        if (scrollHeight <= clientHeight) untracked(() => this.assets.loadNextAssetsPageEvent$.next());
      },
    });
  }
}
