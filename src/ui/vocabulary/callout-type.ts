/** What a message box tells: its colours and icon follow from it. */
export enum CalloutType {
  Primary = 'primary',
  Error = 'error',
  Warning = 'warning',
  Success = 'success',
}
