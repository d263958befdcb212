import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { environment, environmentRecord } from '@core/environment/environment';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import { provideTranslateService } from '@ngx-translate/core';
import { DropdownWithModalComponent } from '@ui/selection/dropdown-with-modal/dropdown-with-modal.component';
import { HOLDINGS_SORT_ITEMS } from '../lists/sort-tables';
import type { DashboardFilter } from '../page/dashboard-tab';
import { DashboardFilterBarComponent } from './dashboard-filter-bar.component';

const { HIGHEST_VALUE, LOWEST_VALUE, NEWEST_ACTIVITY } = HoldingsSortOption;

function render(inputs: object, windowWidth = 1400) {
  vi.useFakeTimers();
  window.innerWidth = windowWidth;
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: environment, useValue: environmentRecord }],
  });
  const fixture = TestBed.createComponent(DashboardFilterBarComponent);
  const host = fixture.nativeElement as HTMLElement;
  document.body.append(host);
  const set = (values: object) => {
    Object.entries(values).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    fixture.detectChanges();
  };
  set({ sortItems: HOLDINGS_SORT_ITEMS, ...inputs });
  const emitted: DashboardFilter[] = [];
  fixture.componentInstance.filterChange.subscribe(filter => emitted.push(filter));
  const field = host.querySelector<HTMLInputElement>('ui-filter-search input')!;
  const getSort = () =>
    fixture.debugElement.query(By.directive(DropdownWithModalComponent))
      .componentInstance as DropdownWithModalComponent<HoldingsSortOption>;
  return {
    emitted,
    field,
    set,
    getSort,
    sort(value: HoldingsSortOption) {
      getSort().selectedItem.emit(value);
      fixture.detectChanges();
    },
    getButtons: () => Array.from(host.querySelectorAll('button'), button => button.ariaLabel),
    click(name: string) {
      host.querySelector<HTMLElement>(`button[aria-label="${name}"]`)!.click();
      fixture.detectChanges();
    },
    type(text: string) {
      field.value = text;
      field.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(500);
      fixture.detectChanges();
    },
    focus(isFocused: boolean) {
      field.dispatchEvent(new FocusEvent(isFocused ? 'focusin' : 'focusout', { bubbles: true }));
      fixture.detectChanges();
    },
  };
}

describe('dashboard-filter-bar', () => {
  afterEach(() => {
    vi.useRealTimers();
    document.body.replaceChildren();
  });

  it('hands on the whole filter at each change, and none while the list loads', () => {
    const { click, sort, emitted, set } = render({ filter: { query: 'btc', isGalleryActive: true } });
    const base = { query: 'btc', isGalleryActive: true };
    click('client.onlyFavorites');
    click('client.onlyFavorites');
    sort(LOWEST_VALUE);
    set({ loading: true });
    click('client.onlyErrors');
    expect(emitted).toEqual([
      { ...base, isFavorite: true },
      { ...base, isFavorite: false },
      { ...base, isFavorite: false, sortKey: LOWEST_VALUE },
    ]);
  });

  it('shows the sort in force, also one that the tab does not know', () => {
    const { set, sort, getSort } = render({ filter: { sortKey: LOWEST_VALUE } });
    const seen = [getSort().value()];
    sort(HIGHEST_VALUE);
    set({ filter: { sortKey: LOWEST_VALUE, query: 'a' } });
    seen.push(getSort().value());
    set({ filter: { sortKey: NEWEST_ACTIVITY } });
    expect([...seen, getSort().value()]).toEqual([LOWEST_VALUE, LOWEST_VALUE, HIGHEST_VALUE]);
  });

  it('searches for what differs from the query in force, and follows a query from elsewhere', () => {
    const { type, field, emitted, set } = render({ filter: { query: 'btc' } });
    const seen = [field.value];
    const takeAnswer = () => set({ filter: emitted.at(-1) });
    type('eth');
    takeAnswer();
    field.value = 'ethe';
    set({ filter: { ...emitted.at(-1), isFavorite: true } });
    seen.push(field.value);
    set({ filter: {} });
    seen.push(field.value);
    type('eth');
    takeAnswer();
    set({ filter: { query: 'btc' } });
    seen.push(field.value);
    vi.advanceTimersByTime(500);
    type('');
    expect(seen).toEqual(['btc', 'ethe', '', 'btc']);
    expect(emitted.map(({ query }) => query)).toEqual(['eth', 'eth', '']);
  });

  it('tells screen readers how much a filter leaves, once its answer is there', () => {
    const { set } = render({ filter: {}, total: 17 });
    const told = () => document.querySelector('[aria-live]')!.textContent.trim();
    const texts = [told()];
    for (const inputs of [
      { filter: { query: 'btc' }, loading: true },
      { loading: false, total: 1 },
      { filter: { query: 'eth' }, loading: true },
      { loading: false, total: null },
    ]) {
      set(inputs);
      texts.push(told());
    }
    expect(texts).toEqual(['', '', 'client.results', 'client.results', '']);
  });

  it('leaves a phone only its search field in view while somebody types there, and the rest to the Tab key', () => {
    const { focus, getButtons } = render({ showSyncButton: true }, 390);
    const getHidden = () =>
      Array.from(document.querySelectorAll('.sr-only button'), button => button.ariaLabel);
    const all = getButtons();
    focus(true);
    const hidden = getHidden();
    focus(false);
    expect([all.length, hidden, getHidden()]).toEqual([4, all, []]);
  });
});
