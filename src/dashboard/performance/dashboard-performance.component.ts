/*
 * Puts the performance figures into the shared figures card and chooses what its body holds: the
 * skeleton while loading, the rows once there are figures, otherwise nothing. It fetches nothing
 * itself; the parent passes in figures, loading state and currency.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { DashboardPerformance } from '@data/dashboard/chart/dashboard-chart';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DashboardPerformanceLoadingComponent } from './dashboard-performance-loading.component';
import { FiguresCardComponent } from './figures-card.component';
import { PerformanceRowsComponent } from './performance-rows.component';

/** The performance figures as a slide of the carousel. */
@Component({
  selector: 'dashboard-performance',
  imports: [DashboardPerformanceLoadingComponent, FiguresCardComponent, PerformanceRowsComponent],
  template: `
    <dashboard-figures-card
      titleKey="performance.title"
      [icon]="Icon.CALCULATOR"
      [isDashboardFullMode]="isDashboardFullMode()"
    >
      @if (isPerformanceLoading()) {
        <dashboard-performance-loading />
      } @else if (performance(); as figures) {
        <dashboard-performance-rows [performance]="figures" [fiatTicker]="fiatTicker()" />
      }
    </dashboard-figures-card>
  `,
  host: { class: 'block h-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardPerformanceComponent {
  /**
   * Null or undefined leaves the body empty, which also spares the rows a null check on their
   * required input.
   */
  readonly performance = input<DashboardPerformance | null>();
  /**
   * Checked before the figures, so the skeleton also replaces figures that are already there.
   */
  readonly isPerformanceLoading = input(false);
  /**
   * Handed on to the card, which drops its body when this is false.
   */
  readonly isDashboardFullMode = input(true);
  readonly fiatTicker = input('');

  protected readonly Icon = DsIconType;
}
