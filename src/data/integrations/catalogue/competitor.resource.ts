/*
 * Requests the competitors and returns the answer unmapped. They come from the server at
 * `zephylUrl`, not from the backend of the exchanges and blockchains.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { CompetitorsAnswer } from '@data/integrations/integrations.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class CompetitorResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).zephylUrl}/competitors`;

  getCompetitors(): Observable<CompetitorsAnswer> {
    return this.http.get<CompetitorsAnswer>(this.url);
  }
}
