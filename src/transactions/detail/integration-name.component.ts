import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { TruncatePipe } from '@core/pipes/truncate.pipe';
import type { TransactionDepot } from '@core/records/transaction';
import { DsAvatarComponent } from '@design-system/display/avatar/avatar.component';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';
import { DsComponentSize } from '@design-system/tokens/tokens';

/** An integration with its logo; a click on the name shows what belongs to it. */
@Component({
  selector: 'transaction-integration-name',
  imports: [DsAvatarComponent, TooltipDirective, TooltipIfOverflowDirective],
  template: `
    <ds-avatar [size]="size()">
      @if (depot().image.url; as url) {
        <img alt="" width="16" height="16" loading="lazy" [src]="url" />
      }
    </ds-avatar>
    <button
      type="button"
      class="hover:text-qy-theme-fg-blue -my-2 min-w-0 cursor-pointer truncate py-2 text-left font-medium hover:underline"
      tooltipIfOverflow
      [tooltip]="depot().name"
      [tooltipIfOverflowOr]="name() !== depot().name"
      (click)="nameClick.emit(depot())"
    >
      {{ name() }}
    </button>
  `,
  host: { class: 'flex min-w-0 items-center gap-1.5' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IntegrationNameComponent {
  private readonly truncatePipe = inject(TruncatePipe);

  readonly depot = input.required<TransactionDepot>();
  readonly size = input<DsComponentSize>(DsComponentSize.Small);
  /** Letters of a longer name; without it the name takes the width there is. */
  readonly maxLength = input<number>();

  readonly nameClick = output<TransactionDepot>();

  protected readonly name = computed(() =>
    this.truncatePipe.transform(this.depot().name, 0, this.maxLength()),
  );
}
