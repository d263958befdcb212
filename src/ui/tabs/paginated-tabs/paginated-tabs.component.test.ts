/*
 * Renders the paginated tabs and reads the visible page back as a short string, so that each case
 * can state a whole strip at once. render supplies the inputs, records the emitted ids and offers
 * clicks by tab id.
 */
import { TestBed } from '@angular/core/testing';
import { DisabledState } from '@core/vocabulary/layout';
import { provideTranslateService } from '@ngx-translate/core';
import type { TabId } from '../tab-item';
import { PaginatedTabsComponent } from './paginated-tabs.component';

/**
 * Each id equals its index, so the ids in a view are also positions.
 */
const twelve = Array.from({ length: 12 }, (_, index) => ({ id: index, label: `t${index}` }));

function render(currentTabId: TabId, tabs: object[] = twelve) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(PaginatedTabsComponent);
  const set = (name: string, value: unknown) => {
    fixture.componentRef.setInput(name, value);
    fixture.detectChanges();
  };
  // Set without a render of its own: both inputs are required, and the first change detection
  // would fail while currentTabId is missing.
  fixture.componentRef.setInput('tabs', tabs);
  set('currentTabId', currentTabId);
  const selected: TabId[] = [];
  fixture.componentInstance.selectTab.subscribe(id => selected.push(id));
  // Queried anew on each call, because turning a page replaces buttons.
  const buttons = () => [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
  return {
    set,
    selected,
    click: (id: TabId) => {
      buttons()
        .find(button => button.id === `app_${id}`)!
        .click();
      fixture.detectChanges();
    },
    /** The shown tabs between the arrows, of which a disabled one is a bar; the current tab in brackets. */
    view: () =>
      buttons()
        .map(button => {
          const isDisabled = button.getAttribute('aria-disabled') === 'true';
          if (button.id === 'app_previous') return isDisabled ? '|' : '<';
          if (button.id === 'app_next') return isDisabled ? '|' : '>';
          const id = button.id.replace('app_', '');
          return button.getAttribute('aria-current') ? `[${id}]` : id;
        })
        .join(' '),
  };
}

describe('ui-paginated-tabs', () => {
  // Tab 8 lies on page 1 (8 / 5 rounded down), which starts at 5. Tab 11 lies on page 2, but its
  // start of 10 is pulled back to 12 - 5 = 7 to fill the page. An unknown id has index -1 and
  // counts as the first tab, yet none is marked.
  it.each<[TabId, object[], string]>([
    [0, twelve, '| [0] 1 2 3 4 >'],
    [8, twelve, '< 5 6 7 [8] 9 >'],
    [11, twelve, '< 7 8 9 10 [11] |'],
    ['gone', twelve, '| 0 1 2 3 4 >'],
    [1, twelve.slice(0, 3), '< 0 [1] 2 >'],
    [0, [], '| |'],
  ])('starts at %s', (current, tabs, expected) => expect(render(current, tabs).view()).toBe(expected));

  it('turns the page when the arrows leave it', () => {
    const { click, view, selected } = render(4);
    click('next');
    expect(view()).toBe('< [5] 6 7 8 9 >');
    click(9);
    // Index 10 passes the end of page 1, so page 2 starts at 10 and is pulled back to 7. Going
    // back to 9 falls below 2 * 5 and returns to page 1.
    click('next');
    expect(view()).toBe('< 7 8 9 [10] 11 >');
    click('previous');
    expect(view()).toBe('< 5 6 7 8 [9] >');
    expect(selected).toEqual([5, 9, 10, 9]);
  });

  it('moves to a tab that its owner chose', () => {
    const { set, view } = render(10);
    // The page stays 2, but its start of 10 is lowered to the index of the current tab, 2.
    set('currentTabId', 2);
    expect(view()).toBe('< [2] 3 4 5 6 >');
  });

  it('steps onto a disabled tab, which takes no tap', () => {
    const { click, view, selected } = render(0, [
      twelve[0]!,
      { ...twelve[1], disabledState: DisabledState.DISABLED },
    ]);
    // The tab itself drops the click. The arrow looks only at whether a neighbour exists, so it
    // still gets there.
    click(1);
    expect(selected).toEqual([]);
    click('next');
    expect(view()).toBe('< 0 [1] |');
  });
});
