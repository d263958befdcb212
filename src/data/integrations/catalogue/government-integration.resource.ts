/*
 * Requests the government uploads and returns the answer unmapped. Like the competitors they come
 * from the server at `zephylUrl`, under a path that says uploads where the class says
 * integrations.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { GovernmentUploadsAnswer } from '@data/integrations/integrations.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class GovernmentIntegrationResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).zephylUrl}/government-uploads`;

  getGovernmentIntegrations(): Observable<GovernmentUploadsAnswer> {
    return this.http.get<GovernmentUploadsAnswer>(this.url);
  }
}
