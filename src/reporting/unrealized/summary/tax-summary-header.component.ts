import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { AmountComponent } from '@ui/amounts/amount.component';
import { BadgeComponent } from '@ui/badges/badge/badge.component';
import { InfoButtonComponent } from '@ui/display/info-button/info-button.component';

/** The losses that could still lower this year's taxes. */
@Component({
  selector: 'optimization-tax-summary-header',
  imports: [AmountComponent, BadgeComponent, DsLoadingRectangleComponent, InfoButtonComponent, TranslatePipe],
  template: `
    <h2 class="text-lg font-semibold">{{ 'unrealized.table.harvestableLossesTitle' | translate }}</h2>
    @if (loading()) {
      <ds-loading-rectangle [width]="Size.Large" [height]="Size.Large" />
    } @else if (typeof harvestableLosses() === 'number') {
      <span
        class="border-qy-border-outer bg-qy-card-background flex h-8 max-w-[200px] items-center rounded-lg border px-2 font-semibold uppercase"
        ><ui-amount [value]="harvestableLosses()"
      /></span>
    } @else {
      <!-- A template hands on null where there is no summary. -->
      <span>-</span>
    }
    @if (infoIconText(); as text) {
      <ui-info-button [label]="text" />
    }
    @if (year(); as year) {
      <ui-badge [label]="year" />
    }
  `,
  host: { class: 'flex flex-wrap items-center gap-x-3 gap-y-2' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TaxSummaryHeaderComponent {
  readonly infoIconText = input('');
  readonly harvestableLosses = input<number>();
  readonly loading = input(false);
  readonly year = input<string>();

  protected readonly Size = DsComponentSize;
}
