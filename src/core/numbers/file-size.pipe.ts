import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

const UNITS = ['B', 'KB', 'MB', 'GB', 'TB', 'PB'];

@Pipe({ name: 'fileSize' })
export class FileSizePipe implements PipeTransform {
  transform(bytes: number | null | undefined, decimals = 2): string {
    if (bytes == null || !Number.isFinite(bytes)) return '?';
    let size = bytes;
    let unit = 0;
    // Compared as written: 1,048,575 bytes would round to 1024.00 KB.
    while (Number(size.toFixed(decimals)) >= 1024 && unit < UNITS.length - 1) {
      size /= 1024;
      unit++;
    }
    return `${size.toFixed(decimals)} ${UNITS[unit] ?? ''}`;
  }
}
