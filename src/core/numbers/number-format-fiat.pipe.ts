import type { PipeTransform } from '@angular/core';
import { Injectable, Pipe, inject } from '@angular/core';
import { getCurrencySymbol } from '../currencies/currencies';
import { LocalizationService } from '../localisation/localization.service';
import type { NumberInput, SignDisplay, TickerPosition } from './number-format';
import { FULL_PRECISION_DIGITS, addTicker, formatAmount, isMissing } from './number-format';

@Injectable({ providedIn: 'root' })
@Pipe({ name: 'numberFormatFiat', pure: false })
export class NumberFormatFiatPipe implements PipeTransform {
  private readonly localizationService = inject(LocalizationService);

  /** The ticker `true` stands for the symbol of the user's own currency. */
  transform(
    value: NumberInput,
    fullPrecision = false,
    ticker?: string | boolean | null,
    signDisplay: SignDisplay = 'auto',
    notation: Intl.NumberFormatOptions['notation'] = 'standard',
    tickerPosition: TickerPosition = 'after',
    {
      minimumFractionDigits = 2,
      maximumFractionDigits = fullPrecision ? FULL_PRECISION_DIGITS : 2,
    }: { minimumFractionDigits?: number; maximumFractionDigits?: number } = {},
  ): string {
    if (isMissing(value)) return '';
    const text = formatAmount(value, this.localizationService.getUserLocale(), {
      minimumFractionDigits,
      maximumFractionDigits,
      signDisplay,
      notation,
    });
    return addTicker(text, ticker === true ? this.getUserSymbol() : ticker || '', tickerPosition);
  }

  private getUserSymbol(): string {
    const asset = this.localizationService.getUserAsset();
    return asset ? getCurrencySymbol(asset.ticker) : '';
  }
}
