import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TaxYearPipe } from '@core/dates/tax-year.pipe';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { injectEffects } from '@core/state/effects';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { CalculationStatus } from '@core/vocabulary/calculation';
import { injectOldFigures } from '@data/shared/old-figures';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailAccordionComponent } from '../configuration/detail-accordion.component';
import { YearOutcomesService } from '../year-record/year-record';
import { ReportsService } from './reports.service';
import { ReportingTabsComponent } from './tabs.component';

/** The taxes of one year: how they are calculated, what they come to, and the reports about them. */
@Component({
  selector: 'reporting-reports',
  imports: [
    DetailAccordionComponent,
    InTurnDirective,
    PageHeadingDirective,
    ReportingTabsComponent,
    TranslatePipe,
  ],
  template: `
    <h1 class="sr-only">{{ 'internal.nav.reports' | translate }}</h1>
    <reporting-detail-accordion
      *qyInTurn
      [userCountry]="vm().userCountry"
      [status]="vm().calculationStatus"
      [isGlobalCalculationRunning]="vm().isGlobalCalculationRunning"
      (selectedYearChange)="reports.setCurrentYear$.next($event)"
    />
    <reporting-tabs
      *qyInTurn
      [tabs]="vm().tabs"
      [currentTabId]="vm().currentTabId"
      [year]="vm().selectedYear"
      [isReportCalculating]="vm().calculationStatus === Status.PROCESSING"
      [isGlobalCalculationRunning]="vm().isGlobalCalculationRunning"
      [dateRange]="dateRange()"
      (selectTab)="reports.setCurrentTabId$.next($event)"
    />
  `,
  host: { class: 'flex w-full flex-col gap-4' },
  providers: [ReportsService, TaxYearPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportsComponent {
  protected readonly reports = inject(ReportsService);

  protected readonly Status = CalculationStatus;
  protected readonly vm = toSignal(this.reports.vm$, { requireSync: true });
  protected readonly dateRange = toSignal(this.reports.dateRange$);

  constructor() {
    injectEffects().register(inject(YearOutcomesService).outcome$, injectOldFigures());
    this.reports.loadCalculationStatusEvent$.next();
  }
}
