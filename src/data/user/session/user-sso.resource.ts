import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { UserSsoLinksAnswer } from '@data/user/user.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class UserSsoResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).backendUrlV2}/v1/sso`;

  getSsoLinks(): Observable<UserSsoLinksAnswer> {
    return this.http.get<UserSsoLinksAnswer>(this.url);
  }
}
