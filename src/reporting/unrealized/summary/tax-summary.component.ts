import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { SummaryTab } from '@data/tax/optimization/tax-summary';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { LoadErrorComponent } from '@ui/table/load-error/load-error.component';
import type { TabId } from '@ui/tabs/tab-item';
import { TabsComponent } from '@ui/tabs/tabs.component';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { TaxOptimizationService } from '../page/tax-optimization.service';
import { TaxSummaryStateService } from './tax-summary-state.service';

/** This year's tax position, and ways to improve it. */
@Component({
  selector: 'optimization-tax-summary',
  imports: [CalloutComponent, LoadErrorComponent, TabsComponent, TranslatePipe],
  template: `
    <!-- The header with the usable losses: its place is here. -->
    @if (state.hasFailed()) {
      <ui-load-error (refresh)="state.loadSummaryEvent$.next()" />
    } @else if (state.summary()?.shouldCalculate && !page.isCalculationLoading()) {
      <ui-callout [type]="Callout.Warning" [icon]="Icon.EXCLAMATION_CIRCLE">{{
        'unrealized.table.shouldCalculate' | translate
      }}</ui-callout>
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
        <!-- The quick optimizer, at most 220 px wide beside the tabs: its place is here. -->
      </div>
      @switch (page.currentTabId()) {
        @case (Tab.OPTIMIZABLE_RETURN) {
          <!-- The optimizable return, then the figures of a simulated sale: their places are here. -->
        }
        @case (Tab.NON_OPTIMIZABLE_RETURN) {
          <!-- The return that can't be optimized: its place is here. -->
        }
      }
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  providers: [TaxSummaryStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxSummaryComponent {
  protected readonly state = inject(TaxSummaryStateService);
  protected readonly page = inject(TaxOptimizationService);

  protected readonly Callout = CalloutType;
  protected readonly Icon = DsIconType;
  protected readonly Tab = SummaryTab;

  protected selectTab(id: TabId): void {
    const tab = Object.values(SummaryTab).find(each => each === id);
    if (tab) this.page.tabChangeEvent$.next(tab);
  }
}
