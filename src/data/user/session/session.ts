import type { EnvironmentRecord } from '@core/environment/environment-record';
import type { UserStatus } from '@core/navigation/navigation-routes';
import type { Id } from '@data/shared.wire';

/** What every way of signing in ends with. */
export interface SessionTicket {
  accessToken: string;
  expiresAt: string;
  tokenType: string;
  userId?: Id | null;
}

/** A session to begin; not every way of signing in tells the e-mail address. */
export interface SignIn extends SessionTicket {
  email?: string | null;
  isAgent?: boolean | null;
}

/** The sign-in goes on with a second factor. */
export interface TwoFaHandOff {
  loginToken: string;
  twoFaForceDisabled: boolean;
}

export type LoginResult = (SessionTicket & { email: string }) | TwoFaHandOff;

export interface LoginCredentials {
  email: string;
  password: string;
  /** Whom to sign in as; for agents. */
  loginAsEmail?: string;
  app: EnvironmentRecord['app'];
}

/** Who is signed in. */
export interface AuthSession {
  email: string;
  accessToken: string;
  tokenType: string;
  expiresAt: string;
  userId: string;
  /** The device's time at the sign-in, in milliseconds; only where it was past the end of the session already. */
  wrongClock?: number;
}

/** What was typed on one of the signed-out pages; the next one starts with it. */
export interface CredentialsForm {
  email: string;
  password: string;
}

export interface LogoutOptions {
  /** Tells the sign-in page why the user is there. */
  status?: UserStatus;
  skipRedirect?: boolean;
}
