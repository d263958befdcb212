import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { LocalizationService } from '../localisation/localization.service';
import type { NumberInput } from './number-format';
import { formatNumber, isMissing } from './number-format';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'numberFormat', pure: false })
export class NumberFormatPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  transform(
    value: NumberInput,
    minimumFractionDigits = 2,
    maximumFractionDigits = 12,
    suffix?: string | null,
  ): string {
    if (isMissing(value)) return '';
    const digits = { minimumFractionDigits, maximumFractionDigits };
    const text = formatNumber(value, this.localizationService.getUserLocale(), digits);
    return suffix ? `${text} ${suffix}` : text;
  }
}
