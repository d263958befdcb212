/** Whether two records hold the same: compared member by member, where an absent member equals an undefined one. */
export function isEqual(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isObject(a) || !isObject(b) || Array.isArray(a) !== Array.isArray(b)) return false;
  if (a instanceof Date || b instanceof Date) {
    return a instanceof Date && b instanceof Date && a.getTime() === b.getTime();
  }
  if (hidesContent(a) || hidesContent(b)) return false;
  return [...new Set([...Object.keys(a), ...Object.keys(b)])].every(key => isEqual(a[key], b[key]));
}

/** What it holds is in none of its members. */
const hidesContent = (value: object): boolean =>
  value instanceof Map || value instanceof Set || value instanceof Blob;

const isObject = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null;
