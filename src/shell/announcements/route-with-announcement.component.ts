import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { PageEndService } from '@core/device/page-end.service';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import type { Announcement } from '@data/dashboard/announcements/announcement';
import { BannerComponent } from '@ui/announcement/banner/banner.component';
import { map, timer } from 'rxjs';
import type { AnnouncementState } from './announcement-state.service';
import { AnnouncementStateService } from './announcement-state.service';

/** The longest that the page waits for the news. */
const MAX_WAIT_MS = 1000;

/**
 * Puts the service's news above the page in its outlet. They are asked for at each visit. Those that come when the page
 * is on screen already would push it down under the reader's finger, and wait until nobody looks.
 */
@Component({
  selector: 'announcement-route-with-announcement',
  imports: [BannerComponent, InTurnDirective, RouterOutlet],
  template: `
    <div class="mb-4 flex flex-col gap-3 empty:hidden">
      @for (announcement of announcements(); track announcement.id) {
        <ui-banner
          backgroundColor="gradient"
          [announcement]="announcement"
          (closeAnnouncement)="closeEvent$.next(announcement.id)"
        />
      }
    </div>
    <!-- Loads already, but is not seen before the news above it. -->
    <div [class.invisible]="!isPageShown()"><router-outlet *qyInTurn /></div>
  `,
  host: { class: 'block w-full', 'data-pull-area': '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouteWithAnnouncementComponent {
  private readonly state = inject(AnnouncementStateService);

  private readonly vm = toSignal(this.state.vm$, { requireSync: true });
  private readonly isHidden = toSignal(inject(PageEndService).isEnding$, { requireSync: true });
  private readonly isWaitOver = toSignal(timer(MAX_WAIT_MS).pipe(map(() => true)), { initialValue: false });

  protected readonly closeEvent$ = this.state.closeEvent$;
  protected readonly isPageShown = computed(() => this.vm().isSettled || this.isWaitOver());
  /** What there was when the page came on screen: nobody sees it jump while the app is hidden. */
  private readonly news = linkedSignal<AnnouncementState & { isPageShown: boolean }, readonly Announcement[]>(
    {
      source: () => ({ ...this.vm(), isPageShown: this.isPageShown() && !this.isHidden() }),
      computation: ({ announcements, isPageShown }, previous) =>
        isPageShown && previous?.source.isPageShown ? previous.value : announcements,
    },
  );
  /** Those of them that are open, as the newest answer words them: the language may have changed since the last visit. */
  protected readonly announcements = computed(() => {
    const known = this.news().map(({ id }) => id);
    const { announcements, idToIsShownMap } = this.vm();
    return announcements.filter(({ id }) => idToIsShownMap[id] && known.includes(id));
  });

  constructor() {
    this.state.visitEvent$.next();
  }
}
