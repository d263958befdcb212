/** The years that can be reported, newest first. */
export function getYears(fromYear = 2011, until: 'current' | 'next' = 'current'): number[] {
  const newest = new Date().getFullYear() + (until === 'next' ? 1 : 0);
  return Array.from({ length: Math.max(0, newest - fromYear + 1) }, (_, index) => newest - index);
}
