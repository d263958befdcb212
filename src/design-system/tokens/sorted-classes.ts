/** For tests: the framework binds classes in an order of its own, so both sides are compared sorted. */
export function sortedClasses(classes: string | Element): string {
  const names = typeof classes === 'string' ? classes.split(' ') : [...classes.classList];
  return [...new Set(names)].sort().join(' ');
}
