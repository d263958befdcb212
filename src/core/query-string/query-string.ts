type Scalar = string | number | boolean;
type QueryValue = Scalar | readonly Scalar[] | null | undefined;

/**
 * The query of a list request or of one of our own pages, without "?". Null, undefined and "" are left out;
 * 0, false and [] are kept. A list travels as one value, its elements joined by commas.
 */
export function buildQueryString<Query extends Partial<Record<keyof Query, QueryValue>>>(
  query: Query,
): string {
  return Object.entries<QueryValue>(query)
    .filter(([, value]) => value != null && value !== '')
    .map(([key, value]) => `${key}=${encodeURIComponent(String(value))}`)
    .join('&');
}

/**
 * Reads what `buildQueryString` wrote. Everything comes back as text, and a list of one element as that element
 * alone: the reader knows which keys hold numbers and lists.
 */
export function parseQueryString(text?: string | null): Record<string, string | string[]> {
  const pairs = (text ?? '').split('&').flatMap(part => {
    // Only the first "=" separates: a sign-in code may hold more of them.
    const [key = '', ...rest] = part.split('=');
    const value = decode(rest.join('='));
    return value ? [[key, value.includes(',') ? value.split(',') : value] as const] : [];
  });
  return Object.fromEntries(pairs);
}

/** People paste and shorten addresses: a text with a broken escape is worth more than a crash. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
