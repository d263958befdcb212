import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { injectTextWidth } from '@core/breakpoints/text-width';
import { TaxYearPipe } from '@core/dates/tax-year.pipe';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { Breakpoint } from '@core/vocabulary/layout';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { CarouselItemDirective } from '@ui/carousel/carousel-item.directive';
import { CarouselComponent } from '@ui/carousel/carousel.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import type { TabId } from '@ui/tabs/tab-item';
import { TabsComponent } from '@ui/tabs/tabs.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import { QUICK_OPTIMIZER_ITEMS } from '../quick-optimizer/quick-optimizer-items';
import { QuickOptimizerComponent } from '../quick-optimizer/quick-optimizer.component';
import { SimulationSummaryComponent } from '../quick-optimizer/simulation-summary.component';
import { SimulationService } from '../simulation/simulation.service';
import { NonOptimizableReturnTabComponent } from './non-optimizable-return-tab.component';
import { OptimizableReturnTabComponent } from './optimizable-return-tab.component';
import { TaxSummaryHeaderComponent } from './tax-summary-header.component';
import { TaxSummaryStateService } from './tax-summary-state.service';

/** This year's tax position, and ways to improve it. */
@Component({
  selector: 'optimization-tax-summary',
  imports: [
    CalloutComponent,
    CarouselComponent,
    CarouselItemDirective,
    LoadErrorComponent,
    NgTemplateOutlet,
    NonOptimizableReturnTabComponent,
    NumberFormatFiatPipe,
    OptimizableReturnTabComponent,
    QuickOptimizerComponent,
    SimulationSummaryComponent,
    TabsComponent,
    TaxSummaryHeaderComponent,
    TaxYearPipe,
    TranslatePipe,
  ],
  template: `
    @let summary = state.summary();
    <optimization-tax-summary-header
      [year]="state.year() | taxYear: page.userCountry()"
      [loading]="state.loading()"
      [harvestableLosses]="summary?.harvestableLosses"
      [infoIconText]="'unrealized.table.harvestableLossesTooltip' | translate"
    />
    <!-- Told as soon as it is there: the figures below stand in several places, on a phone on two slides. -->
    <p class="sr-only" role="status">
      @let result = simulation.simulatedSummary();
      @if (simulation.isSellBarShown() && simulation.loading()) {
        {{ 'simulateSellSnackbar.calculating' | translate }}
      } @else if (hasSelected() && (simulation.isSellBarShown() || !result)) {
        {{ 'simulateSellSnackbar.tranchesSelected' | translate: { tranches: simulation.tranchesCount() } }}
      } @else if (result) {
        {{ 'simulationSummary.salesValue' | translate }}:
        {{ result.simulatedSaleDetails.salesValue | numberFormatFiat: false : true }}.
        @if (!state.shouldCalculate()) {
          @for (
            category of result.optimizableReturn?.detailsPerTaxCategory;
            track category.taxationStatementType.key
          ) {
            @if (category.simulatedReturn !== undefined) {
              {{ category.taxationStatementType.title }},
              {{ 'optimizableReturn.simulatedReturn' | translate }}:
              {{ category.simulatedReturn | numberFormatFiat: false : true }}.
            }
          }
        }
      }
    </p>
    @if (state.hasFailed()) {
      <ui-load-error (refresh)="state.loadSummaryEvent$.next()" />
    } @else if (state.shouldCalculate()) {
      <ui-callout [type]="Callout.Warning" [icon]="Icon.EXCLAMATION_CIRCLE">{{
        'unrealized.table.shouldCalculate' | translate
      }}</ui-callout>
      <!-- A sale can be simulated all the same. -->
      <ng-container [ngTemplateOutlet]="simulatedSale" />
    } @else {
      <div class="tabletMd:flex-row tabletMd:items-center flex flex-col-reverse justify-between gap-3">
        <ui-tabs
          isFloating
          isLabelShownOnMobile
          class="tabletMd:max-w-[460px]"
          [isIconShownOnMobile]="false"
          [tabs]="state.tabs()"
          [currentTabId]="page.currentTabId()"
          (selectTab)="selectTab($event)"
        />
        <optimization-quick-optimizer
          class="tabletMd:w-[220px] w-full"
          [items]="quickOptimizerItems"
          [userCountry]="page.userCountry()"
          [value]="simulation.currentQuickOptimizerMode()"
          [disabled]="state.loading() || simulation.loading()"
          (selectItem)="simulation.selectQuickOptimizerModeEvent$.next($event)"
        />
      </div>
      @switch (page.currentTabId()) {
        @case (Tab.OPTIMIZABLE_RETURN) {
          @if (isMobile()) {
            <!-- Both slides take their place, the hidden one too: turning them moves nothing below. -->
            <ui-carousel rawCssClasses="grid">
              <div qyAppCarouselItem [class]="slide">
                <ng-container [ngTemplateOutlet]="optimizableReturn" />
              </div>
              <div qyAppCarouselItem [class]="slide">
                <ng-container [ngTemplateOutlet]="simulatedSale" />
              </div>
            </ui-carousel>
          } @else {
            <ng-container [ngTemplateOutlet]="optimizableReturn" />
            <ng-container [ngTemplateOutlet]="simulatedSale" />
          }
        }
        @case (Tab.NON_OPTIMIZABLE_RETURN) {
          <optimization-non-optimizable-return-tab
            [loading]="state.loading()"
            [nonOptimizableReturn]="summary?.nonOptimizableReturn"
            [isMobile]="isMobile()"
          />
        }
      }
    }

    <ng-template #optimizableReturn>
      <optimization-optimizable-return-tab
        [loading]="state.loading()"
        [optimizableReturn]="summary?.optimizableReturn"
        [isMobile]="isMobile()"
        [year]="state.year()"
        (filterAssets)="page.filterPrefillEvent$.next($event)"
      />
    </ng-template>
    <ng-template #simulatedSale>
      <optimization-simulation-summary
        [simulatedData]="simulation.simulatedSummary()?.simulatedSaleDetails"
        [loading]="simulation.loading() || page.isCalculationLoading()"
      />
    </ng-template>
  `,
  host: { class: 'flex flex-col gap-3' },
  providers: [TaxSummaryStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxSummaryComponent {
  protected readonly state = inject(TaxSummaryStateService);
  protected readonly page = inject(TaxOptimizationService);
  protected readonly simulation = inject(SimulationService);
  private readonly textWidth = injectTextWidth();

  protected readonly isMobile = computed(() => this.textWidth() < Breakpoint.Phablet.valueOf());
  /** Until then there is nothing to tell of a selection, and afterwards that it was taken back. */
  protected readonly hasSelected = linkedSignal<number, boolean>({
    source: this.simulation.tranchesCount,
    computation: (count, previous) => count > 0 || !!previous?.value,
  });
  protected readonly quickOptimizerItems = QUICK_OPTIMIZER_ITEMS;
  protected readonly Callout = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly Tab = SummaryTab;
  protected readonly slide = 'min-w-0 [grid-area:1/1] [&.hidden]:invisible [&.hidden]:block';

  protected selectTab(id: TabId): void {
    const tab = Object.values(SummaryTab).find(each => each === id);
    if (tab) this.page.tabChangeEvent$.next(tab);
  }
}
