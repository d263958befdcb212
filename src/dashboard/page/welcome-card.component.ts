import type { ElementRef } from '@angular/core';
import { ChangeDetectionStrategy, Component, inject, output, viewChild } from '@angular/core';
import { LinkOpener } from '@core/device/link-opener';
import { DsIconButtonComponent } from '@design-system/display/button/icon-button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';

/** Greets new people with a video about the first steps. */
@Component({
  selector: 'dashboard-welcome-card',
  imports: [DsIconButtonComponent, TranslatePipe],
  template: `
    <div class="flex items-center justify-between gap-4">
      <h2 class="text-lg font-semibold">{{ 'onboarding.welcome.title' | translate }}</h2>
      <ds-icon-button
        class="-m-2"
        [icon]="Icon.X"
        [aria-label]="'action.close' | translate"
        (handleClick)="handleClose.emit()"
      />
    </div>
    <!-- Loads nothing before it is played: not everybody has a connection to spare. -->
    <video
      #video
      class="bg-qy-theme-bg-gray-lighter aspect-video max-h-[360px] w-full rounded-lg object-cover"
      controls
      playsinline
      preload="none"
      [src]="'onboarding.welcome.video.src' | translate"
      [poster]="'onboarding.welcome.video.poster' | translate"
    ></video>
    <p
      class="text-qy-theme-fg-gray-dark [&_a]:text-qy-theme-bg-lavender-dark text-sm [&_a]:underline"
      [innerHTML]="'onboarding.welcome.description' | translate"
    ></p>
  `,
  host: { class: 'flex h-full flex-col gap-4 p-4 sm:p-5', '(click)': 'openLink($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardWelcomeCardComponent {
  private readonly linkOpener = inject(LinkOpener);

  readonly handleClose = output();

  readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  protected readonly Icon = DsIconType;

  /** The page behind a link of the text would take the place of the app. */
  protected openLink(event: Event): void {
    const link = event.target instanceof Element && event.target.closest('a');
    if (!link) return;
    event.preventDefault();
    this.linkOpener.open(link.href, true);
  }
}
