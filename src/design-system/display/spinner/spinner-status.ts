/** What the loading spinner tells. */
export enum DsSpinnerStatus {
  Loading = 'Loading',
  Complete = 'Complete',
  Error = 'Error',
}
