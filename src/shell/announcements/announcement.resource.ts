import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { AnnouncementsAnswer } from '@data/dashboard/dashboard.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class AnnouncementResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/announcements`;

  getAnnouncements(): Observable<AnnouncementsAnswer> {
    return this.http.get<AnnouncementsAnswer>(this.url);
  }
}
