/*
 * Loads the competitors and maps them to catalogue records. logFailure stands after the mapping,
 * so that an error thrown by mapCompetitor reaches it as well as a failed request.
 */
import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { Competitor } from './catalogue';
import { mapCompetitor } from './catalogue-records';
import { CompetitorResource } from './competitor.resource';

@Injectable({ providedIn: 'root' })
export class CompetitorDataService {
  private readonly resource = inject(CompetitorResource);

  getCompetitors(): Observable<Competitor[]> {
    return this.resource.getCompetitors().pipe(
      map(({ competitors }) => competitors.map(mapCompetitor)),
      logFailure(),
    );
  }
}
