import type { User } from '../../src/data/user/user.wire';
import { Portfolio } from '../ledger/portfolio';

/** One account of the local back end with everything that belongs to it; lives in memory only. */
export class DemoUser {
  email: string;
  password: string;
  /** What "GET /v1/users" answers; `settings.asset` is the reporting currency. */
  settings: User;
  portfolio: Portfolio;
  /** Votes for exchanges and chains of the catalogue: "exchange:140" to the id of the vote. */
  readonly votes = new Map<string, string>();
  /** The last sign-in, in milliseconds; 0 before the first one. */
  signedInAt = 0;

  constructor(
    readonly id: string,
    account: { email: string; password: string; settings: User; portfolio: Portfolio },
  ) {
    this.email = account.email;
    this.password = account.password;
    this.settings = account.settings;
    this.portfolio = account.portfolio;
  }
}
