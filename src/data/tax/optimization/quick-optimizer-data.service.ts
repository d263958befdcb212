import { Injectable, inject } from '@angular/core';
import { logFailure } from '@data/shared/log-failure';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import type { QuickOptimizerMode, QuickOptimizerSelection } from './quick-optimizer-selection';
import { toSaleSelection, toSelection } from './quick-optimizer-selection';
import { QuickOptimizerResource } from './quick-optimizer.resource';
import type { SimulatedSaleResult } from './tax-summary';
import { toSimulatedSaleResult } from './tax-summary';

/** Suggests sales that save taxes, and tells what a sale would bring. */
@Injectable({ providedIn: 'root' })
export class QuickOptimizerDataService {
  private readonly resource = inject(QuickOptimizerResource);

  getQuickOptimizer(mode: QuickOptimizerMode): Observable<QuickOptimizerSelection> {
    return this.resource.getQuickOptimizer({ mode }).pipe(map(toSelection), logFailure());
  }

  postSimulateSell(selection: QuickOptimizerSelection): Observable<SimulatedSaleResult> {
    return this.resource
      .postSimulateSell(toSaleSelection(selection))
      .pipe(map(toSimulatedSaleResult), logFailure());
  }
}
