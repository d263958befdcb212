/*
 * Renders the tab strip through TestBed and checks three things: which clicks it reports, when a
 * tab shows a loading skeleton, and which corners of a lone tab are rounded. The cases go through
 * one render helper, which sets the inputs, runs change detection and hands back the DOM along
 * with a live list of emitted ids.
 */
import { TestBed } from '@angular/core/testing';
import { DisabledState } from '@core/vocabulary/layout';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { provideTranslateService } from '@ngx-translate/core';
import type { TabId, TabItem } from './tab-item';
import { TabsComponent } from './tabs.component';

/**
 * Number and string ids are mixed on purpose: toEqual tells 2 from '2', so an id must come out
 * with the type it went in with.
 */
const tabs: TabItem[] = [
  { id: 1, label: 'One' },
  { id: '2', label: 'Two', labelPostfix: '(3)', postfixIcon: DsIconType.LOCK_FILL },
  { id: 3, label: 'Three', disabledState: DisabledState.DISABLED },
];

function render(inputs: Record<string, unknown> = {}) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(TabsComponent);
  // Later keys win, so a case overrides the defaults it names. The inputs must be set before the
  // first change detection, because currentTabId is required and reading it unset throws.
  Object.entries({ tabs, currentTabId: 1, ...inputs }).forEach(([name, value]) =>
    fixture.componentRef.setInput(name, value),
  );
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  const selected: TabId[] = [];
  fixture.componentInstance.selectTab.subscribe(id => selected.push(id));
  return { host, selected, items: [...host.querySelectorAll('ui-tab-item')] };
}

describe('ui-tabs', () => {
  it.each([
    [{}, [1, '2']],
    [{ disabled: true }, []],
    [{ currentTabId: 3 }, [1, '2']],
  ])('with %o reports clicks with the ids %o', (inputs, expected) => {
    const { host, selected } = render(inputs);
    // With current tab 1, the first case still expects 1, so clicking the current tab is reported
    // too. Tab 3 is disabled and stays silent even when it is the current one.
    ['app_1', 'app_2', 'app_3'].forEach(id => host.querySelector<HTMLElement>(`#${id}`)!.click());
    expect(selected).toEqual(expected);
  });

  it.each([
    [undefined, true, false],
    [DisabledState.DISABLED, true, false],
    [DisabledState.LOADING, false, false],
    [DisabledState.LOADING, true, true],
  ])(
    'with state %s and loadingPostfix %s shows a skeleton: %s',
    (disabledState, loadingPostfix, isLoading) => {
      const { items } = render({ tabs: [{ ...tabs[1]!, disabledState, loadingPostfix }] });
      expect(!!items[0]!.querySelector('ds-loading-rectangle')).toBe(isLoading);
      expect(!!items[0]!.querySelector('ds-icon')).toBe(!isLoading);
      expect(items[0]!.textContent.includes('(3)')).toBe(!isLoading);
    },
  );

  it('rounds a single tab at both ends, and below only when it floats', () => {
    const corners = ['rounded-tl-xl', 'rounded-tr-xl', 'rounded-bl-xl', 'rounded-br-xl'];
    const roundedCorners = (isFloating: boolean) => {
      const { items } = render({ tabs: tabs.slice(0, 1), isFloating });
      return corners.filter(corner => items[0]!.classList.contains(corner));
    };
    expect(roundedCorners(false)).toEqual(corners.slice(0, 2));
    // Each render configures the testing module, which Angular refuses once a component has been
    // created from it, so a second render in one test needs this reset.
    TestBed.resetTestingModule();
    expect(roundedCorners(true)).toEqual(corners);
  });
});
