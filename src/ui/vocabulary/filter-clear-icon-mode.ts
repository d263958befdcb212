/** When the search field of a filter offers to empty it. */
export enum FilterClearIconMode {
  ON_FOCUS = 'on-focus',
  ON_VALUE = 'on-value',
  ALWAYS = 'always',
}
