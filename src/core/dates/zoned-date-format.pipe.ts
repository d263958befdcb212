import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { LocalizationService } from '../localisation/localization.service';
import type { DateInput } from './dates';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'zonedDateFormat', pure: false })
export class ZonedDateFormatPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  transform(date: DateInput | null | undefined, pattern?: string | null): string {
    return this.localizationService.formatDate(
      date,
      pattern || this.localizationService.getLocalizedDateFormat(),
    );
  }
}
