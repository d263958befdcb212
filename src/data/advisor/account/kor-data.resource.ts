/*
 * Fetches the signed-in member and their organization in one GET, in the form the server sends.
 * Each subscription sends a request of its own; caching is left to the callers.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type { AdvisorDataAnswer } from '../advisor.wire';

@Injectable({ providedIn: 'root' })
export class KorDataResource {
  private readonly http = inject(HttpClient);
  private readonly dataApiUrl = `${inject(environment).backendUrlV2}/kor/v1/data`;

  getData(): Observable<AdvisorDataAnswer> {
    return this.http.get<AdvisorDataAnswer>(this.dataApiUrl);
  }
}
