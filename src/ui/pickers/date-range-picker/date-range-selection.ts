/**
 * First and last moment of a span of days as time stamps without a zone. The servers take them as UTC: nobody's zone
 * moves a chosen day. Both are absent while no span is chosen.
 */
export interface DateRangeSelection {
  start?: string;
  end?: string;
}
