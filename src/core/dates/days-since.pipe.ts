import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';
import { DAY_MS } from './dates';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'daysSince' })
export class DaysSincePipe implements PipeTransform {
  transform(from: Date, to: Date): number {
    return Math.round((to.getTime() - from.getTime()) / DAY_MS);
  }
}
