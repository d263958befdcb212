import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { BarChartData } from './bar-chart.component';
import { DsBarChartComponent } from './bar-chart.component';
import { Chart } from './chart-library';
import type { DoughnutEntry } from './doughnut-chart.component';
import { DsDoughnutChartComponent } from './doughnut-chart.component';
import { fakeCanvas } from './fake-canvas';

const point = (label: string, percentage: string) => ({ label, value: 100, percentage });
const createActivity = (): BarChartData => ({
  labels: ['trade', '', 'other'],
  datasets: [
    { data: [point('One two three', '50.00'), point('Layer-1 Tokens', '30.00'), point('Rest', '20')] },
  ],
});

@Component({
  imports: [DsBarChartComponent, DsDoughnutChartComponent],
  template: `
    <ds-bar-chart
      [chartData]="activity()"
      [labelHexCode]="color()"
      [hideTooltipOn]="['other']"
      (chartClick)="clicked.push($event)"
    />
    <ds-doughnut-chart [data]="holdings()" />
  `,
})
class HostComponent {
  readonly activity = signal(createActivity());
  readonly color = signal<string | null>('#000000');
  readonly holdings = signal<DoughnutEntry[] | null>(null);
  readonly clicked: string[] = [];
}

describe('charts of the design system', () => {
  /** Three columns of 100 px; the bars take the lower half. */
  async function render(color: string | null = '#000000') {
    const painted = fakeCanvas(300, 200);
    const fixture = TestBed.createComponent(HostComponent);
    const host = fixture.componentInstance;
    host.color.set(color);
    const page = fixture.nativeElement as HTMLElement;
    const chartOn = (id: string) => Chart.getChart(page.querySelector<HTMLCanvasElement>(`#${id}`)!);
    await fixture.whenStable();
    if (color) await vi.waitFor(() => expect(painted).toContain('One'));
    return {
      host,
      page,
      painted,
      chartOn,
      fixture,
      /** What the chart paints in answer to the mouse. */
      async mouse(type: string, clientX: number, clientY: number) {
        painted.length = 0;
        page.querySelector('#bar')!.dispatchEvent(new MouseEvent(type, { clientX, clientY }));
        // The library answers in the next frame and lets a tooltip grow.
        await new Promise(resolve => setTimeout(resolve, 100));
        return painted;
      },
    };
  }

  it('breaks the names above the bars', async () => {
    const { painted } = await render();
    expect(painted.slice(0, 9)).toEqual(
      expect.arrayContaining([
        '50.00%',
        'One',
        'two three',
        '30.00%',
        'Layer-',
        '1',
        'Tokens',
        '20%',
        'Rest',
      ]),
    );
  });

  it('reports the bar or name that was clicked, and the bar chosen by keyboard', async () => {
    const { host, page, mouse } = await render();
    const clicks = { bar: [50, 150], between: [100, 150], 'no key': [150, 150], name: [250, 80] } as const;
    const reported: Record<string, string[]> = {};
    for (const [place, [x, y]] of Object.entries(clicks)) {
      await mouse('click', x, y);
      reported[place] = host.clicked.splice(0);
    }
    expect(reported).toEqual({ bar: ['trade'], between: [], 'no key': [], name: ['other'] });
    page.querySelector('button')!.click();
    expect(host.clicked).toEqual(['trade']);
  });

  it('announces details, but not on the bars that have none, also after a reload', async () => {
    const { host, fixture, mouse, chartOn } = await render();
    host.activity.set(createActivity());
    await fixture.whenStable();
    const opacity = () => chartOn('bar')?.tooltip?.opacity;
    await vi.waitFor(async () => {
      expect(await mouse('mousemove', 50, 150)).toContain('Details');
      expect(opacity()).toBe(1);
    });
    await mouse('mousemove', 250, 150);
    await vi.waitFor(() => expect(opacity()).toBe(0));
  });

  it('draws nothing before it has all it needs, and leaves nothing behind', async () => {
    const { host, fixture, chartOn } = await render(null);
    await vi.waitFor(async () => {
      host.holdings.set([]);
      await fixture.whenStable();
      expect(chartOn('doughnut')?.data.datasets[0]?.data).toEqual([]);
    });
    expect(chartOn('bar')).toBeUndefined();
    host.holdings.set([{ label: 'BTC', value: 60, color: 'red' }]);
    await fixture.whenStable();
    expect(chartOn('doughnut')?.data.datasets[0]).toMatchObject({ data: [60], backgroundColor: ['red'] });
    fixture.destroy();
    expect(Object.keys(Chart.instances)).toEqual([]);
  });
});
