import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '../localisation/localization.service';
import { FileSizePipe } from './file-size.pipe';
import { NumberFormatCryptoPipe } from './number-format-crypto.pipe';
import { NumberFormatFiatPipe } from './number-format-fiat.pipe';
import { NumberFormatPipe } from './number-format.pipe';

type Fiat = Parameters<NumberFormatFiatPipe['transform']>;
type Crypto = Parameters<NumberFormatCryptoPipe['transform']>;

describe('numbers as the user reads them', () => {
  const use = (language: string, ticker: string) =>
    TestBed.inject(LocalizationService).setUserLocaleAndTimezoneAndAsset(language, null, { ticker });

  it.each<[Fiat, string]>([
    [[null], ''],
    [[1234.5], '1,234.50'],
    [[1.005], '1.01'],
    [[-2.345], '-2.35'],
    [[1e21], '1,000,000,000,000,000,000,000.00'],
    [[0.004], '0.00'],
    [[-0], '0.00'],
    [[-0.004], '0.00'],
    [[-0.004, false, '', 'always'], '+0.00'],
    [[-0.005], '-0.01'],
    [[-400, false, '', 'auto', 'compact'], '-400.00'],
    [['100'], '100.00'],
    [['-1234.5', false, 'EUR'], '-1,234.50 EUR'],
    [[''], ''],
    [[0.000001, true], '0.000001'],
    [[1e-21, true, 'EUR'], '1e-21 EUR'],
    [[-1e-21, true, 'EUR'], '-1e-21 EUR'],
    [[1234.5, false, true], '1,234.50 €'],
    [[1234.5, false, true, 'auto', 'standard', 'before'], '€ 1,234.50'],
    [[5, false, false, 'always'], '+5.00'],
    [[0, false, '', 'exceptZero'], '0.00'],
    [[-5, false, null, 'never'], '5.00'],
    [
      [
        1234.56,
        false,
        'X',
        'auto',
        'standard',
        'after',
        { minimumFractionDigits: 0, maximumFractionDigits: 0 },
      ],
      '1,235 X',
    ],
    [[1_234_567, false, '', 'auto', 'compact'], '1.23M'],
  ])('writes the amount of money %j as "%s"', (values, text) => {
    use('en', 'EUR');
    expect(TestBed.inject(NumberFormatFiatPipe).transform(...values)).toBe(text);
  });

  it('follows the language, and names a currency without a symbol', () => {
    use('de', 'CHF');
    expect(TestBed.inject(NumberFormatFiatPipe).transform(1234.5, false, true)).toBe('1.234,50 CHF');
    expect(TestBed.inject(NumberFormatPipe).transform(1200000.5)).toBe('1.200.000,50');
  });

  it.each<[Crypto, string]>([
    [[undefined], ''],
    [[2], '2.00'],
    [[0.123456789], '0.12345679'],
    [[0.000000001], '0.00'],
    [[0.000000001, true], '0.000000001'],
    [['-0.000000001'], '0.00'],
    [[1e-21, true, 'ETH', 'always'], '1e-21 ETH'],
    [[2, false, 'ETH', 'always', 'before'], 'ETH +2.00'],
  ])('writes the amount of coins %j as "%s"', (values, text) =>
    expect(TestBed.inject(NumberFormatCryptoPipe).transform(...values)).toBe(text),
  );

  it('writes other numbers with as many digits as asked', () => {
    const pipe = TestBed.inject(NumberFormatPipe);
    expect([
      pipe.transform(1234.5678),
      pipe.transform(1234.5678, 0, 0, '%'),
      pipe.transform(-0.4, 0, 0),
      pipe.transform('100'),
      pipe.transform(null),
    ]).toEqual(['1,234.5678', '1,235 %', '0', '100.00', '']);
  });

  it.each([
    [0, '0.00 B'],
    [500, '500.00 B'],
    [1536, '1.50 KB'],
    [1_048_575, '1.00 MB'],
    [1024 ** 6, '1024.00 PB'],
    [Infinity, '?'],
    [undefined, '?'],
  ])('writes %j bytes as "%s"', (bytes, text) => expect(new FileSizePipe().transform(bytes)).toBe(text));
});
