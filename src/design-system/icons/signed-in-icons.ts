// Written by scripts/icons.mjs from icons.json: change the table there.
import type { Type } from '@angular/core';
import type { DsIconBase } from './ds-icon-base';
import { DsIconType } from './ds-icon-type';
import { DsIconAcademicCapComponent } from './family/ds-icon-academic-cap.component';
import { DsIconArrowRightFillComponent } from './family/ds-icon-arrow-right-fill.component';
import { DsIconCalculatorComponent } from './family/ds-icon-calculator.component';
import { DsIconCashComponent } from './family/ds-icon-cash.component';
import { DsIconChartBarComponent } from './family/ds-icon-chart-bar.component';
import { DsIconChevronDoubleLeftComponent } from './family/ds-icon-chevron-double-left.component';
import { DsIconChevronDoubleRightComponent } from './family/ds-icon-chevron-double-right.component';
import { DsIconChevronDownComponent } from './family/ds-icon-chevron-down.component';
import { DsIconChevronLeftComponent } from './family/ds-icon-chevron-left.component';
import { DsIconChevronRightComponent } from './family/ds-icon-chevron-right.component';
import { DsIconClockComponent } from './family/ds-icon-clock.component';
import { DsIconCubeComponent } from './family/ds-icon-cube.component';
import { DsIconDatabaseComponent } from './family/ds-icon-database.component';
import { DsIconHomeComponent } from './family/ds-icon-home.component';
import { DsIconPlusComponent } from './family/ds-icon-plus.component';
import { DsIconPresentationChartLineComponent } from './family/ds-icon-presentation-chart-line.component';
import { DsIconSearchComponent } from './family/ds-icon-search.component';
import { DsIconServerComponent } from './family/ds-icon-server.component';
import { DsIconSortDescendingComponent } from './family/ds-icon-sort-descending.component';
import { DsIconStarComponent } from './family/ds-icon-star.component';
import { DsIconSwitchHorizontalComponent } from './family/ds-icon-switch-horizontal.component';
import { DsIconTextComponent } from './family/ds-icon-text.component';
import { DsIconTrophyComponent } from './family/ds-icon-trophy.component';
import { DsIconWalletComponent } from './family/ds-icon-wallet.component';

/** What the menu and the dashboard show when they open. */
export const signedInIcons: ReadonlyMap<DsIconType, Type<DsIconBase>> = new Map<DsIconType, Type<DsIconBase>>(
  [
    [DsIconType.ACADEMIC_CAP, DsIconAcademicCapComponent],
    [DsIconType.ARROW_RIGHT_FILL, DsIconArrowRightFillComponent],
    [DsIconType.CALCULATOR, DsIconCalculatorComponent],
    [DsIconType.CASH, DsIconCashComponent],
    [DsIconType.CHART_BAR, DsIconChartBarComponent],
    [DsIconType.CHEVRON_DOUBLE_LEFT, DsIconChevronDoubleLeftComponent],
    [DsIconType.CHEVRON_DOUBLE_RIGHT, DsIconChevronDoubleRightComponent],
    [DsIconType.CHEVRON_DOWN, DsIconChevronDownComponent],
    [DsIconType.CHEVRON_LEFT, DsIconChevronLeftComponent],
    [DsIconType.CHEVRON_RIGHT, DsIconChevronRightComponent],
    [DsIconType.CLOCK, DsIconClockComponent],
    [DsIconType.CUBE, DsIconCubeComponent],
    [DsIconType.DATABASE, DsIconDatabaseComponent],
    [DsIconType.HOME, DsIconHomeComponent],
    [DsIconType.PLUS, DsIconPlusComponent],
    [DsIconType.PRESENTATIONAL_CHART_LINE, DsIconPresentationChartLineComponent],
    [DsIconType.SEARCH, DsIconSearchComponent],
    [DsIconType.SERVER, DsIconServerComponent],
    [DsIconType.SORT_DESCENDING, DsIconSortDescendingComponent],
    [DsIconType.STAR, DsIconStarComponent],
    [DsIconType.SWITCH_HORIZONTAL, DsIconSwitchHorizontalComponent],
    [DsIconType.TEXT, DsIconTextComponent],
    [DsIconType.TROPHY, DsIconTrophyComponent],
    [DsIconType.WALLET, DsIconWalletComponent],
  ],
);
