/*
 * Loads the government uploads and maps them to catalogue records. The list is taken out of its
 * envelope first; logFailure follows the mapping, so errors from either the request or
 * mapGovernmentUpload reach it.
 */
import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { GovernmentUpload } from './catalogue';
import { mapGovernmentUpload } from './catalogue-records';
import { GovernmentIntegrationResource } from './government-integration.resource';

@Injectable({ providedIn: 'root' })
export class GovernmentIntegrationDataService {
  private readonly resource = inject(GovernmentIntegrationResource);

  getGovernmentIntegrations(): Observable<GovernmentUpload[]> {
    return this.resource.getGovernmentIntegrations().pipe(
      map(({ governmentUploads }) => governmentUploads.map(mapGovernmentUpload)),
      logFailure(),
    );
  }
}
