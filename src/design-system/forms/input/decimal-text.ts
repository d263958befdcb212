/**
 * What an amount field shows for a typed text: digits and one decimal point, for which a comma does as well. Phones
 * offer the comma of their own language, and a native number field of an English browser makes 5 of "0,5".
 */
export function toTypedDecimal(text: string): string {
  const clean = text.replace(/,/g, '.').replace(/[^\d.e+-]|(?<!\d\.?)e|e(?![+-]?\d)/gi, '');
  const point = clean.indexOf('.');
  return clean.slice(0, point + 1) + clean.slice(point + 1).replace(/\./g, '');
}

/** The same for a pasted text, which may group its thousands: the last mark is the decimal point, unless it repeats. */
export function toPastedDecimal(text: string): string {
  const marks = text.match(/[.,]/g) ?? [];
  const last = marks.at(-1);
  if (!last || marks.length === 1) return toTypedDecimal(text);
  const isGrouping = marks.every(mark => mark === last);
  const end = isGrouping ? text.length : text.lastIndexOf(last);
  return toTypedDecimal(text.slice(0, end).replace(/[.,]/g, '') + text.slice(end));
}

/**
 * Takes the grouping mark out of a text that just got a mark of the other kind: with that, the point in "1.234," never
 * was one. A text that groups nothing comes back unchanged.
 */
export function removeGrouping(text: string): string {
  return text.replace(/^([+-]?[1-9]\d{0,2})\.((?:\d{3})+)(?=[.,])/, '$1$2');
}
