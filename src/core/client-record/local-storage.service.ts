import { Injectable } from '@angular/core';
import { injectEffects } from '@core/state/effects';
import type { Observable } from 'rxjs';
import { BehaviorSubject, Subject, distinctUntilChanged, filter, fromEvent, map, merge } from 'rxjs';
import type {
  LocalStorageRecord,
  StartedSignOns,
  StoredListSettings,
  StoredUser,
} from './local-storage-record';
import { LOCAL_STORAGE_DEFAULTS } from './local-storage-record';

const storageKey = 'qy-main-app';

/** Replaces its section when a value is pushed; a push without one changes nothing. */
type WriteEvent<Section extends keyof LocalStorageRecord> = Subject<
  LocalStorageRecord[Section] | null | undefined
>;

/**
 * The only reader and writer of the stored record. Getters hand out the live section: to change one field, push a
 * copy of the section with that field changed.
 */
@Injectable({ providedIn: 'root' })
export class LocalStorageService {
  private readonly effects = injectEffects();

  // A plain subject: the state container puts a change off while another one is being applied, and whoever writes a
  // section builds it from the one that a getter gives.
  private readonly record$ = new BehaviorSubject(load());

  readonly transactionStorageWriteEvent$ = this.writeEvent('transaction');
  readonly transactionIssuesStorageWriteEvent$ = this.writeEvent('transactionIssues');
  readonly holdingsStorageWriteEvent$ = this.writeEvent('holdings');
  readonly holdingBreakdownStorageWriteEvent$ = this.writeEvent('holdingBreakdown');
  readonly holdingMismatchesStorageWriteEvent$ = this.writeEvent('holdingMismatches');
  readonly integrationsStorageWriteEvent$ = this.writeEvent('integrations');
  readonly integrationBreakdownStorageWriteEvent$ = this.writeEvent('integrationBreakdown');
  readonly integrationMismatchesStorageWriteEvent$ = this.writeEvent('integrationMismatches');
  readonly nftsStorageWriteEvent$ = this.writeEvent('nft');
  readonly userStorageWriteEvent$ = this.writeEvent('user');
  readonly userStorageClearEvent$ = new Subject<void>();
  readonly announcementBannerCloseDateWriteEvent$ = new Subject<{ id: string; closeDate: Date }>();
  readonly hideWelcomeCardWriteEvent$ = new Subject<{ hideWelcomeCard: boolean }>();
  readonly mobileAppBannerHiddenWriteEvent$ = this.writeEvent('mobileAppBannerHidden');
  readonly skipSpamInfoWriteEvent$ = this.writeEvent('skipSpamInfo');
  readonly seenFirstImportsWriteEvent$ = this.writeEvent('seenFirstImports');
  readonly startedSignOnsWriteEvent$ = this.writeEvent('startedSignOns');

  /** Another tab has ended the stored session, or begun another one. */
  readonly sessionChangedElsewhere$ = new Subject<void>();

  readonly transactionIssues$ = this.section('transactionIssues');
  readonly hideWelcomeCard$ = this.section('hideWelcomeCard');
  readonly mobileAppBannerHidden$ = this.section('mobileAppBannerHidden');
  readonly skipSpamInfo$ = this.section('skipSpamInfo');
  readonly seenFirstImports$ = this.section('seenFirstImports');

  constructor() {
    // Another tab has written. Each write stores the whole record: an old one would bring back the session that was
    // there before. Without a key the store was emptied.
    const change$ = merge(
      fromEvent<StorageEvent>(window, 'storage').pipe(
        filter(({ key }) => key === storageKey || key === null),
      ),
      // Firefox and Safari show a page again as it was left. It hasn't heard what happened since.
      fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(filter(({ persisted }) => persisted)),
    );
    this.effects.register(change$, () => {
      const formerToken = this.getToken();
      this.record$.next(load());
      if (this.getToken() !== formerToken) this.sessionChangedElsewhere$.next();
    });
    this.effects.register(this.userStorageClearEvent$, () => this.write('user', { credentials: {} }));
    this.effects.register(this.announcementBannerCloseDateWriteEvent$, ({ id, closeDate }) =>
      this.write('announcementBannerCloseDates', {
        ...this.getAnnouncementBannerCloseDates(),
        [id]: closeDate.toISOString(),
      }),
    );
    this.effects.register(this.hideWelcomeCardWriteEvent$, ({ hideWelcomeCard }) =>
      this.write('hideWelcomeCard', hideWelcomeCard),
    );
  }

  getTransactionStorage(): StoredListSettings {
    return this.record$.value.transaction;
  }

  getUserStorage(): StoredUser {
    return this.record$.value.user;
  }

  getIntegrationsStorage(): StoredListSettings {
    return this.record$.value.integrations;
  }

  getIntegrationBreakdownStorage(): StoredListSettings {
    return this.record$.value.integrationBreakdown;
  }

  getIntegrationMismatchesStorage(): StoredListSettings {
    return this.record$.value.integrationMismatches;
  }

  getHoldingsStorage(): StoredListSettings {
    return this.record$.value.holdings;
  }

  getHoldingBreakdownStorage(): StoredListSettings {
    return this.record$.value.holdingBreakdown;
  }

  getHoldingMismatchesStorage(): StoredListSettings {
    return this.record$.value.holdingMismatches;
  }

  getNftStorage(): StoredListSettings {
    return this.record$.value.nft;
  }

  getAnnouncementBannerCloseDates(): Record<string, string> {
    return this.record$.value.announcementBannerCloseDates;
  }

  getStartedSignOns(): StartedSignOns {
    return this.record$.value.startedSignOns;
  }

  private getToken(): string | undefined {
    return this.getUserStorage().credentials?.accessToken;
  }

  private section<Section extends keyof LocalStorageRecord>(
    section: Section,
  ): Observable<LocalStorageRecord[Section]> {
    return this.record$.pipe(
      map(record => record[section]),
      distinctUntilChanged(),
    );
  }

  private writeEvent<Section extends keyof LocalStorageRecord>(section: Section): WriteEvent<Section> {
    const event$: WriteEvent<Section> = new Subject();
    this.effects.register(event$, value => {
      if (value != null) {
        this.write(section, value);
      }
    });
    return event$;
  }

  private write<Section extends keyof LocalStorageRecord>(
    section: Section,
    value: LocalStorageRecord[Section],
  ): void {
    this.record$.next({ ...this.record$.value, [section]: value });
    try {
      localStorage.setItem(storageKey, JSON.stringify(this.record$.value));
    } catch (error) {
      // A full store loses what should survive a restart, not what the app is working with.
      console.error('The client record could not be stored', error);
    }
  }
}

/** Sections unknown to this version stay, and are written back with the record. */
function load(): LocalStorageRecord {
  try {
    const stored: unknown = JSON.parse(localStorage.getItem(storageKey) ?? '{}');
    const sections = Object.entries(stored ?? {}).filter(([, section]) => section != null);
    return { ...LOCAL_STORAGE_DEFAULTS, ...Object.fromEntries(sections) };
  } catch (error) {
    console.error('The stored client record could not be read', error);
    return { ...LOCAL_STORAGE_DEFAULTS };
  }
}
