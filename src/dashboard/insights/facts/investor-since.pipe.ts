import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { YearsSincePipe } from '@core/dates/years-since.pipe';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { TranslateService } from '@ngx-translate/core';

/** How long the user has invested, in steps of half a year. */
@Pipe({ name: 'investorSince', pure: false })
export class InvestorSincePipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);
  private readonly yearsSincePipe = inject(YearsSincePipe);
  private readonly numberFormatPipe = inject(NumberFormatPipe);

  transform(date: Date): string {
    const years = this.yearsSincePipe.transform(date, new Date());
    if (years < 0.5) return this.translate('insights.investorCard.lessThanAHalfYear');
    if (years < 1) return this.translate('insights.investorCard.lessThanOneYear');
    if (years === 1) return this.translate('insights.investorCard.oneYear', { year: years });
    const text = this.numberFormatPipe.transform(years, 0);
    return this.translate('insights.investorCard.manyYears', { years: text });
  }

  private translate(key: string, params?: Record<string, unknown>): string {
    return this.translateService.instant(key, params) as string;
  }
}
