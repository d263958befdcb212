/*
 * Keeps the accounts in one in-memory list, filled by the constructor and extended by `register`.
 * Both ways of making a user end in `add`, and both hand over a function that builds the portfolio
 * instead of the portfolio itself. Lookups go by address through `find` or, for links, by identity
 * through `linked`. Portfolios made here share the clock settings given to the constructor.
 */
import { randomUUID } from 'node:crypto';
import type { RegisterBody, User } from '../../src/data/user/user.wire';
import { Advisory } from '../advisor/advisory';
import { assetById, toAsset } from '../ledger/assets';
import type { PortfolioKind, PortfolioOptions } from '../ledger/portfolio';
import { Portfolio } from '../ledger/portfolio';
import type { Settings } from '../settings';
import { toLanguage } from '../texts/text-tables';
import { DemoUser } from './demo-user';
import { demoOrganizations, INVITATION, LONG_NAMED_ORGANIZATION, SharedAccess } from './shared-access';

export const DEMO_EMAIL = 'demo@example.com';
export const CODE_EMAIL = 'code@example.com';
export const NEW_EMAIL = 'new@example.com';
export const MANY_EMAIL = 'many@example.com';
export const BRITISH_EMAIL = 'london@example.com';
export const TRADER_EMAIL = 'trader@example.com';
export const UNCALCULATED_EMAIL = 'uncalculated@example.com';

/**
 * Laid over the investor defaults in `addInvestor`; whatever is absent here, such as the language,
 * keeps its default.
 */
const BRITISH_SETTINGS: Partial<User> = {
  firstname: 'Olivia',
  lastname: 'Hart',
  addressLine1: '14 Canal Street',
  city: 'London',
  zip: 'N1 7AB',
  country: 'GB',
  timezone: 'Europe/London',
  asset: toAsset(assetById('gbp'), ''),
};

/**
 * Only address, password and language are required, so the constructor can register an account
 * without the other fields of the form.
 */
type Registration = Pick<RegisterBody, 'email' | 'password' | 'language'> & Partial<RegisterBody>;

/** All accounts: those that are there from the start, and those that registered since. */
export class DemoUsers {
  private users: DemoUser[] = [];
  /**
   * Held as an object and not by address, so that `linked` still finds the account after its
   * address was changed.
   */
  private readonly demo: DemoUser;

  constructor(private readonly settings: Pick<Settings, 'password' | 'now' | 'seconds'>) {
    this.demo = this.addInvestor(DEMO_EMAIL, 'demo');
    this.addInvestor(CODE_EMAIL, 'demo').settings.twoFaEnabled = true;
    const many = this.addInvestor(MANY_EMAIL, 'many', {}, { isAdmin: false });
    // `preferences` is optional in `User`, hence the check, although `addInvestor` fills it in.
    if (many.settings.preferences) many.settings.preferences.hideBalancesLTValue = 5;
    many.sharedAccess.add(LONG_NAMED_ORGANIZATION);
    this.addInvestor(BRITISH_EMAIL, 'demo', BRITISH_SETTINGS);
    this.addInvestor(TRADER_EMAIL, 'trades');
    this.addInvestor(UNCALCULATED_EMAIL, 'trades', {}, { isCalculated: false });
    // Goes through the same path as a real registration, so this account too starts with an empty
    // portfolio and without preferences.
    const newcomer = this.register({ email: NEW_EMAIL, password: settings.password, language: 'en' });
    newcomer.sharedAccess.add(INVITATION);
  }

  /** Whom links and single sign-on lead to; nobody once that account was deleted. */
  linked(): DemoUser | undefined {
    // Searches the list instead of returning `demo` directly, because the field keeps its object
    // even after `remove`.
    return this.users.find(user => user === this.demo);
  }

  find(email: string): DemoUser | undefined {
    const wanted = email.trim().toLowerCase();
    return this.users.find(user => user.email.toLowerCase() === wanted);
  }

  /** A new user chooses country and currency at the first start, so `preferences` are still missing. */
  register({ email, password, language, ...others }: Registration): DemoUser {
    // Nothing here looks for an existing address; callers have to ask `find` first, as the
    // registration call does.
    const settings: User = {
      id: randomUUID(),
      email,
      language: toLanguage(language),
      referralPartner: others.referralPartner ?? null,
      twoFaEnabled: false,
      isGovernmentUser: false,
      asset: toAsset(assetById('eur'), ''),
    };
    // Name and organization fall back to the address when the form left them out.
    const advisory = new Advisory({
      name: others.memberName ?? email,
      email,
      organizationName: others.organizationName ?? email,
      hasColleagues: false,
    });
    const createPortfolio = () => this.portfolio('empty');
    return this.add(
      new DemoUser({ password, settings, createPortfolio, advisory, sharedAccess: new SharedAccess([]) }),
    );
  }

  /** Takes all data away and leaves the account with its settings. */
  reset(user: DemoUser): void {
    // The right side is evaluated first: it reads the currency from the old portfolio, building
    // that one if nobody had asked for it yet. The assignment then replaces it, so
    // `createPortfolio` is not used again for this user.
    user.portfolio = this.portfolio('empty', { currency: user.portfolio.currency });
  }

  remove(user: DemoUser): void {
    // Leaves open sessions alone; the caller closes them.
    this.users = this.users.filter(other => other !== user);
  }

  private addInvestor(
    email: string,
    kind: PortfolioKind,
    ownSettings: Partial<User> = {},
    { isCalculated = true, isAdmin = true } = {},
  ): DemoUser {
    const settings: User = {
      id: randomUUID(),
      email,
      firstname: 'Alex',
      lastname: 'Berg',
      addressLine1: 'Hafenstraße 12',
      city: 'Hamburg',
      zip: '20457',
      country: 'DE',
      language: 'en',
      timezone: 'Europe/Berlin',
      twoFaEnabled: false,
      isGovernmentUser: true,
      asset: toAsset(assetById('eur'), ''),
      preferences: { hideBalancesLTValue: 0, theme: 1, autoLinkTransfers: true, autoSyncEnabled: true },
      ...ownSettings,
    };
    // Read after the merge, so overrides count: with the British settings the advisory is named
    // "Olivia Hart" and the portfolio is kept in the asset found under "gbp".
    const { asset, firstname, lastname, country } = settings;
    return this.add(
      new DemoUser({
        password: this.settings.password,
        settings,
        // Runs only when the portfolio is first read. A null country is passed on as undefined.
        createPortfolio: () =>
          this.portfolio(kind, { currency: asset.id, country: country ?? undefined, isCalculated }),
        advisory: new Advisory({
          name: `${firstname} ${lastname}`,
          email,
          organizationName: 'Berg & Partners',
          hasColleagues: true,
          isAdmin,
        }),
        sharedAccess: new SharedAccess(demoOrganizations()),
        historyFiles: ['history-2023.xlsx', 'history-2024.xlsx'],
      }),
    );
  }

  private add(user: DemoUser): DemoUser {
    this.users.push(user);
    return user;
  }

  private portfolio(kind: PortfolioKind, options: Partial<PortfolioOptions> = {}): Portfolio {
    const { now, seconds } = this.settings;
    // `options` come last and therefore win over the values before them.
    return new Portfolio({ kind, now, seconds, ...options });
  }
}
