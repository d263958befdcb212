import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { MarketingAnswer, PatchMarketingBody } from '@data/user/user.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class UserMarketingResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/users/marketing`;

  getMarketingData(): Observable<MarketingAnswer> {
    return this.http.get<MarketingAnswer>(this.url);
  }

  updateMarketingData(body: PatchMarketingBody): Observable<MarketingAnswer> {
    return this.http.patch<MarketingAnswer>(this.url, body);
  }
}
