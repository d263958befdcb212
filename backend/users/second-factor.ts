import { randomUUID } from 'node:crypto';
import type { TwoFaInitAnswer } from '../../src/data/user/user.wire';
import { Refusal } from '../http/refusal';
import type { DemoUser } from './demo-user';
import { enrolmentWith } from './enrolment';
import { createSetupKey, isCodeOf } from './one-time-codes';
import { refuse } from './refusals';
import { SECRETS } from './secrets';

const COOKIE = 'trusted-device';
const TRUSTED_SECONDS = 30 * 86_400;

/**
 * The second step of the sign-in: who still has to give a code, and which browsers need not. The printed code
 * is always right; so is that of an authenticator app.
 */
export class SecondFactor {
  /** Keys of the users' authenticator apps. */
  private readonly keys = new Map<DemoUser, string>();
  /** Keys that were shown and wait for their first code. */
  private readonly newKeys = new Map<DemoUser, string>();
  private readonly pending = new Map<string, DemoUser>();
  private readonly trusted = new Map<string, DemoUser>();

  isNeeded(user: DemoUser, headers: Headers): boolean {
    return user.settings.twoFaEnabled && this.trusted.get(cookieOf(headers)) !== user;
  }

  /** Each time with a key of its own; the one before is worthless then. */
  enrol(user: DemoUser): TwoFaInitAnswer {
    const key = createSetupKey();
    this.newKeys.set(user, key);
    return enrolmentWith(key);
  }

  turnOn(user: DemoUser, code: string, headers: Headers): void {
    const key = this.newKeys.get(user);
    check(code, key, headers);
    user.settings.twoFaEnabled = true;
    if (key) this.keys.set(user, key);
    this.newKeys.delete(user);
  }

  turnOff(user: DemoUser, code: string, headers: Headers): void {
    check(code, this.keys.get(user), headers);
    user.settings.twoFaEnabled = false;
    this.keys.delete(user);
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
    if (!isTurnedOff) check(code, this.keys.get(user), headers);
    this.pending.delete(loginToken);
    if (isTurnedOff) user.settings.twoFaEnabled = false;
    return { user, isTurnedOff };
  }

  /** A cookie that spares this browser the code; it reaches only pages on this server's own origin. */
  trust(user: DemoUser): string {
    const id = randomUUID();
    this.trusted.set(id, user);
    return `${COOKIE}=${id}; Path=/; Max-Age=${TRUSTED_SECONDS}; HttpOnly; SameSite=Lax`;
  }
}

function check(code: string, key: string | undefined, headers: Headers): void {
  const isRight = code === SECRETS.oneTimeCode || (key !== undefined && isCodeOf(key, code));
  if (!isRight) throw refuse(422, 'wrongCode', headers);
}

function cookieOf(headers: Headers): string {
  return new RegExp(`${COOKIE}=([^;]+)`).exec(headers.get('Cookie') ?? '')?.[1] ?? '';
}
