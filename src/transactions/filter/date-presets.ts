/** The last years and the last days, as this device's calendar counts them: name, first and last moment. */
export function getDatePresets(now: Date): Record<string, [Date, Date]> {
  const thisYear = now.getFullYear();
  const years = [3, 2, 1, 0].map(ago => thisYear - ago);
  const monthAgo = new Date(now);
  monthAgo.setDate(now.getDate() - 29);
  return {
    ...Object.fromEntries(
      years.map(year => [year, [new Date(year, 0, 1), new Date(year, 11, 31, 23, 59, 59, 999)]]),
    ),
    'datepicker.range.last30Days': [monthAgo, now],
  };
}
