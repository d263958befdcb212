import type { User } from '../../src/data/user/user.wire';
import type { Advisory } from '../advisor/advisory';
import type { Portfolio } from '../ledger/portfolio';
import { Marketing } from './marketing';
import type { SharedAccess } from './shared-access';
import { Votes } from './votes';

interface Account {
  password: string;
  settings: User;
  createPortfolio: () => Portfolio;
  advisory: Advisory;
  sharedAccess: SharedAccess;
  /** Names of files below "/files/" with the history of a product that is no longer offered. */
  historyFiles?: string[];
}

/** One account of the local back end with everything that belongs to it; lives in memory only. */
export class DemoUser {
  password: string;
  /** What "GET /v1/users" answers; `settings.asset` is the reporting currency. */
  settings: User;
  readonly advisory: Advisory;
  readonly sharedAccess: SharedAccess;
  readonly historyFiles: string[];
  readonly marketing = new Marketing();
  readonly votes = new Votes();

  private readonly createPortfolio: () => Portfolio;
  private ownPortfolio?: Portfolio;

  constructor(account: Account) {
    this.password = account.password;
    this.settings = account.settings;
    this.createPortfolio = account.createPortfolio;
    this.advisory = account.advisory;
    this.sharedAccess = account.sharedAccess;
    this.historyFiles = account.historyFiles ?? [];
  }

  /** Written when it is first asked for: nobody waits for the data of users who never sign in. */
  get portfolio(): Portfolio {
    return (this.ownPortfolio ??= this.createPortfolio());
  }

  set portfolio(portfolio: Portfolio) {
    this.ownPortfolio = portfolio;
  }

  get id(): string {
    return String(this.settings.id);
  }

  get email(): string {
    return this.settings.email;
  }
}
