/** Halves go up, also below zero: -2.5 gives -2. */
export function roundTo(value: number, digits: number, base = 10): number {
  const factor = base ** digits;
  return Math.round(value * factor) / factor;
}

/** Tells whether an amount of money would be shown as zero. */
export const isRoundedZero = (value: number): boolean => Math.abs(value) < 0.005;

/** Writes a number for an input: people can't read 1.5e-7, and number inputs may refuse it. */
export function toPlainNumberString(value: number | string): string {
  const text = String(value);
  const [, sign = '', whole = '', fraction = '', exponent] =
    /^([+-]?)(\d+)(?:\.(\d*))?e([+-]?\d+)$/i.exec(text) ?? [];
  if (!exponent) return text;
  const digits = whole + fraction;
  const point = whole.length + Number(exponent);
  if (point <= 0) return `${sign}0.${'0'.repeat(-point)}${digits}`;
  const [before, after] = [digits.slice(0, point).padEnd(point, '0'), digits.slice(point)];
  return after ? `${sign}${before}.${after}` : sign + before;
}
