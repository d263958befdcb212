/** Stands in for what a real user reads in an app or a mail; the server prints all of it at the start. */
export const SECRETS = {
  oneTimeCode: '123456',
  /** Behaves as if the second step of the sign-in took too long. */
  lateCode: '000000',
  recoveryCode: 'QLRY-7F3K-9M2P',
  magicLink: 'demo-link',
  resetToken: 'demo-reset',
};
