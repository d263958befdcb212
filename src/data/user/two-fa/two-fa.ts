import type { SignIn } from '@data/user/session/session';

/** What a user needs to set up an authenticator app. */
export interface TwoFaInit {
  /** An image source. */
  qrcode: string;
  /** The same key as text, for typing in. */
  code: string;
  /** Opens the account once when the authenticator app is lost. */
  recoveryKey: string;
}

export interface EnableTwoFaRequest {
  /** A one-time code. */
  token: string;
}

export interface DisableTwoFaRequest extends EnableTwoFaRequest {
  password: string;
}

export interface AuthenticateTwoFaRequest {
  /** A one-time code or the recovery code. */
  token: string;
  /** Names the sign-in that waits for the code. */
  loginToken: string;
  doNotAskAgain: boolean;
}

export interface TwoFaSignIn extends SignIn {
  /** The recovery code was used: it has switched the second factor off. */
  twoFaForceDisabled?: boolean | null;
}
