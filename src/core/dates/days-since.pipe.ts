import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';

const DAY_MS = 86_400_000;

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'daysSince' })
export class DaysSincePipe implements PipeTransform {
  transform(from: Date, to: Date): number {
    return Math.round((to.getTime() - from.getTime()) / DAY_MS);
  }
}
