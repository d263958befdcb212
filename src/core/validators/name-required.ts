import type { AbstractControl, ValidationErrors } from '@angular/forms';

/** Blanks alone are no name. */
export const nameRequired = ({ value }: AbstractControl<string | null>): ValidationErrors | null =>
  value?.trim() ? null : { required: true };
