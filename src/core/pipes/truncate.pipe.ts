import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe } from '@angular/core';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'truncate' })
export class TruncatePipe implements PipeTransform {
  transform(text: string | null | undefined, start: number, end?: number): string {
    if (!text) return '';
    const part = text.substring(start, end);
    return part.length < text.length ? `${part}...` : part;
  }
}
