export type SignDisplay = 'auto' | 'always' | 'exceptZero' | 'never';
export type TickerPosition = 'before' | 'after';

/** The most digits after the point that the platform writes. */
export const FULL_PRECISION_DIGITS = 20;

// Creating a formatter takes a phone far longer than using it, and lists show hundreds of numbers.
const formatters = new Map<string, Intl.NumberFormat>();

/** Back ends send some numbers as text. */
export type NumberInput = number | string | null | undefined;

export const isMissing = (value: NumberInput): value is '' | null | undefined =>
  value == null || value === '';

export function formatNumber(
  value: number | string,
  locale: string,
  options: Intl.NumberFormatOptions,
): string {
  const key = locale + JSON.stringify(options);
  const formatter = formatters.get(key) ?? new Intl.NumberFormat(locale, options);
  formatters.set(key, formatter);
  // The sum takes the sign from a zero that comes with one.
  const number = Number(value) + 0;
  const text = formatter.format(number);
  // "-0.00" reads like a loss.
  return number < 0 && text === formatter.format(-0) ? formatter.format(0) : text;
}

export function formatAmount(
  value: number | string,
  locale: string,
  options: Intl.NumberFormatOptions,
): string {
  const text = formatNumber(value, locale, options);
  // Where every digit is asked for, the tiniest holding must not read as nothing.
  const isLost =
    options.maximumFractionDigits === FULL_PRECISION_DIGITS &&
    Number(value) !== 0 &&
    text === formatNumber(0, locale, options);
  return isLost ? String(value) : text;
}

/** Money has two decimals. What is worth little needs more, up to three digits that count. */
export const countPriceDecimals = (price: NumberInput): number =>
  Math.min(Math.max(2 - Math.floor(Math.log10(Math.abs(Number(price)))), 2), FULL_PRECISION_DIGITS);

export function addTicker(text: string, ticker: string | null | undefined, position: TickerPosition): string {
  if (!ticker) return text;
  return position === 'before' ? `${ticker} ${text}` : `${text} ${ticker}`;
}
