import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { OptimizationReturn, TaxCategoryReturn } from '@data/tax/optimization/tax-summary';
import { NonOptimizableReturnTabComponent } from './non-optimizable-return-tab.component';
import { OptimizableReturnTabComponent } from './optimizable-return-tab.component';
import { TaxSummaryHeaderComponent } from './tax-summary-header.component';

const category = (
  title: string,
  shortTitle: string,
  figures: Omit<TaxCategoryReturn, 'taxationStatementType'>,
) => ({
  taxationStatementType: { key: title, title, shortTitle },
  ...figures,
});

/** The returns of a year in both forms, for the component page of the development build. */
@Component({
  selector: 'app-gallery-tax-summary',
  imports: [NonOptimizableReturnTabComponent, OptimizableReturnTabComponent, TaxSummaryHeaderComponent],
  template: `
    <optimization-tax-summary-header
      infoIconText="Losses that could lower your taxable gains."
      [harvestableLosses]="-876.4"
      year="2027"
    />
    <optimization-tax-summary-header [loading]="true" />
    @for (isMobile of [false, true]; track isMobile) {
      @for (loading of [false, true]; track loading) {
        <optimization-optimizable-return-tab
          [class]="isMobile ? 'w-[358px]' : 'min-w-[584px]'"
          [optimizableReturn]="optimizable"
          [year]="2027"
          [isMobile]="isMobile"
          [loading]="loading"
        />
        <optimization-non-optimizable-return-tab
          [class]="isMobile ? 'w-[358px]' : 'min-w-[584px]'"
          [nonOptimizableReturn]="nonOptimizable"
          [isMobile]="isMobile"
          [loading]="loading"
        />
      }
    }
  `,
  host: { class: 'flex flex-col gap-4 overflow-x-auto' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxSummaryGalleryComponent {
  protected readonly optimizable: OptimizationReturn = {
    totalReturn: 1400,
    detailsPerTaxCategory: [
      category('Short-term gains (held up to a year)', 'Short-term', {
        total: 100,
        unrealizedLosses: -60,
        unrealizedGains: 400,
        simulatedReturn: 300,
      }),
      category('Other gains', 'Other', { total: 300, unrealizedLosses: -80, unrealizedGains: 0 }),
      category('Long-term gains (held over a year, tax-free)', 'Long-term', {
        total: 1000,
        simulatedReturn: 250,
      }),
    ],
  };
  protected readonly nonOptimizable: OptimizationReturn = {
    totalReturn: 304,
    detailsPerTaxCategory: [category('Income from rewards and staking', 'Income', { total: 304 })],
  };
}
