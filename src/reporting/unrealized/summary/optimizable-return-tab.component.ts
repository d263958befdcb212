import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import type { OptimizationReturn } from '@data/tax/optimization/tax-summary';
import type { UnrealizedFilter } from '@data/tax/optimization/unrealized';
import { OptimizableReturnItemComponent } from './optimizable-return-item.component';
import { OptimizableReturnLoadingItemComponent } from './optimizable-return-loading-item.component';
import { isTaxFree } from './pointer-position';

/** The returns that a sale would change, by tax category. */
@Component({
  selector: 'optimization-optimizable-return-tab',
  imports: [OptimizableReturnItemComponent, OptimizableReturnLoadingItemComponent],
  template: `
    @if (loading()) {
      @for (isTaxFree of places(); track $index) {
        <optimization-optimizable-return-loading-item [isTaxFree]="isTaxFree" [isMobile]="isMobile()" />
      }
    } @else {
      @for (item of optimizableReturn()?.detailsPerTaxCategory; track item.taxationStatementType.key) {
        <optimization-optimizable-return-item
          [item]="item"
          [isMobile]="isMobile()"
          [year]="year()"
          (filterAssets)="filterAssets.emit($event)"
        />
      }
    }
  `,
  host: {
    '[class]': `isMobile()
      ? 'flex flex-col gap-4'
      : 'divide-qy-border-outer border-qy-border-outer bg-qy-card-background block divide-y rounded-lg border px-4 empty:hidden'`,
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptimizableReturnTabComponent {
  readonly loading = input(false);
  readonly isMobile = input(false);
  readonly optimizableReturn = input<OptimizationReturn>();
  readonly year = input.required<number>();

  readonly filterAssets = output<UnrealizedFilter>();

  /**
   * Whether each placeholder has the tax-free shape. Those of a reload have the shapes of what they stand for, the first
   * ones those of most countries: one category with taxes and one without.
   */
  protected readonly places = computed(
    () => this.optimizableReturn()?.detailsPerTaxCategory.map(isTaxFree) ?? [false, true],
  );
}
