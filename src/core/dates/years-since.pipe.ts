import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';

const YEAR_MS = 365 * 86_400_000;

/** In steps of half a year. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'yearsSince' })
export class YearsSincePipe implements PipeTransform {
  transform(from: Date, to: Date): number {
    return Math.floor((2 * (to.getTime() - from.getTime())) / YEAR_MS) / 2;
  }
}
