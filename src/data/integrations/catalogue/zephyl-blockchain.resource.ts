import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { WalletGroupsAnswer } from '@data/integrations/integrations.wire';
import type { Observable } from 'rxjs';

@Injectable({ providedIn: 'root' })
export class ZephylBlockchainResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).zephylUrl}/wallet-groups`;

  getBlockchainGroups(): Observable<WalletGroupsAnswer> {
    return this.http.get<WalletGroupsAnswer>(this.url);
  }
}
