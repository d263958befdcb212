/*
 * Turns a performance object into a list of labelled rows, driven by a constant table. The table
 * names the property to read, and the template looks it up in the current figures, so new figures
 * change the amounts without rebuilding the list. Labels and explanations are translated here,
 * since the row component takes finished text.
 */
import { ChangeDetectionStrategy, Component, booleanAttribute, computed, input } from '@angular/core';
import type { DashboardPerformance } from '@data/dashboard/chart/dashboard-chart';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TranslatePipe } from '@ngx-translate/core';
import { DashboardPerformanceItemComponent } from './dashboard-performance-item.component';

interface Row {
  /**
   * Property to read from the figures. It is also the track key, so no two rows may share it.
   */
  figure: keyof DashboardPerformance;
  icon: DsIconType;
  label: string;
  /**
   * Translation key; without it the row gets an empty string and shows no info button.
   */
  infoText?: string;
  /**
   * Shows the amount as signed; absent counts as false.
   */
  isGain?: boolean;
}

/**
 * The order is the order on screen, and the first entry is the one that remains in compact mode.
 */
const ROWS: readonly Row[] = [
  {
    figure: 'unrealizedReturns',
    icon: DsIconType.PRESENTATIONAL_CHART_LINE,
    label: 'performance.unrealizedReturns.label',
    infoText: 'performance.unrealizedReturns.infoText',
    isGain: true,
  },
  {
    figure: 'costBasis',
    icon: DsIconType.CASH,
    label: 'performance.costBasis.label',
    infoText: 'performance.costBasis.infoText',
  },
  { figure: 'portfolioAllTimeHigh', icon: DsIconType.TROPHY, label: 'performance.portfolioAllTimeHigh' },
  {
    figure: 'netFiatInvested',
    icon: DsIconType.CALCULATOR,
    label: 'performance.netFiatInvested.label',
    infoText: 'performance.netFiatInvested.infoText',
  },
];

/** What the portfolio cost and brought. */
@Component({
  selector: 'dashboard-performance-rows',
  imports: [DashboardPerformanceItemComponent, TranslatePipe],
  template: `
    @for (row of rows(); track row.figure) {
      <dashboard-performance-item
        [icon]="row.icon"
        [label]="row.label | translate: { currency: fiatTicker().toUpperCase() }"
        [infoText]="row.infoText ? (row.infoText | translate) : ''"
        [value]="performance()[row.figure]"
        [coloredValueWithSign]="!!row.isGain"
        [hasBottomDivider]="!$last"
      />
    }
  `,
  host: { class: 'block' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PerformanceRowsComponent {
  readonly performance = input.required<DashboardPerformance>();
  /**
   * Put into the labels in capitals: 'eur' reaches the translation as the parameter `currency`
   * with 'EUR'.
   */
  readonly fiatTicker = input('');
  /** Only the first row. */
  readonly isCompact = input(false, { transform: booleanAttribute });

  /**
   * Compact keeps just `unrealizedReturns`. That row is then `$last` too, so it has no divider.
   */
  protected readonly rows = computed(() => (this.isCompact() ? ROWS.slice(0, 1) : ROWS));
}
