import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { LocalizationService } from '../localisation/localization.service';
import type { NumberInput, SignDisplay, TickerPosition } from './number-format';
import { FULL_PRECISION_DIGITS, addTicker, formatAmount, isMissing } from './number-format';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'numberFormatCrypto', pure: false })
export class NumberFormatCryptoPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  transform(
    value: NumberInput,
    fullPrecision = false,
    ticker?: string | null,
    signDisplay: SignDisplay = 'auto',
    tickerPosition: TickerPosition = 'after',
  ): string {
    if (isMissing(value)) return '';
    const text = formatAmount(value, this.localizationService.getUserLocale(), {
      minimumFractionDigits: 2,
      maximumFractionDigits: fullPrecision ? FULL_PRECISION_DIGITS : 8,
      signDisplay,
    });
    return addTicker(text, ticker, tickerPosition);
  }
}
