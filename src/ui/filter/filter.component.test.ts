import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { FilterOption } from '@core/filter/filter-option';
import { DsCheckedState } from '@design-system/tokens/tokens';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import { BehaviorSubject } from 'rxjs';
import type { FilterGroups, FilterIds, FilterItems } from './filter-options.service';
import { FilterComponent } from './filter.component';

@Component({
  imports: [FilterComponent],
  template: `
    <ui-filter
      title="Asset"
      lockedTooltip="Why"
      [items]="items()"
      [groupedItems]="groups()"
      [prefillSelections]="prefill$"
      [isLocked]="isLocked()"
      [isDisabled]="isDisabled()"
      (filterChange)="log.push($event.join())"
    />
  `,
})
class Page {
  readonly items = signal<FilterItems | null>(null);
  readonly groups = signal<FilterGroups | null>(null);
  readonly prefill$ = new BehaviorSubject<FilterIds>(null);
  readonly isLocked = signal(false);
  readonly isDisabled = signal(false);
  readonly log: string[] = [];
}

const option = (id: string | number, more: Partial<FilterOption> = {}): FilterOption => ({
  id,
  label: `Option ${id}`,
  state: DsCheckedState.UNCHECKED,
  ...more,
});
const flat = (...ids: (string | number)[]): FilterItems => ({
  isSorted: false,
  options: ids.map(id => option(id)),
});
const grouped = () =>
  new Map([
    ['Wallets', [option('P', { subOptions: [option('a'), option('b')] }), option('c')]],
    ['Shops', [option('H', { skipForSelect: true, defaultExpanded: true, subOptions: [option('c')] })]],
  ]);

const panel = () => document.querySelector('.cdk-overlay-pane');
const texts = (selector: string) =>
  [...(panel()?.querySelectorAll(selector) ?? [])].map(element => element.textContent.trim());

function render(setUp: (page: Page) => void) {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  TestBed.inject(TranslateService).setTranslation('en', { 'Option 2': 'Second' });
  TestBed.inject(TranslateService).use('en');
  const fixture = TestBed.createComponent(Page);
  const page = fixture.componentInstance;
  setUp(page);
  fixture.detectChanges();
  const root = fixture.nativeElement as HTMLElement;
  const click = (element?: Element | null) => {
    (element as HTMLElement).click();
    fixture.detectChanges();
  };
  return {
    page,
    change: (change: () => void) => {
      change();
      fixture.detectChanges();
    },
    badge: () => root.textContent.trim(),
    open: () => click(root.querySelector('button')),
    clear: () => click(root.querySelector('button:nth-of-type(2)')),
    wait: (time: number) => {
      vi.advanceTimersByTime(time);
      fixture.detectChanges();
    },
    search: (text: string) => {
      const field = panel()!.querySelector('input')!;
      field.value = text;
      field.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(500);
      fixture.detectChanges();
    },
    /** By the end of its label. */
    tap: (label: string) =>
      click(
        [...panel()!.querySelectorAll('ds-checkbox')].find(box => box.textContent.trim().endsWith(label)),
      ),
    removeChip: (index: number) => click(panel()!.querySelectorAll('li button')[index]),
    state: (label: string) =>
      [...panel()!.querySelectorAll('ds-checkbox')]
        .find(box => box.textContent.trim().endsWith(label))
        ?.getAttribute('aria-checked'),
  };
}

describe('ui-filter', () => {
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  it('reports every change at once, and keeps the choice when the list is replaced', () => {
    const { page, change, badge, open, tap, search } = render(({ items }) => items.set(flat(1, 2, 3)));
    open();
    search('seco');
    expect(texts('ui-filter-option')).toEqual(['Second']);
    tap('Second');
    change(() => page.items.set(flat(3, 2, 4)));
    expect(texts('ui-filter-option')).toEqual(['Option 3', 'Second', 'Option 4']);
    expect(panel()!.querySelector('input')!.value).toBe('');
    tap('Option 4');
    tap('Second');
    expect([page.log, badge()]).toEqual([['2', '2,4', '4'], 'Option 4']);
  });

  it('reports parents with their sub-options, no heading, and no id twice', () => {
    const { page, open, tap, state } = render(({ groups }) => groups.set(grouped()));
    open();
    tap('Option P');
    tap('Shops');
    tap('Option a');
    expect(page.log).toEqual(['P,a,b', 'P,a,b,c', 'b,c']);
    expect(['Option P', 'Wallets', 'Shops'].map(state)).toEqual(['mixed', 'mixed', 'true']);
  });

  it('finds options by those right below them, and checks a group with what the search hides', () => {
    const { page, open, tap, search } = render(({ groups }) => groups.set(grouped()));
    open();
    search('OPTION A');
    expect(texts('ui-filter-option')).toEqual(['Option P', 'Option a', 'Option b']);
    tap('Wallets');
    expect(page.log).toEqual(['P,a,b,c']);
  });

  it('shows what the page selects without a report', () => {
    const { page, change, badge, open, tap, state } = render(({ groups, prefill$ }) => {
      groups.set(grouped());
      prefill$.next(['P', 'gone']);
    });
    expect(badge()).toBe('Option P, Asset');
    open();
    expect([state('Option a'), texts('li')]).toEqual(['true', ['Option P', 'Asset']]);
    tap('Option a');
    change(() => page.groups.set(grouped()));
    expect([state('Option a'), state('Option b'), page.log]).toEqual(['false', 'true', ['gone,b']]);
    change(() => page.prefill$.next([]));
    expect([badge(), page.log]).toEqual(['Asset', ['gone,b']]);
  });

  it('shows what it filters by before there are options, and lets go of it', () => {
    const { page, change, badge, clear, wait } = render(({ prefill$ }) => prefill$.next(['2', '3']));
    expect(badge()).toBe('Asset +1');
    change(() => page.items.set(flat(1, 2)));
    expect(badge()).toBe('Second, Asset');
    change(() => page.items.set(null));
    clear();
    wait(100);
    expect([badge(), page.log]).toEqual(['Asset', ['']]);
  });

  it('keeps what is chosen over lists that lack it, and goes on reporting it', () => {
    const { page, change, badge, open, tap, state, removeChip } = render(({ items, prefill$ }) => {
      items.set(flat(1, 3));
      prefill$.next([1, 4]);
    });
    open();
    change(() => page.items.set(flat(3, 4)));
    expect([badge(), state('Option 4')]).toEqual(['Option 1, Opt...', 'true']);
    tap('Option 3');
    change(() => page.prefill$.next(['1', '3', '4']));
    change(() => page.items.set(flat(1, 3)));
    expect([state('Option 1'), state('Option 3'), page.log]).toEqual(['true', 'true', ['1,3,4']]);
    expect(texts('li')).toEqual(['Option 1', 'Option 3', 'Option 4']);
    removeChip(2);
    expect(page.log).toEqual(['1,3,4', '1,3']);
  });

  it('leaves a removed sub-option alone when its group comes again', () => {
    const { page, change, open, state, removeChip, tap } = render(({ groups }) => groups.set(grouped()));
    open();
    tap('Option P');
    removeChip(1);
    change(() => page.prefill$.next(['b']));
    change(() => page.groups.set(grouped()));
    expect([page.log, ['Option P', 'Option a', 'Option b'].map(state)]).toEqual([
      ['P,a,b', 'b'],
      ['mixed', 'false', 'true'],
    ]);
  });

  it('searches for the same text again after another list came', () => {
    const { page, change, open, search } = render(({ groups }) => groups.set(grouped()));
    open();
    search('option c');
    change(() => page.groups.set(grouped()));
    expect([panel()!.querySelector('input')!.value, texts('ui-filter-option')]).toEqual([
      '',
      expect.arrayContaining(['Option P']),
    ]);
    search('option c');
    expect(texts('ui-filter-option')).not.toContain('Option P');
  });

  it.each([[7], [['7']]])('selects option 7 by %j', ids => {
    const { badge } = render(({ items, prefill$ }) => {
      prefill$.next(ids);
      items.set(flat(7, 8));
    });
    expect(badge()).toBe('Option 7');
  });

  it('removes single choices at once and all of them after a moment', () => {
    const { page, badge, open, removeChip, clear, wait } = render(({ items, prefill$ }) => {
      items.set(flat(1, 2, 3));
      prefill$.next([1, 2, 3]);
    });
    open();
    removeChip(1);
    clear();
    wait(99);
    clear();
    wait(99);
    expect(page.log).toEqual(['1,3']);
    wait(1);
    expect([page.log, badge(), panel()]).toEqual([['1,3', ''], 'Asset', expect.anything()]);
  });

  it('stays closed while its page disables it or there is nothing to choose', () => {
    const { page, change, open, clear, wait, badge } = render(({ items, isDisabled, prefill$ }) => {
      isDisabled.set(true);
      items.set(flat(1, 2));
      prefill$.next(1);
    });
    open();
    clear();
    change(() => page.items.set(flat(1, 2, 3)));
    open();
    change(() => page.isDisabled.set(false));
    change(() => page.items.set(flat()));
    open();
    wait(100);
    expect([panel(), badge(), page.log]).toEqual([null, 'Option 1', []]);
    change(() => page.items.set(flat(1, 2)));
    open();
    expect(panel()).not.toBeNull();
  });

  it('says why it is locked, and lets go of its choice all the same', () => {
    const { page, open, clear, wait, badge } = render(({ items, isLocked, prefill$ }) => {
      isLocked.set(true);
      items.set(flat(1, 2));
      prefill$.next(1);
    });
    open();
    expect(document.querySelector('.cdk-overlay-container')!.textContent).toContain('Why');
    clear();
    wait(100);
    expect([badge(), page.log]).toEqual(['Asset', ['']]);
  });
});
