/** What the second step takes: a code of the authenticator app, or the one for those who lost it. */
export enum TwoFaMode {
  TOKEN = 'TOKEN',
  RECOVERY_CODE = 'RECOVERY_CODE',
}
