/**
 * What makes which data of the page load. A sale that was simulated is its own answer: the list follows its filter. The
 * start of a calculation loads nothing.
 */
export const RELOADS = {
  pageEntered: ['summary', 'assets', 'filterOptions'],
  /** One change, however much of it differs, loads the list once. */
  filterOrSortChanged: ['assets'],
  reset: ['summary', 'assets'],
  calculationSucceeded: ['summary', 'assets', 'filterOptions'],
  /** The figures stay those of the last calculation, but the summary now says that they are outdated. */
  transactionsChanged: ['summary'],
} as const;

export type ReloadTrigger = keyof typeof RELOADS;
export type UnrealizedData = (typeof RELOADS)[ReloadTrigger][number];

export const isReloadedBy = (data: UnrealizedData, trigger: ReloadTrigger): boolean =>
  (RELOADS[trigger] as readonly UnrealizedData[]).includes(data);
