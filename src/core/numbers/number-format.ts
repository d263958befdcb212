export type SignDisplay = 'auto' | 'always' | 'exceptZero' | 'never';
export type TickerPosition = 'before' | 'after';

/** The most digits after the point that the platform writes. */
export const FULL_PRECISION_DIGITS = 20;

// Creating a formatter takes a phone far longer than using it, and lists show hundreds of numbers.
const formatters = new Map<string, Intl.NumberFormat>();

export function formatNumber(value: number, locale: string, options: Intl.NumberFormatOptions): string {
  const key = locale + JSON.stringify(options);
  const formatter = formatters.get(key) ?? new Intl.NumberFormat(locale, options);
  formatters.set(key, formatter);
  // Back ends also send a zero with a sign, and "-0.00" reads like a loss.
  return formatter.format(value + 0);
}

export function formatAmount(value: number, locale: string, options: Intl.NumberFormatOptions): string {
  const text = formatNumber(value, locale, options);
  // Where every digit is asked for, the tiniest holding must not read as nothing.
  const isLost =
    options.maximumFractionDigits === FULL_PRECISION_DIGITS &&
    value > 0 &&
    text === formatNumber(0, locale, options);
  return isLost ? String(value) : text;
}

export function addTicker(text: string, ticker: string | null | undefined, position: TickerPosition): string {
  if (!ticker) return text;
  return position === 'before' ? `${ticker} ${text}` : `${text} ${ticker}`;
}
