import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import type { Observable } from 'rxjs';
import type { RecalculationStatusAnswer } from '../tax.wire';

@Injectable({ providedIn: 'root' })
export class RecalculationResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).taxUrl}/v3/recalculation`;

  triggerCalculation(): Observable<unknown> {
    return this.http.post(this.url, {});
  }

  getCalculationStatus(): Observable<RecalculationStatusAnswer> {
    return this.http.get<RecalculationStatusAnswer>(`${this.url}/status`);
  }
}
