import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { getActivityTypeName } from '@core/transactions/activity-type-name';
import { TransactionTypePipe } from '@core/transactions/transaction-type.pipe';
import type { LabelSummary } from '@data/tax/reports/tax-results';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';
import type { ReportDateRange } from '../page/report-date-range';
import { resultLink } from './result-link';

/** The rows of a tax category: what the transactions of each label come to. */
@Component({
  selector: 'reporting-label-summary',
  imports: [
    AmountComponent,
    BadgeComponent,
    InfoButtonComponent,
    NgTemplateOutlet,
    RouterLink,
    TransactionTypePipe,
    TranslatePipe,
  ],
  templateUrl: './label-summary.component.html',
  host: { class: 'block text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LabelSummaryComponent {
  private readonly translateService = inject(TranslateService);

  readonly rows = input.required<readonly LabelSummary[]>();
  readonly taxCategory = input.required<string>();
  readonly dateRange = input<ReportDateRange | null>();
  readonly isMobile = input(false);

  /** Rewards were neither bought nor sold: a column that no row fills is left out. */
  protected readonly columns = computed(() =>
    [
      { titleKey: 'reports.results.labelSummary.costBasis', pick: (row: LabelSummary) => row.costBasis },
      { titleKey: 'reports.results.labelSummary.proceeds', pick: (row: LabelSummary) => row.proceed },
      { titleKey: 'reports.results.labelSummary.gainLoss', pick: (row: LabelSummary) => row.gain },
    ].filter(({ pick }) => this.rows().some(row => pick(row) !== undefined)),
  );
  protected readonly links = computed(() =>
    this.rows().map(({ label }) => resultLink(label, this.taxCategory(), this.dateRange())),
  );

  protected getName(label: string): string {
    return getActivityTypeName(label, this.translateService);
  }
}
