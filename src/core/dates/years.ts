/** The years that can be reported, newest first. */
export function getYears(fromYear = 2011, until: 'current' | 'next' = 'current'): number[] {
  const newest = new Date().getFullYear() + (until === 'next' ? 1 : 0);
  return Array.from({ length: Math.max(0, newest - fromYear + 1) }, (_, index) => newest - index);
}

/** The tax year that runs today, named after the calendar year in which it begins: in Britain on 6 April. */
export function getTaxYear(country: string | null | undefined): number {
  const today = new Date();
  const year = today.getFullYear();
  return country?.toLowerCase() === 'gb' && today < new Date(year, 3, 6) ? year - 1 : year;
}
