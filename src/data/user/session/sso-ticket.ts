import { isUsableSession } from './authorization';
import type { SignIn } from './session';

/** What the server packs into the first part of the token that a single sign-on leads back with. */
export interface SsoTicket extends SignIn {
  isNewUser?: boolean;
}

/** Reads a token with the layout of a JSON Web Token: JSON in UTF-8, written in the base64 of addresses. */
export function readSsoTicket(token: string | null): SsoTicket {
  if (!token) {
    throw new Error('No token found when redirecting after SSO login');
  }
  const [part = ''] = token.split('.');
  const bytes = atob(part.replace(/-/g, '+').replace(/_/g, '/'));
  const text = new TextDecoder().decode(Uint8Array.from(bytes, byte => byte.charCodeAt(0)));
  const { accessToken, expiresAt, tokenType, userId, isNewUser } = JSON.parse(text) as SsoTicket;
  const ticket = { accessToken, expiresAt, tokenType, userId, isNewUser, isAgent: false };
  if (!isUsableSession(ticket)) {
    throw new Error('The token of the SSO login holds no usable session');
  }
  return ticket;
}
