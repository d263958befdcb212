import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { answersSoon } from '@core/http/answer-limit.interceptor';
import type { Observable } from 'rxjs';
import type {
  OptimizationSummary,
  UnrealizedAssetsAnswer,
  UnrealizedAssetsBody,
  UnrealizedIntegrationsAnswer,
  UnrealizedIntegrationsBody,
  UnrealizedTranchesAnswer,
  UnrealizedTranchesBody,
  UnrealizedUserAssetsAnswer,
} from '../tax.wire';

@Injectable({ providedIn: 'root' })
export class TaxOptimizationResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).taxUrl}/v3/tax-optimization`;

  loadUnrealizedAssets(body: UnrealizedAssetsBody): Observable<UnrealizedAssetsAnswer> {
    return this.http.post<UnrealizedAssetsAnswer>(`${this.url}/assets`, body, { context: answersSoon() });
  }

  loadUnrealizedAssetIntegrations(
    body: UnrealizedIntegrationsBody,
  ): Observable<UnrealizedIntegrationsAnswer> {
    return this.http.post<UnrealizedIntegrationsAnswer>(`${this.url}/integrations`, body, {
      context: answersSoon(),
    });
  }

  loadUnrealizedTranches(
    integrationId: number,
    body: UnrealizedTranchesBody,
  ): Observable<UnrealizedTranchesAnswer> {
    return this.http.post<UnrealizedTranchesAnswer>(`${this.url}/${integrationId}/tranches`, body, {
      context: answersSoon(),
    });
  }

  getSummary(): Observable<OptimizationSummary> {
    return this.http.get<OptimizationSummary>(`${this.url}/summary`);
  }

  getUserAssets(): Observable<UnrealizedUserAssetsAnswer> {
    return this.http.get<UnrealizedUserAssetsAnswer>(`${this.url}/user-assets`);
  }
}
