import { Injectable, inject } from '@angular/core';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { DAY_MS } from '@core/dates/dates';
import { injectEffects } from '@core/state/effects';
import { injectRequests } from '@core/state/requests';
import type { Announcement } from '@data/dashboard/announcements/announcement';
import type { Id } from '@data/shared.wire';
import { rxState } from '@rx-angular/state';
import { Subject } from 'rxjs';
import { AnnouncementDataService } from './announcement-data.service';

export interface AnnouncementState {
  announcements: readonly Announcement[];
  idToIsShownMap: Readonly<Record<Id, boolean>>;
  /** How long a closed announcement stays away. */
  reopenAfterDays: number;
  /** It is known whether there are any, or the request has failed. */
  isSettled: boolean;
}

const START: AnnouncementState = {
  announcements: [],
  idToIsShownMap: {},
  reopenAfterDays: 3,
  isSettled: false,
};

/** The service's news for the user, and which of them the user has closed. */
@Injectable({ providedIn: 'root' })
export class AnnouncementStateService {
  private readonly data = inject(AnnouncementDataService);
  private readonly localStorageService = inject(LocalStorageService);
  private readonly effects = injectEffects();
  private readonly requests = injectRequests();
  private readonly state = rxState<AnnouncementState>(({ set }) => set(START));

  readonly getAnnouncementsEvent$ = new Subject<void>();
  /** Sent when the way to the page that shows them begins: guards and code take their time. */
  readonly prepareVisitEvent$ = new Subject<void>();
  /** Sent by that page when it opens. */
  readonly visitEvent$ = new Subject<void>();
  readonly closeEvent$ = new Subject<Id>();

  readonly vm$ = this.state.select();

  /** The next visit has been asked for already. */
  private isVisitPrepared = false;

  constructor() {
    this.requests.newest(this.getAnnouncementsEvent$, {
      request: () => this.data.getAnnouncements(),
      success: announcements =>
        this.state.set({
          announcements,
          // Read now and not with the request: the user may have closed one since.
          idToIsShownMap: Object.fromEntries(announcements.map(({ id }) => [id, this.isShown(id)])),
          isSettled: true,
        }),
      // News are no reason to bother anybody with an error; the next visit of the dashboard asks again.
      failure: error => {
        console.error(error);
        this.state.set({ isSettled: true });
      },
    });
    this.effects.register(this.prepareVisitEvent$, () => {
      this.isVisitPrepared = true;
      this.getAnnouncementsEvent$.next();
    });
    this.effects.register(this.visitEvent$, () => {
      if (!this.isVisitPrepared) this.getAnnouncementsEvent$.next();
      this.isVisitPrepared = false;
    });
    this.effects.register(this.closeEvent$, id => {
      this.localStorageService.announcementBannerCloseDateWriteEvent$.next({
        id: String(id),
        closeDate: new Date(),
      });
      this.state.set(({ idToIsShownMap }) => ({ idToIsShownMap: { ...idToIsShownMap, [id]: false } }));
    });
    this.requests.onSessionEnd(() => {
      this.isVisitPrepared = false;
      this.state.set(START);
    });
  }

  private isShown(id: Id): boolean {
    const closed = this.localStorageService.getAnnouncementBannerCloseDates()[id];
    // A date that can't be read hides nothing.
    return !closed || !(Date.now() - Date.parse(closed) < this.state.get('reopenAfterDays') * DAY_MS);
  }
}
