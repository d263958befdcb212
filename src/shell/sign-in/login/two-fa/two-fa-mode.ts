export enum TwoFaMode {
  TOKEN = 'TOKEN',
  RECOVERY_CODE = 'RECOVERY_CODE',
}
