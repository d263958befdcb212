import type { ImageInfo } from '@core/images/image-info';
import type { AnnouncementWidgetType } from '@core/vocabulary/user';
import type { Id } from '@data/shared.wire';

/** News, an offer or a hint above the dashboard. Its texts are ready to be shown. */
export interface Announcement {
  id: Id;
  /** The picture at `url`; without an address the icon whose member name in `DsIconType` is `type`. */
  icon?: ImageInfo & { type: string };
  image?: ImageInfo;
  title: string;
  subTitle: string;
  buttonText: string;
  /** Only false keeps the user from closing it. */
  isCloseable?: boolean;
  link?: AnnouncementLink;
  widget?: {
    type: AnnouncementWidgetType;
    validUntil: Date;
  };
}

export interface AnnouncementLink {
  /** The path of a page of this app, or the whole address of another one. */
  link: string;
  linkType: 'internal' | 'external';
  linkQueryParams?: Record<string, string | string[]>;
}
