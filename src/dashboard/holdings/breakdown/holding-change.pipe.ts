import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import { TimeScale } from '@data/dashboard/chart/time-scale';

type Changes = AssetBalance['changes'];

const FIELDS: Partial<Record<TimeScale, keyof Changes>> = {
  [TimeScale.ONE_DAY]: 'oneDay',
  [TimeScale.ONE_WEEK]: 'oneWeek',
  [TimeScale.ONE_MONTH]: 'oneMonth',
  [TimeScale.SIX_MONTH]: 'sixMonths',
  [TimeScale.ONE_YEAR]: 'oneYear',
};

/** How much the price has changed over a period; nothing is known since ever. */
@Pipe({ name: 'holdingChange' })
export class HoldingChangePipe implements PipeTransform {
  transform(changes: Changes | null | undefined, timeScale: TimeScale): number | undefined {
    const field = FIELDS[timeScale];
    return field && changes?.[field];
  }
}
