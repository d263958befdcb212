import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { TaxCategory } from '@core/records/tax-category';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';

/** The name of a tax category; on a phone the short one, which explains itself. */
@Component({
  selector: 'optimization-category-title',
  imports: [InfoButtonComponent, TooltipDirective, TooltipIfOverflowDirective],
  template: `
    @let category = this.category();
    <span class="truncate" tooltipIfOverflow [tooltip]="category.title">{{
      isMobile() ? category.shortTitle : category.title
    }}</span>
    @if (isMobile()) {
      <ui-info-button [label]="category.title" />
    }
  `,
  host: { class: 'flex min-w-0 items-center gap-1.5 text-sm font-medium' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CategoryTitleComponent {
  readonly category = input.required<TaxCategory>();
  readonly isMobile = input.required<boolean>();
}
