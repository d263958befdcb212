/**
 * Sorts items into groups by key, with groups in order of first appearance and items in their
 * original order, and picks items from a list in rotation.
 */
export function groupBy<T, K>(items: Iterable<T>, keyOf: (item: T) => K): Map<K, T[]> {
  const groups = new Map<K, T[]>();
  for (const item of items) {
    const key = keyOf(item);
    const group = groups.get(key);
    if (group) {
      group.push(item);
    } else {
      groups.set(key, [item]);
    }
  }
  return groups;
}

/** The items one after the other, and again from the first. */
export function inTurn<T>(items: readonly T[], index: number): T {
  // With three items, index 4 gives the second. For an empty list the remainder is NaN, so the
  // lookup finds nothing and the error follows.
  const item = items[index % items.length];
  if (item === undefined) {
    throw new Error('There is nothing to take turns');
  }
  return item;
}
