import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ChartRangeSelectorComponent } from './chart-range-selector.component';
import { RangeSliderComponent } from './range-slider.component';

@Component({
  imports: [ChartRangeSelectorComponent],
  template: `<ui-chart-range-selector
    [dateRange]="dateRange()"
    [initialRange]="initialRange()"
    [isChartCalculating]="isCalculating()"
    (rangeSelection)="select($event)"
  />`,
})
class HostComponent {
  readonly dateRange = signal<number[] | null>([10, 20, 30, 40]);
  readonly initialRange = signal([20, 40]);
  readonly isCalculating = signal(false);
  readonly selected: number[][] = [];

  select(range: number[]): void {
    this.selected.push(range);
    // As on the dashboard: the chart changes to the whole history, which has other ends.
    this.initialRange.set([10, 40]);
  }
}

describe('ChartRangeSelectorComponent', () => {
  async function render() {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const fixture = TestBed.createComponent(HostComponent);
    const page = fixture.nativeElement as HTMLElement;
    await fixture.whenStable();
    const handles = () => [...page.querySelectorAll<HTMLElement>('[role=slider]')];
    await vi.waitFor(() => expect(handles()).toHaveLength(2));
    return {
      host: fixture.componentInstance,
      fixture,
      handles,
      values: async () => {
        await fixture.whenStable();
        return handles().map(handle => Number(handle.getAttribute('aria-valuenow')));
      },
      /** The arrow to the left on the right handle. */
      arrow(type: 'keydown' | 'keyup') {
        handles()[1]!.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { keyCode: 37 }));
      },
    };
  }

  it('reports what the user chooses and keeps it while the chart answers', async () => {
    const { host, handles, values, arrow } = await render();
    expect(await values()).toEqual([20, 40]);
    handles()[1]!.focus();
    arrow('keydown');
    expect(await values()).toEqual([20, 30]);
    arrow('keyup');
    expect(host.selected).toEqual([[20, 30]]);
  });

  it('can be taken away before it was drawn', () => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const slider = TestBed.createComponent(RangeSliderComponent);
    expect(() => slider.componentRef.destroy()).not.toThrow();
  });

  it('follows the ranges and moments from outside without reporting them', async () => {
    const { host, values } = await render();
    host.initialRange.set([10, 30]);
    expect(await values()).toEqual([10, 30]);
    host.dateRange.set([10, 25, 50]);
    expect(await values()).toEqual([10, 25]);
    await new Promise(resolve => setTimeout(resolve));
    expect(host.selected).toEqual([]);
  });

  it('cannot be moved during the calculation, and is not there without moments to choose from', async () => {
    const { host, fixture, handles, arrow } = await render();
    host.isCalculating.set(true);
    await fixture.whenStable();
    handles()[1]!.focus();
    arrow('keydown');
    expect(host.selected).toEqual([]);
    host.dateRange.set([]);
    await fixture.whenStable();
    expect(handles()).toEqual([]);
  });

  it('follows the ranges from outside again when a calculation breaks off a choice', async () => {
    const { host, handles, values, arrow } = await render();
    handles()[1]!.focus();
    arrow('keydown');
    expect(await values()).toEqual([20, 30]);
    host.isCalculating.set(true);
    await values();
    host.isCalculating.set(false);
    host.initialRange.set([20, 40]);
    expect(await values()).toEqual([20, 40]);
  });
});
