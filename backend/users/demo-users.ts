import { randomUUID } from 'node:crypto';
import type { RegisterBody, User } from '../../src/data/user/user.wire';
import { Advisory } from '../advisor/advisory';
import { assetById, toAsset } from '../ledger/assets';
import { Portfolio } from '../ledger/portfolio';
import type { Settings } from '../settings';
import { toLanguage } from '../texts/text-tables';
import { DemoUser } from './demo-user';
import { demoOrganizations, SharedAccess } from './shared-access';

export const DEMO_EMAIL = 'demo@example.com';
export const CODE_EMAIL = 'code@example.com';
export const NEW_EMAIL = 'new@example.com';

type Registration = Pick<RegisterBody, 'email' | 'password' | 'language'> & Partial<RegisterBody>;

/** All accounts: those that are there from the start, and those that registered since. */
export class DemoUsers {
  private users: DemoUser[] = [];
  private readonly demo: DemoUser;

  constructor(private readonly settings: Pick<Settings, 'password' | 'now' | 'seconds'>) {
    this.demo = this.addInvestor(DEMO_EMAIL, false);
    this.addInvestor(CODE_EMAIL, true);
    this.register({ email: NEW_EMAIL, password: settings.password, language: 'en' });
  }

  /** Whom links and single sign-on lead to; nobody once that account was deleted. */
  linked(): DemoUser | undefined {
    return this.users.find(user => user === this.demo);
  }

  find(email: string): DemoUser | undefined {
    const wanted = email.trim().toLowerCase();
    return this.users.find(user => user.email.toLowerCase() === wanted);
  }

  /** A new user chooses country and currency at the first start, so `preferences` are still missing. */
  register({ email, password, language, ...others }: Registration): DemoUser {
    const settings: User = {
      id: randomUUID(),
      email,
      language: toLanguage(language),
      referralPartner: others.referralPartner ?? null,
      twoFaEnabled: false,
      isGovernmentUser: false,
      asset: toAsset(assetById('eur'), ''),
    };
    const advisory = new Advisory({
      name: others.memberName ?? email,
      email,
      organizationName: others.organizationName ?? email,
      hasColleagues: false,
    });
    const portfolio = this.portfolio('empty');
    return this.add(
      new DemoUser({ password, settings, portfolio, advisory, sharedAccess: new SharedAccess([]) }),
    );
  }

  /** Takes all data away and leaves the account with its settings. */
  reset(user: DemoUser): void {
    user.portfolio = this.portfolio('empty', user.portfolio.currency);
  }

  remove(user: DemoUser): void {
    this.users = this.users.filter(other => other !== user);
  }

  private addInvestor(email: string, twoFaEnabled: boolean): DemoUser {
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
      twoFaEnabled,
      isGovernmentUser: true,
      asset: toAsset(assetById('eur'), ''),
      preferences: { hideBalancesLTValue: 0, theme: 1, autoLinkTransfers: true, autoSyncEnabled: true },
    };
    return this.add(
      new DemoUser({
        password: this.settings.password,
        settings,
        portfolio: this.portfolio('demo'),
        advisory: new Advisory({
          name: 'Alex Berg',
          email,
          organizationName: 'Berg & Partners',
          hasColleagues: true,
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

  private portfolio(kind: 'demo' | 'empty', currency = 'eur'): Portfolio {
    const { now, seconds } = this.settings;
    return new Portfolio({ kind, now, seconds, currency });
  }
}
