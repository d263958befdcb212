import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { LocalizationService } from '../localisation/localization.service';
import { formatOnDevice } from './dates';

/** For the time-series chart, whose axis runs on the device's clock and not on the user's. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'unixTimeFormat' })
export class UnixTimeFormatPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  transform(seconds: number, form?: string | null): string {
    const pattern = this.localizationService.getLocalizedDateWithTimeFormat(form === 'full');
    return formatOnDevice(seconds * 1000, pattern);
  }
}
