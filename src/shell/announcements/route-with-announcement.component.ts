import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterOutlet } from '@angular/router';
import { BannerComponent } from '@ui/announcement/banner/banner.component';
import { map, timer } from 'rxjs';
import { AnnouncementStateService } from './announcement-state.service';

/** The longest that the page waits for the news. */
const MAX_WAIT_MS = 1000;

/** Puts the service's news above the page in its outlet; they are asked for at each visit. */
@Component({
  selector: 'announcement-route-with-announcement',
  imports: [BannerComponent, RouterOutlet],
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
    <!-- Loads already, but is not seen before the news above it: they would push it down under the reader's finger. -->
    <div [class.invisible]="!isPageShown()"><router-outlet /></div>
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouteWithAnnouncementComponent {
  private readonly state = inject(AnnouncementStateService);

  private readonly vm = toSignal(this.state.vm$, { requireSync: true });
  private readonly isWaitOver = toSignal(timer(MAX_WAIT_MS).pipe(map(() => true)), { initialValue: false });

  protected readonly closeEvent$ = this.state.closeEvent$;
  protected readonly announcements = computed(() => {
    const { announcements, idToIsShownMap } = this.vm();
    return announcements.filter(({ id }) => idToIsShownMap[id]);
  });
  protected readonly isPageShown = computed(() => this.vm().isSettled || this.isWaitOver());

  constructor() {
    this.state.getAnnouncementsEvent$.next();
  }
}
