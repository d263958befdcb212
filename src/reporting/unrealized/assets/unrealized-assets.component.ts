import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  untracked,
  viewChild,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { getAssetBasketAssetIdCombined } from '@core/assets/asset-identity';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { InfiniteScrollDirective } from '@core/directives/infinite-scroll.directive';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { injectEffects } from '@core/state/effects';
import { Breakpoint } from '@core/vocabulary/layout';
import type { UnrealizedAsset } from '@data/tax/optimization/unrealized';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsCheckedState, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import { FilterStripDirective } from '@ui/filter/filter-strip.directive';
import { TopPositionService } from '@ui/layout/top-position.service';
import { DropdownWithModalComponent } from '@ui/selection/dropdown-with-modal/dropdown-with-modal.component';
import { injectFirstRowView } from '@ui/table/first-row';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import { RowBlocksComponent } from '@ui/table/row-blocks/row-blocks.component';
import { RowTemplateDirective } from '@ui/table/row-blocks/row-template.directive';
import { distinctUntilChanged, filter } from 'rxjs';
import { UnrealizedIntegrationsComponent } from '../integrations/unrealized-integrations.component';
import { FilterOptionsService } from '../lists/filter-options.service';
import { UnrealizedAssetsService } from '../lists/unrealized-assets.service';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import { UNREALIZED_SORT_ITEMS } from '../page/unrealized-sorting';
import { OptimizationLoadingItemComponent } from '../rows/loading-item.component';
import { injectIsNarrow } from '../rows/row-columns';
import { AssetCheckboxValuePipe, FilterCheckboxValuePipe } from '../selection/checkbox-states';
import { isEverything, isWholeAsset } from '../selection/sale-selection';
import { SimulationService } from '../simulation/simulation.service';
import { UnrealizedAssetItemComponent } from './unrealized-asset-item.component';
import { UnrealizedFilterBarComponent } from './unrealized-filter-bar.component';

interface AssetRow {
  item: UnrealizedAsset;
  index: number;
}

/** What the user could sell, by asset. */
@Component({
  selector: 'optimization-unrealized-assets',
  imports: [
    AssetCheckboxValuePipe,
    DropdownWithModalComponent,
    DsButtonComponent,
    DsCardComponent,
    FilterCheckboxValuePipe,
    FilterStripDirective,
    InfiniteScrollDirective,
    InfoButtonComponent,
    LoadErrorComponent,
    MobilePhysicalFeedbackDirective,
    NgTemplateOutlet,
    OptimizationLoadingItemComponent,
    RowBlocksComponent,
    RowTemplateDirective,
    TranslatePipe,
    UnrealizedAssetItemComponent,
    UnrealizedFilterBarComponent,
    UnrealizedIntegrationsComponent,
  ],
  templateUrl: './unrealized-assets.component.html',
  host: {
    class: 'block',
    '(mousedown)': 'keepText($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnrealizedAssetsComponent {
  protected readonly assets = inject(UnrealizedAssetsService);
  protected readonly page = inject(TaxOptimizationService);
  protected readonly simulation = inject(SimulationService);
  protected readonly options = inject(FilterOptionsService);

  private readonly content = viewChild.required<string, ElementRef<HTMLElement>>('content', {
    read: ElementRef,
  });

  protected readonly Icon = DsIconType;
  protected readonly State = DsCheckedState;
  protected readonly TabletLg = Breakpoint.TabletLg;
  protected readonly Type = DsComponentTypes;
  protected readonly sortItems = UNREALIZED_SORT_ITEMS;
  protected readonly places = [1, 2, 3];
  protected readonly isEverything = isEverything;
  protected readonly isWholeAsset = isWholeAsset;
  protected readonly getKey = ({ item }: AssetRow) => getAssetBasketAssetIdCombined(item.asset);

  protected readonly isMobile = toSignal(inject(BreakpointService).isMobile$, { requireSync: true });
  private readonly isNarrow = injectIsNarrow();
  /** In a window of just this width, the asset's own row still has its columns. */
  protected readonly hasNarrowRows = computed(() => this.isMobile() || this.isNarrow());
  protected readonly topPosition = toSignal(inject(TopPositionService).topPositionClass$);
  private readonly data = computed(() => this.assets.assets().data);
  protected readonly rows = computed(() => this.data().map((item, index): AssetRow => ({ item, index })));
  protected readonly hasFailed = computed(() => {
    const { error, loading } = this.assets.assets();
    return error !== null && !loading && !this.rows().length;
  });
  /** Placeholders would promise rows that nobody loads. */
  protected readonly hasFailedBelow = computed(() => {
    const { error, loading } = this.assets.assets();
    return error !== null && !loading && this.assets.hasMore() && !this.page.isCalculationLoading();
  });
  protected readonly isEmpty = computed(() => {
    const { isLoaded, loading } = this.assets.assets();
    return isLoaded && !loading && !this.rows().length;
  });
  /** Null while rows load. More rows of the same list don't change it. */
  private readonly answeredList = computed(() =>
    this.assets.assets().loading ? null : this.assets.listNumber(),
  );
  /** The number of the list that shows the sold assets. */
  private soldList: number | null = null;
  protected readonly firstRowTop = injectFirstRowView(
    toObservable(this.answeredList).pipe(
      filter(number => number !== null),
      distinctUntilChanged(),
      filter(number => number !== this.soldList),
    ),
    () => this.content().nativeElement,
  );

  constructor() {
    // The rows in view go: what the sale would bring stands above the list, and is read first.
    injectEffects().register(this.simulation.filterPrefillEvent$, () => {
      this.soldList = this.assets.listNumber();
      const { top } = this.content().nativeElement.getBoundingClientRect();
      if (top < this.firstRowTop()) window.scrollTo({ top: 0, behavior: 'smooth' });
    });
    // Nobody has to scroll to an end that is in view already.
    afterRenderEffect({
      read: () => {
        const { loading, error } = this.assets.assets();
        if (loading || error !== null || !this.assets.hasMore()) return;
        const { bottom } = this.content().nativeElement.getBoundingClientRect();
        if (bottom <= document.documentElement.clientHeight) {
          untracked(() => this.assets.loadNextAssetsPageEvent$.next());
        }
      },
    });
  }

  /** With Shift a click selects a range of rows, not the text between them. */
  protected keepText(event: MouseEvent): void {
    // Not in the binding: a listener that gives false forbids what the browser does, such as marking text.
    if (event.shiftKey) event.preventDefault();
  }

  /** After a failure a button asks again. The message moves the page, which would ask without end. */
  protected loadMore(): void {
    if (!this.hasFailedBelow()) this.assets.loadNextAssetsPageEvent$.next();
  }
}
