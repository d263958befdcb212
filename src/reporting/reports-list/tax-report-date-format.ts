/** In the pattern of `zonedDateFormat`: reports show their time in the user's zone, whatever the phone's is. */
export const TAX_REPORT_DATE_FORMAT = 'DD.MM.YYYY - HH:mm';
