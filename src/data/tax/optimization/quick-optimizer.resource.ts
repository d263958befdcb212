import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { environment } from '@core/environment/environment';
import { answersSoon } from '@core/http/answer-limit.interceptor';
import type { Observable } from 'rxjs';
import type { QuickOptimizerQuery, SaleSelection, SimulatedSaleAnswer } from '../tax.wire';

@Injectable({ providedIn: 'root' })
export class QuickOptimizerResource {
  private readonly http = inject(HttpClient);
  private readonly url = `${inject(environment).taxUrl}/v3/tax-optimization`;

  getQuickOptimizer({ mode }: QuickOptimizerQuery): Observable<SaleSelection> {
    return this.http.get<SaleSelection>(`${this.url}/quick-optimizer`, { params: { mode } });
  }

  postSimulateSell(body: SaleSelection): Observable<SimulatedSaleAnswer> {
    return this.http.post<SimulatedSaleAnswer>(`${this.url}/simulate-sale`, body, { context: answersSoon() });
  }
}
