/** The first and the last millisecond of a tax year, without a zone. */
export interface ReportDateRange {
  dateStart: string;
  dateEnd: string;
}

export const getReportDateRange = (year: number, country: string): ReportDateRange =>
  country.toLowerCase() === 'gb'
    ? { dateStart: `${year}-04-06T00:00:00.000`, dateEnd: `${year + 1}-04-05T23:59:59.999` }
    : { dateStart: `${year}-01-01T00:00:00.000`, dateEnd: `${year}-12-31T23:59:59.999` };
