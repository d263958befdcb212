import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';

/** For templates, which have no "in". */
@Pipe({ name: 'hasProperty' })
export class HasPropertyPipe implements PipeTransform {
  transform(record: object | null | undefined, key: string): boolean {
    return record != null && key in record;
  }
}
