import type { PipeTransform } from '@angular/core';
import { Pipe, inject } from '@angular/core';
import type { ValidationErrors } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';

/** Of an integration's name. */
export const MAX_NAME_LENGTH = 128;

/** What is wrong with an integration's name, or nothing. */
@Pipe({ name: 'integrationNameError', pure: false })
export class IntegrationNameErrorPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  transform(errors: ValidationErrors | null | undefined): string | undefined {
    if (errors?.required) return this.translate('input.depotName.error.required');
    if (errors?.maxlength) return this.translate('input.error.maxLength', { length: MAX_NAME_LENGTH });
    return undefined;
  }

  private translate(key: string, parameters?: Record<string, number>): string {
    return this.translateService.instant(key, parameters) as string;
  }
}
