import { Injectable, inject } from '@angular/core';
import { parseServerTime } from '@core/dates/dates';
import { environment } from '@core/environment/environment';
import type { EnvironmentRecord } from '@core/environment/environment-record';
import type { ImageInfo } from '@core/images/image-info';
import { parseAppAddress } from '@core/navigation/app-address';
import { toEnum } from '@core/vocabulary/to-enum';
import type { AnnouncementWidgetType } from '@core/vocabulary/user';
import type { Announcement, AnnouncementLink } from '@data/dashboard/announcements/announcement';
import type { Announcement as AnnouncementRecord } from '@data/dashboard/dashboard.wire';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import { AnnouncementResource } from './announcement.resource';

@Injectable({ providedIn: 'root' })
export class AnnouncementDataService {
  private readonly resource = inject(AnnouncementResource);
  private readonly environment = inject(environment);

  getAnnouncements(): Observable<Announcement[]> {
    return this.resource
      .getAnnouncements()
      .pipe(
        map(({ announcements }: { announcements: (AnnouncementRecord | null)[] }) =>
          announcements.flatMap(record => (record ? [toAnnouncement(record, this.environment)] : [])),
        ),
      );
  }
}

function toAnnouncement(record: AnnouncementRecord, environment: EnvironmentRecord): Announcement {
  const { id, title, subTitle, buttonText, isCloseable, icon, image, link, widget } = record;
  return {
    id,
    title,
    subTitle,
    buttonText,
    isCloseable: isCloseable ?? undefined,
    icon: icon ? { ...toImage(icon), type: icon.type } : undefined,
    image: image ? toImage(image) : undefined,
    link: link ? toLink(link, environment) : undefined,
    widget: widget
      ? { type: toEnum<AnnouncementWidgetType>(widget.type), validUntil: parseServerTime(widget.validUntil) }
      : undefined,
  };
}

const toImage = ({ url, alt }: { url: string; alt: string }): ImageInfo => ({ url, alttag: alt });

/** A link to one of our own web pages opens that page here, every other one outside. */
function toLink(link: string, environment: EnvironmentRecord): AnnouncementLink {
  // Only whole addresses: a text without a scheme would count as a path of ours.
  const address = /^https?:/i.test(link) ? parseAppAddress(link, environment) : null;
  if (!address) {
    return { link, linkType: 'external' };
  }
  const { path, queryParams } = address;
  return {
    link: path,
    linkType: 'internal',
    ...(Object.keys(queryParams).length && { linkQueryParams: queryParams }),
  };
}
