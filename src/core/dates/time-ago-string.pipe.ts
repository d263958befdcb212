import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { DateInput } from './dates';
import { toTime } from './dates';
import { TIME_PASSES } from './time-passes';

// Exactly one day is still told in hours, and so on.
const UNITS = [
  { name: 'days', length: 86_400_000, one: 'dates.ago.oneDayAgo', several: 'dates.ago.xDaysAgo' },
  { name: 'hours', length: 3_600_000, one: 'dates.ago.oneHourAgo', several: 'dates.ago.xHoursAgo' },
  { name: 'minutes', length: 60_000, one: 'dates.ago.oneMinuteAgo', several: 'dates.ago.xMinutesAgo' },
];

/** Not pure: the same date reads otherwise a minute later. */
@Pipe({ name: 'timeAgoString', pure: false })
export class TimeAgoStringPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);
  private readonly timePasses = inject(TIME_PASSES);

  transform(date: DateInput | null | undefined): string {
    this.timePasses();
    const elapsed = Date.now() - toTime(date);
    // A missing date is not a number, and no comparison holds for it.
    if (!(elapsed > 0)) return this.translate('dates.future.inTheFuture');
    const unit = UNITS.find(({ length }) => elapsed > length);
    if (!unit) return this.translate('dates.ago.momentsAgo');
    const count = Math.floor(elapsed / unit.length);
    return count === 1 ? this.translate(unit.one) : this.translate(unit.several, { [unit.name]: count });
  }

  private translate(key: string, parameters?: Record<string, number>): string {
    return this.translateService.instant(key, parameters) as string;
  }
}
