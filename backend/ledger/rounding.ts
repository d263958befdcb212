function roundTo(value: number, factor: number): number {
  const rounded = Math.round(Math.abs(value) * factor * (1 + Number.EPSILON)) / factor;
  return value < 0 && rounded !== 0 ? -rounded : rounded;
}

/**
 * Every value is rounded to cents where it arises, and sums are taken of rounded values: so the rows of any
 * screen add up to the totals of any other.
 */
export function cents(value: number): number {
  return roundTo(value, 100);
}

/** Amounts have the eight decimals of the coins. */
export function units(value: number): number {
  return roundTo(value, 100_000_000);
}

export function percent(part: number, whole: number): number {
  return whole === 0 ? 0 : roundTo((part / whole) * 100, 10_000);
}

export function sumCents<T>(items: Iterable<T>, valueOf: (item: T) => number): number {
  let sum = 0;
  for (const item of items) {
    sum += valueOf(item);
  }
  return cents(sum);
}

/** Splits a value by weights into cents that add up to it exactly. */
export function splitCents(value: number, weights: number[]): number[] {
  const whole = weights.reduce((sum, weight) => sum + weight, 0);
  let seen = 0;
  let given = 0;
  return weights.map(weight => {
    seen += weight;
    const upToHere = cents(whole === 0 ? 0 : (value * seen) / whole);
    const part = cents(upToHere - given);
    given = upToHere;
    return part;
  });
}
