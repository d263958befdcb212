import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  effect,
  inject,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { LocalStorageService } from '@core/client-record/local-storage.service';
import { PageHeadingDirective } from '@core/directives/page-heading.directive';
import { InTurnDirective } from '@core/turns/in-turn.directive';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsComponentCorner } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { CalloutComponent } from '@ui/badges/callout/callout.component';
import { CarouselItemDirective } from '@ui/carousel/carousel-item.directive';
import { CarouselComponent } from '@ui/carousel/carousel.component';
import { AddIntegrationComponent } from '@ui/pages/add-integration/add-integration.component';
import { PullToRefreshComponent } from '@ui/pull-to-refresh/pull-to-refresh.component';
import { REFRESHABLE } from '@ui/pull-to-refresh/refreshable';
import { CalloutType } from '@ui/vocabulary/callout-type';
import { DashboardChartImportingComponent } from '../chart/dashboard-chart-importing.component';
import { DashboardChartComponent } from '../chart/dashboard-chart.component';
import { DashboardLatestTransactionsImportingComponent } from '../latest-transactions/dashboard-latest-transactions-importing.component';
import { DashboardLatestTransactionsComponent } from '../latest-transactions/dashboard-latest-transactions.component';
import { TransactionsPerformanceComponent } from '../latest-transactions/transactions-performance.component';
import { DashboardPerformanceImportingComponent } from '../performance/dashboard-performance-importing.component';
import { DashboardPerformanceComponent } from '../performance/dashboard-performance.component';
import { DashboardHoldingsComponent } from './dashboard-holdings.component';
import { DashboardPageStateService } from './dashboard-page-state.service';
import { DashboardRenewalService } from './dashboard-renewal.service';
import { DashboardWelcomeCardComponent } from './welcome-card.component';

/** How long the spinner of a refresh turns, however long the answers take: what is loading shows it by itself. */
const REFRESH_MS = 500;

/** The home of a signed-in user. */
@Component({
  selector: 'dashboard-component',
  imports: [
    AddIntegrationComponent,
    CalloutComponent,
    CarouselComponent,
    CarouselItemDirective,
    DashboardChartComponent,
    DashboardChartImportingComponent,
    DashboardHoldingsComponent,
    DashboardLatestTransactionsComponent,
    DashboardLatestTransactionsImportingComponent,
    DashboardPerformanceComponent,
    DashboardPerformanceImportingComponent,
    DashboardWelcomeCardComponent,
    DsCardComponent,
    InTurnDirective,
    NgTemplateOutlet,
    PageHeadingDirective,
    PullToRefreshComponent,
    TransactionsPerformanceComponent,
    TranslatePipe,
  ],
  templateUrl: './dashboard.component.html',
  host: { class: 'block w-full' },
  providers: [DashboardRenewalService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardComponent {
  protected readonly state = inject(DashboardPageStateService);
  private readonly storage = inject(LocalStorageService);
  private readonly breakpoints = inject(BreakpointService);

  private readonly refreshable = viewChild.required(REFRESHABLE);
  private readonly carousel = viewChild(CarouselComponent);
  private readonly welcomeCard = viewChild(DashboardWelcomeCardComponent);
  protected readonly chart = viewChild(DashboardChartComponent);

  protected readonly Callout = CalloutType;
  protected readonly Corner = DsComponentCorner;
  protected readonly Icon = DsIconType;

  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  private readonly breakpoint = toSignal(this.breakpoints.breakpoint$, { requireSync: true });
  private readonly windowWidth = toSignal(this.breakpoints.windowWidth$, { requireSync: true });

  protected readonly isWide = computed(() => this.breakpoint() >= Breakpoint.DesktopLg);
  /** Below this width there is no switch back from the compact mode, and neither has what the first import shows. */
  protected readonly isFullMode = computed(
    () =>
      this.vm().isDashboardFullMode ||
      this.vm().isInitialImportRunning ||
      this.windowWidth() < Breakpoint.DesktopMd.valueOf(),
  );
  protected readonly hasLedgerContent = computed(() => {
    const { isLedgerLoading, hasLedgerFailed, ledgerItems } = this.vm();
    return isLedgerLoading || hasLedgerFailed || ledgerItems.length > 0;
  });
  protected readonly hasFigures = computed(() => this.vm().isInitialImportRunning || this.hasLedgerContent());
  /** One height for all slides: what is below stays where it is when they turn. A long name makes none wider. */
  protected readonly slideClasses = computed(() =>
    this.isFullMode()
      ? 'grid grid-cols-1 min-h-[420px] phablet:min-h-[465px] min-[820px]:min-h-[535px]'
      : 'grid grid-cols-1 min-h-[135px]',
  );

  constructor() {
    this.state.loadDashboardDataEvent$.next();
    inject(DashboardRenewalService);
    inject(DestroyRef).onDestroy(() => this.state.clearDashboardStateEvent$.next());
    effect(() => {
      // The card is the first slide. Nobody wants to hear a video that they have turned away from.
      if (this.carousel()?.currentIndex()) this.welcomeCard()?.video().nativeElement.pause();
    });
  }

  protected refresh(): void {
    const refreshable = this.refreshable();
    this.state.refreshDashboardEvent$.next();
    setTimeout(() => refreshable.stopRefresh(), REFRESH_MS);
  }

  protected onWelcomeCardClose(): void {
    this.storage.hideWelcomeCardWriteEvent$.next({ hideWelcomeCard: true });
  }
}
