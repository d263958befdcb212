import { Injectable, inject, signal } from '@angular/core';
import type { Asset } from '../assets/asset';
import { setDateLocale } from '../dates/date-text';
import type { DateInput } from '../dates/dates';
import { formatInUserTimezone, isKnownTimezone, setUserTimezone } from '../dates/dates';
import { SessionEndService } from '../session/session-end.service';
import { injectEffects } from '../state/effects';
import { UserLocale } from './user-locale';

/** The currency in which the user wants to see values. */
export type UserAsset = Pick<Asset, 'ticker'> & Partial<Asset>;

const DATE_FORMATS: Record<UserLocale, string> = {
  [UserLocale.EN]: 'DD.MM.YYYY',
  [UserLocale.DE]: 'DD.MM.YYYY',
};
const DEFAULT_TIMEZONE = 'UTC';

/**
 * How the user wants numbers, dates and amounts written. That may only be known after they were drawn, and all texts
 * follow: the formatting pipes aren't pure, and each of them reads here what it depends on.
 */
@Injectable({ providedIn: 'root' })
export class LocalizationService {
  private readonly locale = signal(UserLocale.EN);
  private readonly userAsset = signal<UserAsset | undefined>(undefined);
  private readonly timezone = signal(DEFAULT_TIMEZONE);
  readonly currentTimezone = this.timezone.asReadonly();

  constructor() {
    // The language of month names is left alone: it goes with that of the texts, which may be there already.
    this.setTimezone(DEFAULT_TIMEZONE);
    // The next user may have chosen neither, and would see amounts in the former one's currency.
    injectEffects().register(inject(SessionEndService).sessionEnd$, () => {
      this.setTimezone(DEFAULT_TIMEZONE);
      this.userAsset.set(undefined);
    });
  }

  /** What is missing or empty stays as it was. */
  setUserLocaleAndTimezoneAndAsset(
    language?: string | null,
    timezone?: string | null,
    asset?: UserAsset | null,
  ): void {
    if (language) {
      const locale = language.toLowerCase().includes('de') ? UserLocale.DE : UserLocale.EN;
      this.locale.set(locale);
      setDateLocale(locale);
    }
    // A zone that this phone is too old for would break every page that shows a date.
    if (timezone && isKnownTimezone(timezone)) this.setTimezone(timezone);
    if (asset) this.userAsset.set(asset);
  }

  getUserLocale(): UserLocale {
    return this.locale();
  }

  getUserAsset(): UserAsset | undefined {
    return this.userAsset();
  }

  formatDate(date: DateInput | null | undefined, pattern: string): string {
    // Read, so that the text follows it: the dates keep the zone where nobody can.
    this.currentTimezone();
    return formatInUserTimezone(date, pattern);
  }

  getLocalizedDateFormat(): string {
    return DATE_FORMATS[this.locale()];
  }

  getLocalizedDateWithTimeFormat(full: boolean): string {
    return `${this.getLocalizedDateFormat()} ${this.getLocalizedTimeFormat(full)}`;
  }

  getLocalizedTimeFormat(full: boolean): string {
    return full ? 'HH:mm:ss' : 'HH:mm';
  }

  private setTimezone(timezone: string): void {
    setUserTimezone(timezone);
    this.timezone.set(timezone);
  }
}
