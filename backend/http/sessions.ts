import { randomUUID } from 'node:crypto';
import type { Session } from '../../src/data/user/user.wire';
import type { DemoUser } from '../users/demo-user';

const SESSION_DAYS = 30;

const encode = (record: object): string => Buffer.from(JSON.stringify(record)).toString('base64url');

/** Who is signed in with which access token. */
export class Sessions {
  private readonly users = new Map<string, DemoUser>();

  /** The token is a JSON Web Token in form, since the client reads the e-mail address from its payload. */
  open(user: DemoUser): Session {
    const accessToken = [
      encode({ alg: 'none', typ: 'JWT' }),
      encode({ email: user.email }),
      randomUUID(),
    ].join('.');
    this.users.set(accessToken, user);
    user.portfolio.signedIn();
    return {
      accessToken,
      expiresAt: new Date(Date.now() + SESSION_DAYS * 86_400_000).toISOString(),
      tokenType: 'Bearer',
      userId: user.id,
    };
  }

  find(headers: Headers): DemoUser | undefined {
    return this.users.get(tokenOf(headers));
  }

  close(headers: Headers): void {
    this.users.delete(tokenOf(headers));
  }

  closeAllOf(user: DemoUser): void {
    for (const [token, owner] of this.users) if (owner === user) this.users.delete(token);
  }

  expireAll(): void {
    this.users.clear();
  }
}

function tokenOf(headers: Headers): string {
  return headers.get('Authorization')?.split(' ')[1] ?? '';
}
