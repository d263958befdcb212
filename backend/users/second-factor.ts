import { randomUUID } from 'node:crypto';
import { Refusal } from '../http/refusal';
import type { DemoUser } from './demo-user';
import { refuse } from './refusals';
import { SECRETS } from './secrets';

const COOKIE = 'trusted-device';
const TRUSTED_SECONDS = 30 * 86_400;

/** The second step of the sign-in: who still has to give a code, and which browsers need not. */
export class SecondFactor {
  private readonly pending = new Map<string, DemoUser>();
  private readonly trusted = new Map<string, DemoUser>();

  isNeeded(user: DemoUser, headers: Headers): boolean {
    return user.settings.twoFaEnabled && this.trusted.get(cookieOf(headers)) !== user;
  }

  start(user: DemoUser): string {
    const loginToken = randomUUID();
    this.pending.set(loginToken, user);
    return loginToken;
  }

  /** The recovery code also turns the second factor off, so that it can be set up again. */
  finish(loginToken: string, code: string, headers: Headers): { user: DemoUser; isTurnedOff: boolean } {
    const user = this.pending.get(loginToken);
    if (!user || code === SECRETS.lateCode) {
      this.pending.delete(loginToken);
      throw new Refusal(422, { errorKey: 'twoFaTimedOut' });
    }
    const isTurnedOff = code.trim().toUpperCase() === SECRETS.recoveryCode;
    if (!isTurnedOff) this.check(code, headers);
    this.pending.delete(loginToken);
    if (isTurnedOff) user.settings.twoFaEnabled = false;
    return { user, isTurnedOff };
  }

  check(code: string, headers: Headers): void {
    if (code !== SECRETS.oneTimeCode) throw refuse(422, 'wrongCode', headers);
  }

  /** A cookie that spares this browser the code; it reaches only pages on this server's own origin. */
  trust(user: DemoUser): string {
    const id = randomUUID();
    this.trusted.set(id, user);
    return `${COOKIE}=${id}; Path=/; Max-Age=${TRUSTED_SECONDS}; HttpOnly; SameSite=Lax`;
  }
}

function cookieOf(headers: Headers): string {
  return new RegExp(`${COOKIE}=([^;]+)`).exec(headers.get('Cookie') ?? '')?.[1] ?? '';
}
