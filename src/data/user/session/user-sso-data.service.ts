import { Injectable, inject } from '@angular/core';
import type { Observable } from 'rxjs';
import type { SsoLinks } from './sso-links';
import { UserSsoResource } from './user-sso.resource';

@Injectable({ providedIn: 'root' })
export class UserSsoDataService {
  private readonly resource = inject(UserSsoResource);

  getSsoLinks(): Observable<SsoLinks> {
    return this.resource.getSsoLinks();
  }
}
