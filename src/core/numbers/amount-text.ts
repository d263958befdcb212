import { formatNumber } from './number-format';
import { toPlainNumberString } from './numbers';

/** One to three digits, the first no 0, and exactly three behind the mark. */
const GROUPED = /^[+-]?[1-9]\d{0,2}[.,]\d{3}$/;

/** What a language writes before decimals. */
export const getDecimalMark = (language: string): string => formatNumber(0.5, language, {}).charAt(1);

/** Up to the end of the first number. Blanks and apostrophes group its whole digits; tabs and line breaks end it. */
const FIRST_AMOUNT = /^\D*(?:[1-9]\d{0,2}(?:(?:[^\S\t\r\n]|['’])\d{3}(?!\d))+)?[\d.,]*(?:e[+-]?\d+)?/i;

/** Leaves out what was copied along: the point of "Fr.12.50", and other numbers behind, as in "12.50 1INCH". */
export const cutToAmount = (text: string): string =>
  FIRST_AMOUNT.exec(text.replace(/(\p{L})[.,]/gu, '$1'))?.[0] ?? '';

/**
 * Takes out what can't belong to an amount: currencies, blanks and marks that end a word, as in "Fr. 12.50". Behind an
 * exponent's beginning at the end, the next key may be its digit.
 */
export function cleanAmount(text: string): string {
  return text
    .replace(/(\d)[.,]?(e(?=[+-]?(?:\d|$)))|[^\d.,+-]|[.,](?=[^\d.,])/gi, '$1$2')
    .replace(/((?:^|e)[+-])|[+-]/gi, '$1');
}

/**
 * The amount that people mean by a text, written with a point before its decimals and without grouping. A mark alone
 * may be either: these are the ones that stand before decimals for sure.
 */
export function readAmount(text: string, decimalMarks: readonly string[]): string {
  // What has no digit behind it is a slip, or waits for the next key.
  const amount = text.replace(/e[+-]?$|[.,](?!\d)/gi, '');
  const marks = amount.match(/[.,]/g) ?? [];
  const last = marks.at(-1);
  if (!last) return amount;
  const isGrouping =
    marks.length > 1
      ? marks.every(mark => mark === last)
      : !decimalMarks.includes(last) && GROUPED.test(amount);
  if (isGrouping) return amount.replaceAll(last, '');
  const point = amount.lastIndexOf(last);
  const whole = amount
    .slice(0, point)
    .replace(/[.,]/g, '')
    .replace(/^[+-]?$/, '$&0');
  return `${whole}.${amount.slice(point + 1)}`;
}

/**
 * Writes such an amount for an input: with the mark of the language, without grouping and with all its digits. What
 * could pass for thousands gets one more.
 */
export const writeAmount = (amount: string, language: string): string =>
  toPlainNumberString(amount).replace(GROUPED, '$&0').replace('.', getDecimalMark(language));
