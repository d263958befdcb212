/** Earliest day of the date pickers, and the start of "all time". */
export const MIN_DATE = new Date('2010-01-01T00:00:00.000Z');

/** A time stamp without a zone, in the date library's pattern. */
export const DATE_TIME_ISO_FORMAT = 'YYYY-MM-DDTHH:mm:ss.SSS';

/** Patterns of the framework's own date formatting. */
export const TIME_HH_MM_SS = 'HH:mm:ss';
export const DATE_DD_MM_YYYY = 'dd.MM.yyyy';
