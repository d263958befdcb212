import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LocalizationService } from '@core/localisation/localization.service';
import { SharedChartTheme, SharedChartType } from '@core/vocabulary/charts';
import type { ChartSeries } from '@data/dashboard/chart/chart-series';
import { fakeCanvas } from '@design-system/charts/fake-canvas';
import { SwipeService } from '@ui/carousel/swipe.service';
import type { BarPrice, IChartApi } from 'lightweight-charts';
import { ChartComponent } from './chart.component';

const DAY = 86_400;
const createSeries = (id: number, firstDay: number, values: number[]): ChartSeries => ({
  id,
  type: SharedChartType.Area,
  data: values.map((value, index) => ({ time: (firstDay + index) * DAY, value })),
});

@Component({
  imports: [ChartComponent],
  template: `<ui-chart
    [chartSeries]="{ series: series() }"
    [range]="range()"
    [theme]="theme()"
    [isSimpleChart]="true"
    [width]="width()"
    [height]="200"
    [showTooltip]="true"
  />`,
})
class HostComponent {
  readonly series = signal([createSeries(1, 0, [100, 200, 300, 400, 500])]);
  readonly range = signal([2 * DAY, 3 * DAY]);
  readonly theme = signal(SharedChartTheme.LIGHT);
  readonly width = signal(600);
}

describe('ChartComponent', () => {
  async function render(change: (host: HostComponent) => void = () => undefined) {
    const painted = fakeCanvas(600, 200);
    const swipeService = new SwipeService();
    const localizationService = {
      getUserLocale: () => 'de',
      getUserAsset: () => ({ ticker: 'EUR' }),
      getLocalizedDateWithTimeFormat: () => 'YYYY',
    };
    TestBed.configureTestingModule({
      providers: [
        { provide: SwipeService, useValue: swipeService },
        { provide: LocalizationService, useValue: localizationService },
      ],
    });
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    change(host);
    await fixture.whenStable();
    const component = fixture.debugElement.children[0]!.componentInstance;
    await vi.waitFor(() => expect(component.drawing()).toBeTruthy());
    const chart: IChartApi = component.drawing().chart;
    const page = fixture.nativeElement as HTMLElement;
    const frame = async () => {
      await fixture.whenStable();
      await new Promise(resolve => requestAnimationFrame(resolve));
    };
    await frame();
    return {
      host,
      page,
      painted,
      chart,
      swipeService,
      frame,
      visibleDays: async () => {
        await frame();
        const { from, to } = chart.timeScale().getVisibleRange()!;
        return [Number(from) / DAY, Number(to) / DAY];
      },
      async pointAt(clientX: number) {
        const canvases = page.querySelectorAll('canvas');
        canvases.forEach(canvas =>
          canvas.dispatchEvent(new MouseEvent('mouseenter', { clientX, clientY: 50 })),
        );
        await frame();
        return page.textContent.trim();
      },
    };
  }

  it('shows the whole series, or the range chosen since they came', async () => {
    const { host, visibleDays } = await render();
    expect(await visibleDays(), 'a range from before the chart').toEqual([0, 4]);
    host.series.set([createSeries(1, 0, [1, 2, 3, 4, 5, 6, 7, 8])]);
    host.range.set([2 * DAY, 5 * DAY]);
    expect(await visibleDays(), 'both at once').toEqual([2, 5]);
    host.width.set(500);
    expect(await visibleDays(), 'after a resize').toEqual([2, 5]);
    host.series.set([createSeries(1, 0, [8, 7, 6, 5, 4, 3, 2, 1])]);
    expect(await visibleDays(), 'after newer figures').toEqual([2, 5]);
  });

  it('names the value under the pointer, and nothing where the first series has none', async () => {
    const { host, page, pointAt, swipeService } = await render(({ series }) =>
      series.update(([first]) => [first!, createSeries(2, 5, [1, 2, 3, 4, 5])]),
    );
    const cancelled = vi.fn();
    swipeService.cancelSwipeAction$.subscribe(cancelled);
    expect(await pointAt(0)).toMatch(/^100,00 € \d{4}/);
    expect(cancelled).toHaveBeenCalled();
    expect(await pointAt(500)).toBe('');
    await pointAt(0);
    host.series.set([createSeries(1, 0, [1_234_567_890.12, 1])]);
    // The mouse rests; the library places the new series in its next frame.
    await vi.waitFor(() => expect(page.textContent).toContain('1.234.567.89...'));
  });

  it('draws each id and moment once, drops those that are gone, and follows the theme', async () => {
    const { host, chart, frame } = await render();
    const colors = () =>
      chart
        .panes()[0]!
        .getSeries()
        .map(series => (series.options() as { lineColor: string }).lineColor);
    const series = createSeries(2, 0, [1, 2, 3]);
    series.data[1]!.time = 0;
    host.series.set([series, createSeries(3, 0, [1]), createSeries(3, 0, [2])]);
    await frame();
    expect(chart.panes()[0]!.getSeries()[0]!.data()).toMatchObject([{ value: 2 }, { value: 3 }]);
    expect(colors()).toEqual(['rgba(243, 243, 243, 1)', 'rgba(243, 243, 243, 1)']);
    host.theme.set(SharedChartTheme.DARK);
    await frame();
    expect(colors()).toEqual(['rgba(80, 80, 80, 1)', 'rgba(80, 80, 80, 1)']);
  });

  it('labels prices in full, and none below zero where no value is', async () => {
    const { painted, host, chart, frame } = await render(({ series }) =>
      series.set([createSeries(1, 0, [-2_000_000, -100_000])]),
    );
    await vi.waitFor(() => expect(painted).toEqual(expect.arrayContaining(['-1.600.000', '-400.000'])));
    host.series.set([createSeries(1, 0, [0, 800])]);
    await frame();
    const { priceFormatter } = chart.options().localization;
    expect([-200, 0, 101.5].map(price => priceFormatter?.(price as BarPrice))).toEqual(['', '0', '101,5']);
  });
});
