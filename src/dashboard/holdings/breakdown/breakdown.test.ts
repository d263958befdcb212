import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { BreakpointService } from '@core/breakpoints/breakpoint.service';
import { TextCopier } from '@core/device/text-copier';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { TimeScale } from '@data/dashboard/chart/time-scale';
import { provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import { readTexts } from '@ui/read-texts.fixture';
import { heldBy } from '../holdings.fixture';
import { HoldingsTableItemBreakdownComponent } from './holdings-table-item-breakdown.component';

const ledger = heldBy('Ledger', {}, 'Cold storage');
const group = {
  ...ledger,
  widget: {
    id: 1,
    name: 'Cold storage',
    img: { url: 'a.png', alttag: '' },
    type: SharedIntegrationType.MANUAL_GROUP,
    widgets: [ledger],
  },
};

describe('the breakdown of a holding', () => {
  const copy = vi.fn(() => Promise.resolve(true));

  function render(width: number, inputs: object) {
    TestBed.configureTestingModule({
      providers: [
        { provide: TextCopier, useValue: { copy } },
        provideRouter([]),
        provideTranslateService(),
        { provide: BreakpointService, useValue: { windowWidth$: new BehaviorSubject(width) } },
      ],
    });
    const fixture = TestBed.createComponent(HoldingsTableItemBreakdownComponent);
    const figures = { holdingAllocation: 5, overallCost: 10, unitCost: 1, gain: 0 };
    Object.entries({ ...figures, ...inputs }).forEach(([name, value]) =>
      fixture.componentRef.setInput(name, value),
    );
    fixture.detectChanges();
    return { fixture, root: fixture.nativeElement as HTMLElement };
  }

  it('shows the members of a group until it is closed beside its link', () => {
    const { fixture, root } = render(1280, { breakdownItems: [group] });
    const names = () => [...root.querySelectorAll('a')].map(link => link.textContent);
    const click = (selector: string) => {
      root.querySelector<HTMLElement>(selector)!.click();
      fixture.detectChanges();
    };
    expect(names()).toEqual(['Cold storage', 'Ledger']);
    expect(root.querySelector('a')!.getAttribute('href')).toMatch(
      /^\/dashboard\?tabId=integrations&query=Cold%20storage&queryParamsUpdateId=0\./,
    );
    click('ui-copyable button');
    expect(copy).toHaveBeenCalledExactlyOnceWith('0.4182');
    expect(names()).toHaveLength(2);
    click('ui-row-header');
    expect(names()).toEqual(['Cold storage']);
  });

  it.each([
    [500, TimeScale.ONE_WEEK, ['pricePerUnit', 'change', 'portfolioAllocation', 'performance']],
    [600, TimeScale.ONE_WEEK, ['change']],
    [600, TimeScale.ALL, []],
  ])('adds what the row lacks at %i px, for the period %s', (width, timeSelection, extra) => {
    const { root } = render(width, { breakdownItems: [ledger], timeSelection });
    const labels = [...readTexts(root).matchAll(/holding\.breakdown\.(\w+)(?![.\w])/g)].map(([, key]) => key);
    expect(labels).toEqual([...extra, 'totalCost', 'unitCost', 'groupedIn']);
  });
});
