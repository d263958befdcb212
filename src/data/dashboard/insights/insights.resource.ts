/*
 * Requests the insights and the activity figures and hands the answers on in wire form, without
 * mapping them or handling errors. Both activity requests pass their range through toDates, so a
 * range with only one end is sent as no range at all.
 */
import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type { ActivityQuery } from '../activity/activity';
import type { ActivityAnswer, ActivityDetailAnswer, InsightsAnswer } from '../dashboard.wire';

@Injectable({ providedIn: 'root' })
export class InsightsResource {
  private readonly http = inject(HttpClient);
  private readonly baseUrl = `${inject(environment).backendUrlV2}/v1`;

  getInsights(): Observable<InsightsAnswer> {
    return this.http.get<InsightsAnswer>(`${this.baseUrl}/insights`);
  }

  getActivity({ chosenDate }: Pick<ActivityQuery, 'chosenDate'>): Observable<ActivityAnswer> {
    return this.http.get<ActivityAnswer>(`${this.baseUrl}/activity`, { params: toDates(chosenDate) });
  }

  /**
   * The type becomes the last part of the path, as in /activity/trade.
   */
  getActivityDetail({ type, meta, chosenDate }: ActivityQuery): Observable<ActivityDetailAnswer> {
    // Picks the three paging values by name, so that anything else in `meta` stays out of the
    // query.
    const { pageSize, page, total } = meta;
    return this.http.get<ActivityDetailAnswer>(`${this.baseUrl}/activity/${type}`, {
      params: { pageSize, page, total, ...toDates(chosenDate) },
    });
  }
}

/** The server takes both dates or none: an open range means all time. */
const toDates = ({ start, end }: ActivityQuery['chosenDate']): Record<string, string> =>
  start && end ? { dateStart: start, dateEnd: end } : {};
