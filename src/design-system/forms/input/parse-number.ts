const DECIMAL = /^[+-]?(\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?$/i;

/** The number that a text names with a decimal point; any other text, the empty one too, comes back unchanged. */
export function parseNumber(text: string): string | number {
  return DECIMAL.test(text) ? Number(text) : text;
}
