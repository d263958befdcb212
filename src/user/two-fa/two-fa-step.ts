/** The steps of switching the second factor on. */
export enum TwoFaStep {
  QR_CODE = 'QR_CODE',
  RECOVERY_CODE = 'RECOVERY_CODE',
}
