import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { DashboardChartAnswer, DashboardChartQuery, PerformanceAnswer } from '../dashboard.wire';

@Injectable({ providedIn: 'root' })
export class ChartResource {
  private readonly http = inject(HttpClient);
  private readonly chartUrl = `${inject(environment).backendUrlV2}/v1/chart`;

  getDashboardChart({ days }: DashboardChartQuery): Observable<DashboardChartAnswer['data']> {
    return this.http
      .get<DashboardChartAnswer>(`${this.chartUrl}/dashboard`, { params: { days } })
      .pipe(map(({ data }) => data));
  }

  getPerformance(): Observable<PerformanceAnswer['data']> {
    return this.http.get<PerformanceAnswer>(`${this.chartUrl}/performance`).pipe(map(({ data }) => data));
  }
}
