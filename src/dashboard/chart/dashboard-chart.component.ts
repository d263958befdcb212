/*
 * Draws the portfolio card and turns what people do on it into events for a state service of its
 * own. Inputs and clicks go into the service's subjects; the answers come back through `vm$` and
 * its companions as signals, from which the template's flags, notes and sizes are computed. A
 * selection is also reported to the parent, which may send it back as an input without starting a
 * second request. The width of the chart is measured apart from that, once the card has been
 * rendered.
 */
import { NgTemplateOutlet } from '@angular/common';
import type { ElementRef } from '@angular/core';
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { MobilePhysicalFeedbackDirective } from '@core/directives/mobile-physical-feedback.directive';
import { NumberFormatPipe } from '@core/numbers/number-format.pipe';
import { isEnumValue } from '@core/vocabulary/is-enum-value';
import { Breakpoint } from '@core/vocabulary/layout';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSpinnerComponent } from '@design-system/display/spinner/loading-spinner.component';
import type { DsButtonRadioOption } from '@design-system/forms/button-radio/button-radio.component';
import { DsButtonRadioComponent } from '@design-system/forms/button-radio/button-radio.component';
import { DsSwitchToggleComponent } from '@design-system/forms/switch-toggle/switch-toggle.component';
import { DsIconPhotographComponent } from '@design-system/icons/family/ds-icon-photograph.component';
import { DsComponentColor, DsComponentCorner, DsComponentSize } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';
import { SignedAmountComponent } from '@ui/amounts/signed-amount.component';
import { ChangeBadgeComponent } from '@ui/badges/change-badge/change-badge.component';
import { ChartRangeSelectorComponent } from '@ui/chart/chart-range-selector.component';
import { ChartComponent } from '@ui/chart/chart.component';
import { loadDrawing } from '@ui/chart/load-drawing';
import { DashboardChartBalanceComponent } from './dashboard-chart-balance.component';
import { hasFailed, hasFigures } from './dashboard-chart-state';
import { DashboardChartStateService } from './dashboard-chart-state.service';

/** What the portfolio is worth, and how it came there. */
@Component({
  selector: 'dashboard-chart',
  imports: [
    ChangeBadgeComponent,
    ChartComponent,
    ChartRangeSelectorComponent,
    DashboardChartBalanceComponent,
    DsButtonRadioComponent,
    DsCardComponent,
    DsIconPhotographComponent,
    DsLoadingRectangleComponent,
    DsLoadingSpinnerComponent,
    DsSwitchToggleComponent,
    MobilePhysicalFeedbackDirective,
    NgTemplateOutlet,
    NumberFormatPipe,
    SignedAmountComponent,
    TranslatePipe,
  ],
  templateUrl: './dashboard-chart.component.html',
  host: { class: 'block h-full min-w-0' },
  providers: [DashboardChartStateService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardChartComponent {
  /**
   * The component provides this service itself, so each card has its own state. Creating it
   * already asks for the history and the balance, before the inputs are read.
   */
  protected readonly state = inject(DashboardChartStateService);

  /**
   * The service starts with the same values, the week and the full mode, so both agree until a
   * parent binds something else.
   */
  readonly timeSelection = input(TimeScale.ONE_WEEK);
  readonly isDashboardFullMode = input(true);

  readonly timeSelectionChange = output<TimeScale>();
  /** Carries the new value of the full mode. */
  readonly setCompactMode = output<boolean>();

  /**
   * Reading it before the view exists throws, which is why the constructor waits for the first
   * render.
   */
  private readonly chartArea = viewChild.required<ElementRef<HTMLElement>>('chartArea');

  protected readonly Size = DsComponentSize;
  protected readonly Color = DsComponentColor;
  protected readonly Corner = DsComponentCorner;
  protected readonly noteClass =
    'text-qy-theme-fg-gray-dark flex h-full items-center justify-center px-8 text-center text-sm';

  /** Zero until the card has its place. */
  private readonly measuredWidth = signal(0);
  /** The guess is made when there is something to draw: to tell its width, the window lays out the whole page. */
  protected readonly chartWidth = computed(() => this.measuredWidth() || 0.9 * (window.innerWidth || 300));

  /**
   * `requireSync` makes `toSignal` throw unless the source emits on subscription; in return the
   * comparisons below never meet undefined.
   */
  private readonly breakpoint = toSignal(inject(BreakpointService).breakpoint$, { requireSync: true });
  protected readonly isTablet = computed(() => this.breakpoint() >= Breakpoint.TabletMd);
  protected readonly isWide = computed(() => this.breakpoint() > Breakpoint.DesktopMd);
  /**
   * The limit lies one step above that of `isTablet`: at TabletMd itself the tablet flag is on,
   * while the height is still 230.
   */
  protected readonly chartHeight = computed(() => (this.breakpoint() > Breakpoint.TabletMd ? 320 : 230));

  /**
   * The service sets a full start state when it is created, so there is a value on subscription.
   */
  protected readonly vm = toSignal(this.state.vm$, { requireSync: true });
  protected readonly steps = toSignal(this.state.range$);
  protected readonly shownRange = toSignal(this.state.currentRangeSelection$);
  protected readonly timeOption = computed(() =>
    this.state.TimeSelectionOptions().find(({ id }) => id === this.vm().timeSelection),
  );
  /**
   * Loading wins over a curve that is still there, so a refresh hides the old figures. The whole
   * history without a chosen stretch gives 'none', and so does an answer without points.
   */
  protected readonly figures = computed(() => {
    const { isLoading, series } = this.vm();
    if (!hasFigures(this.vm()) || !(isLoading || series)) return 'none';
    return isLoading ? 'loading' : 'shown';
  });
  /**
   * An empty answer still records its selection as shown and so reads as empty data. After a
   * failed month the shown selection is null, which differs from the month and gives the error.
   */
  protected readonly noteKey = computed(() =>
    hasFailed(this.vm()) ? 'error.somethingWentWrong' : 'dashboard.chart.emptyData',
  );
  /** The history may take minutes or never come; the other selections do not need it. */
  protected readonly isRadioLocked = computed(
    () => this.vm().isLoading && this.vm().timeSelection !== TimeScale.ALL,
  );

  constructor() {
    // Only the input is tracked. Subscribers run synchronously inside the event, and without
    // `untracked` any signal they read would start this effect again. Its first run is what
    // requests the initial curve.
    effect(() => {
      const timeSelection = this.timeSelection();
      untracked(() => this.selectTimeScale(timeSelection));
    });
    effect(() => {
      const isFullMode = this.isDashboardFullMode();
      untracked(() => this.state.setDashboardFullModeEvent$.next(isFullMode));
    });

    void loadDrawing();
    // Fetched here because the callback below runs outside the injection context, where `inject`
    // throws.
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const observer = new ResizeObserver(([entry]) => {
        // A hidden slide of the carousel has no width, and its chart shall have one when it comes back.
        if (entry?.contentRect.width) this.measuredWidth.set(entry.contentRect.width);
      });
      // Observing an element that has a size reports it once without any resize, which replaces
      // the guessed width.
      observer.observe(this.chartArea().nativeElement);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }

  /**
   * Also runs when the parent echoes the choice. The service drops a selection equal to its last
   * one, so the echo ends there; after a failed request that memory is cleared and the same choice
   * asks again.
   */
  selectTimeScale(timeSelection: TimeScale): void {
    this.timeSelectionChange.emit(timeSelection);
    this.state.timeScaleSelectEvent$.next(timeSelection);
  }

  /**
   * Ids that are no TimeScale are dropped. The selection has to go first: the handler of
   * `loadMissingEvent$` reads the chosen scale from the state and would otherwise judge by the
   * previous one.
   */
  protected select({ id }: DsButtonRadioOption): void {
    if (!isEnumValue(id, TimeScale)) return;
    this.selectTimeScale(id);
    this.state.loadMissingEvent$.next();
  }

  /** The card comes into view again, perhaps in a window of another width. */
  resetChartWidth(): void {
    // Unlike the observer this also accepts zero, and then `chartWidth` falls back to its guess:
    // 900 for a window of 1000.
    this.measuredWidth.set(this.chartArea().nativeElement.clientWidth);
  }
}
