import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { ExternalLinkDirective } from '@core/directives/external-link.directive';
import { AnnouncementWidgetType } from '@core/vocabulary/user';
import type { Announcement } from '@data/dashboard/announcements/announcement';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsIconXComponent } from '@design-system/icons/family/ds-icon-x.component';
import { DsComponentColor, DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CountdownTimerComponent } from '../countdown-timer/countdown-timer.component';

/** News, an offer or a hint. Its text stays white, so its background is dark in both themes. */
@Component({
  selector: 'ui-banner',
  imports: [
    CountdownTimerComponent,
    DsButtonComponent,
    DsIconComponent,
    DsIconXComponent,
    ExternalLinkDirective,
    NgTemplateOutlet,
    RouterLink,
    TranslatePipe,
  ],
  templateUrl: './banner.component.html',
  styleUrl: './banner.component.css',
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BannerComponent {
  readonly announcement = input<Announcement | null>();
  readonly iconSize = input<DsComponentSize>(DsComponentSize.XXLarge);
  /** Takes the place of an icon that is missing or unknown. */
  readonly fallbackIcon = input<DsIconType>(DsIconType.ACADEMIC_CAP);
  readonly buttonIcon = input<DsIconType | null | ''>(DsIconType.ARROW_RIGHT_FILL);
  readonly backgroundColor = input<DsComponentColor | 'gradient'>(DsComponentColor.LightBlue);

  /** The banner stays until its owner takes it away. */
  readonly closeAnnouncement = output();
  /** Only for an announcement without a link. */
  readonly buttonClick = output();

  protected readonly WidgetType = AnnouncementWidgetType;
  protected readonly Color = DsComponentColor;
  protected readonly Size = DsComponentSize;
  protected readonly Type = DsComponentTypes;

  getBackgroundStyle(): string {
    switch (this.backgroundColor()) {
      case 'gradient':
        return (
          'linear-gradient(135deg, rgb(0 0 0 / 0.9), rgb(0 56 255 / 0.9)), ' +
          'var(--banner-lines) center / cover'
        );
      case DsComponentColor.Purple:
        // The dark theme's light lavender, which the light theme has no name for.
        return '#282d57';
      default:
        return 'var(--c-qy-theme-fg-blue-light)';
    }
  }

  /** The server names icons by the member, not by its value. */
  getIconType(name: string): DsIconType {
    return this.isKeyOfDsIconType(name) ? DsIconType[name] : this.fallbackIcon();
  }

  isKeyOfDsIconType(name: string): name is keyof typeof DsIconType {
    return Object.keys(DsIconType).includes(name);
  }

  protected handleButton(): void {
    if (!this.announcement()?.link) this.buttonClick.emit();
  }
}
