import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { LocalizationService } from '../localisation/localization.service';
import type { DateInput } from './dates';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'zonedTimeFormat', pure: false })
export class ZonedTimeFormatPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  /** The form "full" adds the seconds. */
  transform(date: DateInput | null | undefined, form?: string | null): string {
    return this.localizationService.formatDate(
      date,
      this.localizationService.getLocalizedTimeFormat(form === 'full'),
    );
  }
}
