import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import { isIntegrationGroupType } from './integration-type';

@Pipe({ name: 'isIntegrationGroup' })
export class IsIntegrationGroupPipe implements PipeTransform {
  transform(type: string | null | undefined): boolean {
    return isIntegrationGroupType(type);
  }
}
