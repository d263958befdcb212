import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ReportsTab } from '@data/tax/reports/tax-report';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsComponentCorner } from '@design-system/tokens/tokens';
import type { TabId, TabItem } from '@ui/tabs/tab-item';
import { TabsComponent } from '@ui/tabs/tabs.component';
import { ReportsListComponent } from '../reports-list/reports-list.component';
import { ReportResultsStateService } from '../results/report-results-state.service';
import { ResultsListComponent } from '../results/results-list.component';
import type { ReportDateRange } from './report-date-range';

/** What a tax year comes to, and the reports that were made of it. */
@Component({
  selector: 'reporting-tabs',
  imports: [DsCardComponent, ReportsListComponent, ResultsListComponent, TabsComponent],
  template: `
    <ds-card hasFullHeight shadowRawCssClasses="" [corners]="Corner.RoundedXl">
      <ui-tabs
        hasBottomBorder
        isLabelShownOnMobile
        [hasOuterBorder]="false"
        [tabs]="tabs()"
        [currentTabId]="currentTabId()"
        (selectTab)="selectTab.emit($event)"
      />
      @switch (currentTabId()) {
        @case (Tab.RESULTS) {
          <reporting-results-list
            [year]="year()"
            [isReportCalculating]="isReportCalculating()"
            [isGlobalCalculationRunning]="isGlobalCalculationRunning()"
            [dateRange]="dateRange()"
          />
        }
        @case (Tab.REPORTS) {
          <reporting-reports-list
            [year]="year()"
            [isReportCalculating]="isReportCalculating()"
            [isGlobalCalculationRunning]="isGlobalCalculationRunning()"
          />
        }
      }
    </ds-card>
  `,
  host: { class: 'block' },
  // Here, so that the results outlive a look at the other tab.
  providers: [ReportResultsStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportingTabsComponent {
  readonly tabs = input.required<readonly TabItem[]>();
  readonly currentTabId = input.required<TabId>();
  readonly year = input.required<number>();
  readonly isReportCalculating = input.required<boolean>();
  readonly isGlobalCalculationRunning = input.required<boolean>();
  readonly dateRange = input<ReportDateRange>();

  readonly selectTab = output<TabId>();

  protected readonly Corner = DsComponentCorner;
  protected readonly Tab = ReportsTab;
}
