import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { LocalizationService } from '../localisation/localization.service';
import type { DateInput } from './dates';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'zonedDateTimeFormat', pure: false })
export class ZonedDateTimeFormatPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  /** The form "full" adds the seconds. */
  transform(date: DateInput | null | undefined, form?: string | null, pattern?: string | null): string {
    return this.localizationService.formatDate(
      date,
      pattern || this.localizationService.getLocalizedDateWithTimeFormat(form === 'full'),
    );
  }
}
