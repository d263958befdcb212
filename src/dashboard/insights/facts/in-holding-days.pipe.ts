import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { DaysSincePipe } from '@core/dates/days-since.pipe';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { TranslateService } from '@ngx-translate/core';

/** How long an asset has been held. */
@Pipe({ name: 'inHoldingDays', pure: false })
export class InHoldingDaysPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);
  private readonly daysSincePipe = inject(DaysSincePipe);
  private readonly numberFormatPipe = inject(NumberFormatPipe);

  transform(date: Date): string {
    const days = this.daysSincePipe.transform(date, new Date());
    const text = this.numberFormatPipe.transform(days, 0);
    return (
      days === 1
        ? this.translateService.instant('insights.asset.oneDay', { day: text })
        : this.translateService.instant('insights.asset.manyDays', { days: text })
    ) as string;
  }
}
