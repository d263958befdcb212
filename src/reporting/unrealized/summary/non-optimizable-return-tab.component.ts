import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { OptimizationReturn } from '@data/tax/optimization/tax-summary';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { ReportingNumberComponent } from '../../widgets/number.component';
import { CategoryTitleComponent } from './category-title.component';

/** The returns that no sale can change. */
@Component({
  selector: 'optimization-non-optimizable-return-tab',
  imports: [CategoryTitleComponent, DsCardComponent, DsLoadingRectangleComponent, ReportingNumberComponent],
  template: `
    <ds-card shadowRawCssClasses="" paddingClass="px-4 divide-y divide-qy-border-outer">
      @if (loading()) {
        <div [class]="row">
          <ds-loading-rectangle [width]="Size.XLarge" [height]="Size.SmallMedium" />
          <ds-loading-rectangle [width]="Size.Large" [height]="Size.SmallMedium" />
        </div>
      } @else {
        @for (
          category of nonOptimizableReturn()?.detailsPerTaxCategory;
          track category.taxationStatementType.key
        ) {
          <div [class]="row">
            <optimization-category-title
              [category]="category.taxationStatementType"
              [isMobile]="isMobile()"
            />
            <reporting-optimization-lockable-number
              signDisplayOption="auto"
              textRawClasses="text-sm font-medium"
              [value]="category.total"
            />
          </div>
        }
      }
    </ds-card>
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NonOptimizableReturnTabComponent {
  readonly loading = input(false);
  readonly isMobile = input(false);
  readonly nonOptimizableReturn = input<OptimizationReturn>();

  protected readonly Size = DsComponentSize;
  protected readonly row = 'flex min-h-12 items-center justify-between gap-4';
}
