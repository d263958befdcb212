import { HttpContextToken } from '@angular/common/http';
import type { SessionTicket } from './session';

/** The "Authorization" header of a request that speaks for another session than the one of now. */
export const OTHER_AUTHORIZATION = new HttpContextToken<string | null>(() => null);

export const toAuthorization = ({ tokenType, accessToken }: Omit<SessionTicket, 'expiresAt'>): string =>
  `${tokenType} ${accessToken}`;

/**
 * Whether a session has all it needs, in characters that a header can carry. Links and the store of the browser hold
 * anything, and with a token that can't be sent every request would fail, from then on at each start.
 */
export const isUsableSession = (session: Partial<SessionTicket>): session is SessionTicket =>
  [session.accessToken, session.tokenType, session.expiresAt].every(
    text => typeof text === 'string' && /^[\x20-\x7e]+$/.test(text),
  );
