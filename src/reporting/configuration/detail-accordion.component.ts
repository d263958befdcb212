import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsComponentCorner } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AccordionGroupComponent } from '@ui/accordion/accordion-group.component';
import { AccordionComponent } from '@ui/accordion/accordion.component';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';
import { TableItemTabsComponent } from '@ui/table/item-tabs/table-item-tabs.component';
import { ReportsService } from '../page/reports.service';
import { ReportingStatusBarHeaderComponent } from '../widgets/status-bar-header.component';
import { ReportingStatusComponent } from '../widgets/status.component';
import { ReportingDetailConfigurationComponent } from './detail-configuration.component';

enum ReportTabId {
  CONFIGURATION = 'CONFIGURATION',
}

const TABS: readonly TableItemTab<ReportTabId>[] = [
  { id: ReportTabId.CONFIGURATION, label: 'report.details.tab.configuration' },
];

/** The tax year of the page: chosen and calculated in the header, explained in the body. */
@Component({
  selector: 'reporting-detail-accordion',
  imports: [
    AccordionComponent,
    AccordionGroupComponent,
    DsCardComponent,
    ReportingDetailConfigurationComponent,
    ReportingStatusBarHeaderComponent,
    ReportingStatusComponent,
    TableItemTabsComponent,
    TranslatePipe,
  ],
  template: `
    <ds-card shadowRawCssClasses="" [corners]="Corner.RoundedXl">
      <ui-accordion>
        <ui-accordion-group backgroundCssClass="" [label]="tabs[0]?.label ?? '' | translate">
          <reporting-status-bar-header
            title
            [selectedYear]="selectedYear()"
            [status]="status()"
            [userCountry]="userCountry()"
            [isGlobalCalculationRunning]="isGlobalCalculationRunning()"
            (selectedYearChange)="selectedYearChange.emit($event)"
            (calculateReportClick)="calculate()"
          />
          <div body class="tabletLg:grid tabletLg:grid-cols-4 flex flex-col gap-4 p-4">
            <ui-table-item-tabs
              class="tabletLg:mt-2.5 tabletLg:self-start"
              rawLabelClasses="max-w-[120px]"
              [tabs]="tabs"
              [currentTab]="tabs[0]?.id"
            />
            <reporting-detail-configuration
              class="tabletLg:col-span-3"
              [selectedYear]="selectedYear()"
              [userCountry]="userCountry()"
            />
          </div>
        </ui-accordion-group>
      </ui-accordion>
    </ds-card>
    @if (!isWide()) {
      <reporting-status
        [status]="status()"
        [isGlobalCalculationRunning]="isGlobalCalculationRunning()"
        (calculateReportClick)="calculate()"
      />
    }
  `,
  host: { class: 'flex flex-col gap-3' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailAccordionComponent {
  private readonly reports = inject(ReportsService);
  private readonly windowWidth = toSignal(inject(BreakpointService).windowWidth$, { requireSync: true });

  readonly userCountry = input<string | null>();
  readonly status = input<CalculationStatus | null>();
  readonly isGlobalCalculationRunning = input(false);

  readonly selectedYearChange = output<number>();

  protected readonly Corner = DsComponentCorner;
  protected readonly tabs = TABS;
  protected readonly selectedYear = toSignal(this.reports.selectedYear$, { requireSync: true });
  protected readonly isWide = computed(() => this.windowWidth() >= Breakpoint.TabletLg.valueOf());

  protected calculate(): void {
    this.reports.calculateReportEvent$.next();
  }
}
