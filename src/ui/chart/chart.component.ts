import type { ElementRef } from '@angular/core';
import {
  ApplicationRef,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { UnixTimeFormatPipe } from '@core/dates/unix-time-format.pipe';
import { environment } from '@core/environment/environment';
import { LocalizationService } from '@core/localisation/localization.service';
import { NumberFormatFiatPipe } from '@core/numbers/number-format-fiat.pipe';
import { TruncatePipe } from '@core/pipes/truncate.pipe';
import { injectEffects } from '@core/state/effects';
import { nextTask } from '@core/turns/turns';
import { SharedChartTheme } from '@core/vocabulary/charts';
import type { ChartSeriesSet } from '@data/dashboard/chart/chart-series';
import { getChartTextSize } from '@design-system/charts/chart-font';
import { SwipeService } from '@ui/carousel/swipe.service';
import type { ChartOptions, DeepPartial } from 'lightweight-charts';
import { CHART_THEME_OPTIONS, SERIES_STYLES, SIMPLE_SERIES_STYLES } from './chart-themes';
import { followFinger } from './finger';
import { loadDrawing } from './load-drawing';
import type { PointedValue, TimeSeriesDrawing } from './time-series-drawing';
import { placeValueBox } from './value-box-position';

/** Values over time, with a box that names the value under the pointer. */
@Component({
  selector: 'ui-chart',
  imports: [NumberFormatFiatPipe, TruncatePipe, UnixTimeFormatPipe],
  template: `
    <div #container class="relative flex">
      <div
        #area
        class="shrink-0 touch-pan-y transition-opacity duration-300"
        [class.opacity-0]="!drawing()"
        [style.width.px]="width()"
        [style.height.px]="height()"
      ></div>
      @if (showTooltip() && pointed(); as value) {
        <div
          class="bg-qy-theme-bg-blue-dark pointer-events-none absolute z-10 flex h-20 w-[150px] flex-col items-center justify-center gap-1 rounded-lg transition-[left,top] duration-100"
          [style.left.px]="boxPosition().left"
          [style.top.px]="boxPosition().top"
        >
          <span
            class="text-lg large-text:text-[calc(22px/var(--text-zoom))] large-text:leading-tight font-medium text-white tabular-nums"
          >
            {{ value.value | numberFormatFiat: false : true | truncate: 0 : 12 }}
          </span>
          <span
            class="text-blue-light text-xs large-text:text-[calc(14px/var(--text-zoom))] large-text:leading-tight"
            >{{ value.time | unixTimeFormat: 'full' }}</span
          >
        </div>
      }
    </div>
  `,
  host: { class: 'isolate block', 'data-owns-touch': '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChartComponent {
  private readonly isWeb = inject(environment).platform === 'web';
  private readonly localizationService = inject(LocalizationService);
  private readonly fiatPipe = inject(NumberFormatFiatPipe);
  private readonly swipeService = inject(SwipeService, { optional: true });
  private readonly destroyRef = inject(DestroyRef);
  private readonly app = inject(ApplicationRef);

  readonly theme = input(SharedChartTheme.LIGHT);
  readonly chartSeries = input<ChartSeriesSet | null>();
  readonly showTooltip = input(false);
  readonly showRightScale = input(true);
  readonly showTimeScale = input(false);
  /** A plain silhouette, for the overview under the range selector. */
  readonly isSimpleChart = input(false);
  readonly width = input(800);
  readonly height = input(600);
  readonly isDashboardFullMode = input(true);
  /** First and last moment to show, in Unix seconds. */
  readonly range = input<readonly number[] | null>();
  /** How far to the left of the pointer the value box starts, in px. */
  readonly tooltipOffset = input(170);

  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly area = viewChild.required<ElementRef<HTMLElement>>('area');
  protected readonly drawing = signal<TimeSeriesDrawing | null>(null);
  private readonly style = computed(
    () => (this.isSimpleChart() ? SIMPLE_SERIES_STYLES : SERIES_STYLES)[this.theme()],
  );
  private readonly hasNegative = computed(() =>
    this.chartSeries()?.series.some(({ data }) => data.some(({ value }) => value < 0)),
  );
  protected readonly pointed = signal<PointedValue | null>(null);
  protected readonly boxPosition = signal({ left: 0, top: 0 });

  constructor() {
    const effects = injectEffects();
    afterNextRender(() => {
      void this.createDrawing();
      effects.register(followFinger(this.area().nativeElement), x => this.drawing()?.pointAt(x));
    });

    // In this order: where series and range change together, the new series show the new range.
    effect(() => {
      const drawing = this.drawing();
      const series = this.chartSeries()?.series;
      if (drawing && series) untracked(() => drawing.setSeries(series, this.style()));
    });
    // A new drawing has its size and looks already.
    effect(() => {
      // A chart that comes back from the compact mode paints itself anew.
      this.isDashboardFullMode();
      const options = this.createThemeOptions();
      const style = this.style();
      untracked(this.drawing)?.setTheme(options, style);
    });
    effect(() => {
      const size = [this.width(), this.height()] as const;
      untracked(this.drawing)?.resize(...size);
    });
    effect(() => {
      const [from, to] = this.range() ?? [];
      // A range from before the chart belongs to series that were shown before.
      if (from !== undefined && to !== undefined) untracked(this.drawing)?.setRange([from, to]);
    });
  }

  /** Apart from the start of the library, which takes long enough. */
  private async createDrawing(): Promise<void> {
    const { TimeSeriesDrawing } = await loadDrawing().then(nextTask);
    if (this.destroyRef.destroyed) return;
    const area = this.area().nativeElement;
    const drawing = new TimeSeriesDrawing(area, this.createOptions(), value => this.point(value));
    this.destroyRef.onDestroy(() => drawing.destroy());
    this.drawing.set(drawing);
    // Fills it before the next frame: an old phone needs as long for an empty chart as for a full one.
    this.app.tick();
  }

  private createOptions(): DeepPartial<ChartOptions> {
    const theme = this.createThemeOptions();
    return {
      ...theme,
      width: this.width(),
      height: this.height(),
      handleScale: {
        mouseWheel: false,
        axisPressedMouseMove: false,
        axisDoubleClickReset: this.isWeb,
        pinch: this.isWeb,
      },
      // The maker's logo is a condition of the library's licence. The overview leaves it to the chart above it.
      layout: { ...theme.layout, attributionLogo: !this.isSimpleChart() },
    };
  }

  private createThemeOptions(): DeepPartial<ChartOptions> {
    const options = CHART_THEME_OPTIONS[this.theme()];
    return {
      ...options,
      layout: { ...options.layout, fontSize: getChartTextSize() },
      rightPriceScale: {
        ...options.rightPriceScale,
        // The overview is a few pixels high and needs them all.
        ...(this.isSimpleChart() && { scaleMargins: { top: 0, bottom: 0.1 } }),
        visible: this.showRightScale(),
      },
      timeScale: { ...options.timeScale, visible: this.showTimeScale() },
      localization: {
        locale: this.localizationService.getUserLocale(),
        priceFormatter: (price: number) => this.formatPrice(price),
      },
    };
  }

  private formatPrice(price: number): string {
    // The scale reaches below the line, where a portfolio that started at nothing would seem to be in debt.
    if (price < 0 && !this.hasNegative()) return '';
    const digits = { minimumFractionDigits: 0 };
    return this.fiatPipe.transform(price, false, null, 'auto', 'standard', 'after', digits);
  }

  private point(value: PointedValue | null): void {
    this.swipeService?.cancelSwipeAction$.next();
    const container = this.container().nativeElement;
    const isOutside = !value || value.x > container.clientWidth;
    this.pointed.set(isOutside ? null : value);
    if (!isOutside && value.y !== null) {
      this.boxPosition.set(placeValueBox({ x: value.x, y: value.y }, this.tooltipOffset(), container));
    }
  }
}
