import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { dashboardLink } from '@core/navigation/dashboard-link';
import type { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import { TooltipIfOverflowDirective } from '@design-system/overlay/tooltip/tooltip-if-overflow.directive';
import { TooltipDirective } from '@design-system/overlay/tooltip/tooltip.directive';

/** A name that leads to its row on another tab of the dashboard. */
@Component({
  selector: 'dashboard-detail-link',
  imports: [RouterLink, TooltipDirective, TooltipIfOverflowDirective],
  template: `
    <a
      class="hover:text-qy-theme-fg-blue truncate rounded-sm underline-offset-2 hover:underline"
      tooltipIfOverflow
      [tooltip]="name()"
      [routerLink]="link().url"
      [queryParams]="link().queryParams"
      >{{ name() }}</a
    >
  `,
  host: { class: 'flex min-w-0' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailLinkComponent {
  readonly name = input.required<string>();
  readonly tabId = input.required<DashboardHoldingTab>();
  readonly query = input<string>();

  protected readonly link = computed(() => dashboardLink(this.tabId(), this.query() ?? this.name()));
}
