import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import { ZonedDateFormatPipe } from '@core/dates/zoned-date-format.pipe';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import type { TaxReport } from '@data/tax/reports/tax-report';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { TAX_REPORT_DATE_FORMAT } from './tax-report-date-format';

/** When a report was made, and what it comes to: one line each. */
@Component({
  selector: 'reporting-report-facts',
  imports: [AmountComponent, NumberFormatPipe, TranslatePipe, ZonedDateFormatPipe],
  template: `
    <dl class="flex flex-col gap-1 text-sm">
      <div [class]="line">
        <dt>{{ 'report.item.generated' | translate }}:</dt>
        <dd>{{ report().calculatedAt | zonedDateFormat: DateFormat }}</dd>
      </div>
      <div [class]="line" [class.order-last]="hasGainsFirst()">
        <dt>{{ 'report.item.transactions' | translate }}:</dt>
        <dd>{{ report().transactionCount | numberFormat: 0 : 0 }}</dd>
      </div>
      @for (gain of gains(); track $index) {
        <div [class]="line">
          <dt class="min-w-0 break-words">{{ gain.title }}:</dt>
          <dd class="flex max-w-2/3 shrink-0">
            <ui-amount [value]="gain.value" [ticker]="report().baseAsset.sign" />
          </dd>
        </div>
      }
    </dl>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReportFactsComponent {
  readonly report = input.required<TaxReport>();
  readonly hasGainsFirst = input(false, { transform: booleanAttribute });

  protected readonly DateFormat = TAX_REPORT_DATE_FORMAT;
  protected readonly line = 'flex justify-between gap-4';
  protected readonly gains = computed(() =>
    [this.report().taxableGain1, this.report().taxableGain2].filter(gain => !!gain),
  );
}
