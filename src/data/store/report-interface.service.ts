/*
 * Offers the tax categories and the state of the tax calculation through one injectable, with no
 * state or logic of its own. Its fields are read once from the two injected services at creation,
 * so those services have to be declared first.
 */
import { Injectable, inject } from '@angular/core';
import { CalculationStateService } from '@data/tax/calculation/calculation-state.service';
import { TaxCategoryStateService } from '@data/tax/categories/tax-category-state.service';

/** One door to the tax calculation. Each member is that of the state service itself. */
@Injectable({ providedIn: 'root' })
export class ReportInterfaceService {
  private readonly categories = inject(TaxCategoryStateService);
  private readonly calculation = inject(CalculationStateService);

  readonly taxCategories$ = this.categories.taxCategories$;
  readonly taxCategoriesLoad$ = this.categories.taxCategoriesLoad$;
  readonly loadTaxCategoriesEvent$ = this.categories.loadTaxCategoriesEvent$;

  readonly calculationState$ = this.calculation.calculationState$;
  /**
   * Named isPollingRunning$ at its owner; the longer name here tells which polling is meant, as
   * with stopCalculationStatusPollingEvent$ below.
   */
  readonly isCalculationPollingRunning$ = this.calculation.isPollingRunning$;
  readonly loadCalculationStatusEvent$ = this.calculation.loadStatusEvent$;
  readonly startCalculationEvent$ = this.calculation.startCalculationEvent$;
  readonly stopCalculationStatusPollingEvent$ = this.calculation.stopStatusPollingEvent$;
  readonly calculationFinishedSuccessfullyEvent$ = this.calculation.calculationFinishedSuccessfullyEvent$;
}
