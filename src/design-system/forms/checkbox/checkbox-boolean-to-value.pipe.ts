import type { PipeTransform } from '@angular/core';
import { Pipe } from '@angular/core';
import { DsCheckedState } from '@design-system/tokens/tokens';

/** The state of a checkbox for a boolean that may not be known yet. */
@Pipe({ name: 'checkboxBooleanToValue' })
export class CheckboxBooleanToValuePipe implements PipeTransform {
  transform(value: unknown, { inverted } = { inverted: false }): DsCheckedState {
    if (value === undefined) return DsCheckedState.INTERMEDIATE;
    return !!value === inverted ? DsCheckedState.UNCHECKED : DsCheckedState.CHECKED;
  }
}
