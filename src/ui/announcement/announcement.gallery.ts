import { ChangeDetectionStrategy, Component } from '@angular/core';
import { AnnouncementWidgetType } from '@core/vocabulary/user';
import type { Announcement } from '@data/dashboard/announcements/announcement';
import { DsComponentColor } from '@design-system/tokens/tokens';
import { BannerComponent } from './banner/banner.component';
import { InfoTextComponent } from './info-text/info-text.component';

const plain: Announcement = {
  id: 1,
  title: 'New: tax reports for Austria',
  subTitle: 'Download yours in the reports.',
  buttonText: 'Go to reports',
  link: { link: '/reports', linkType: 'internal' },
};
const offer: Announcement = {
  ...plain,
  icon: { url: '', alttag: '', type: 'GIFT' },
  image: { url: '/cdn/images/illustrations/onboarding_3.png', alttag: 'A report' },
  title: '30 % off until the end of the month',
  subTitle: 'Get all your reports for the price of one. The offer ends when the countdown does.',
  buttonText: 'Get the offer',
  link: { link: 'https://www.quillory.example', linkType: 'external' },
  widget: {
    type: AnnouncementWidgetType.COUNTDOWN,
    validUntil: new Date(Date.now() + 123_456_789),
  },
};

/** Banners for the component page of the development build. */
@Component({
  selector: 'app-gallery-announcement',
  imports: [BannerComponent, InfoTextComponent],
  template: `
    @for (announcement of announcements; track $index) {
      <ui-banner backgroundColor="gradient" [announcement]="announcement" />
    }
    <ui-banner [announcement]="announcements[0]" />
    <ui-banner [backgroundColor]="Color.Purple" [announcement]="announcements[1]" />
    <ui-info-text infoText="You can change this later in the settings of the integration." />
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnnouncementGalleryComponent {
  protected readonly Color = DsComponentColor;
  protected readonly announcements: Announcement[] = [
    plain,
    offer,
    {
      ...offer,
      icon: { url: '/cdn/images/coins/btc.png', alttag: 'Bitcoin', type: '' },
      image: undefined,
      link: undefined,
      widget: undefined,
      isCloseable: false,
    },
    { ...plain, title: '', link: undefined, buttonText: '' },
  ];
}
