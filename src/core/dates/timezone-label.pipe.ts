import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/** Names a time zone with its offset in hours: (GMT+05:30) Mumbai. */
@Pipe({ name: 'timezoneLabel' })
export class TimezoneLabelPipe implements PipeTransform {
  transform({ delta, label }: { delta?: number | null; label: string }): string {
    if (!delta) return `(GMT) ${label}`;
    const minutes = Math.round(Math.abs(delta) * 60);
    const [hours, rest] = [Math.floor(minutes / 60), minutes % 60].map(part => String(part).padStart(2, '0'));
    return `(GMT${delta > 0 ? '+' : '-'}${hours}:${rest}) ${label}`;
  }
}
