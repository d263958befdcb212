import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/** For addresses and hashes, which people recognise by both ends. */
@Pipe({ name: 'ellipsedInMiddle' })
export class EllipsedInMiddlePipe implements PipeTransform {
  transform<Text extends string | null | undefined>(text: Text, maxLength = 15): Text | string {
    if (!text || text.length < maxLength) return text;
    const count = Math.floor((maxLength - 3) / 2);
    return `${text.slice(0, count)}...${text.slice(text.length - count)}`;
  }
}
