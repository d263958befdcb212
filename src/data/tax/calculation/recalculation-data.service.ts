import { Injectable, inject } from '@angular/core';
import { parseOptionalServerTime } from '@core/dates/dates';
import type { CalculationResult } from '@core/records/calculation-result';
import { ChangeOrderService } from '@core/state/change-order.service';
import type { CalculationStatus } from '@core/vocabulary/calculation';
import { toEnum } from '@core/vocabulary/to-enum';
import { giveUpWaiting } from '@data/shared/give-up-waiting';
import type { Observable } from 'rxjs';
import { map } from 'rxjs';
import { FormerResultService } from './former-result.service';
import { RecalculationResource } from './recalculation.resource';

/** The calculation of the user's taxes over all years. */
@Injectable({ providedIn: 'root' })
export class RecalculationDataService {
  private readonly resource = inject(RecalculationResource);
  private readonly order = inject(ChangeOrderService);
  private readonly formerResult = inject(FormerResultService);

  /** Tells whether the server has taken it on. After a minute without an answer only the status can tell. */
  triggerCalculation(): Observable<boolean> {
    return this.resource.triggerCalculation().pipe(
      map(() => true),
      giveUpWaiting(),
      this.order.afterChanges(),
      map(isAccepted => isAccepted === true),
      this.formerResult.noteStart(),
    );
  }

  getCalculationStatus(): Observable<CalculationResult> {
    return this.resource.getCalculationStatus().pipe(
      map(({ status, lastSuccessfulCalculationDate }) => ({
        status: toEnum<CalculationStatus>(status),
        lastSuccessfulCalculationDate: parseOptionalServerTime(lastSuccessfulCalculationDate),
      })),
      this.formerResult.markFormer(),
    );
  }
}
