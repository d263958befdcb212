import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { TranslateService, provideTranslateService } from '@ngx-translate/core';
import type { SearchableDropdownItem } from './searchable-dropdown.component';
import { SearchableDropdownComponent } from './searchable-dropdown.component';

@Component({
  imports: [ReactiveFormsModule, SearchableDropdownComponent],
  template: `<ui-searchable-dropdown [formControl]="control" [items]="items()" />`,
})
class Page {
  readonly control = new FormControl<SearchableDropdownItem | null>(null);
  readonly items = signal<SearchableDropdownItem[] | null>([
    { value: 1, label: 'Germany' },
    { value: 2, label: 'Georgia', otherNames: ['Sakartvelo'] },
    { value: 3, label: 'Ghana' },
    { value: 4, label: 'country.other', isLabelTranslatable: true },
  ]);
}

function render() {
  vi.useFakeTimers();
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translateService = TestBed.inject(TranslateService);
  translateService.setTranslation('en', { 'country.other': 'Elsewhere' });
  translateService.use('en');
  const fixture = TestBed.createComponent(Page);
  const root = fixture.nativeElement as HTMLElement;
  document.body.append(root);
  fixture.detectChanges();
  const field = root.querySelector('input')!;
  return {
    page: fixture.componentInstance,
    field,
    update: () => fixture.detectChanges(),
    open: () => {
      field.focus();
      field.click();
      fixture.detectChanges();
    },
    search: (text: string) => {
      const search = panel()!.querySelector('input')!;
      search.value = text;
      search.dispatchEvent(new Event('input'));
      vi.advanceTimersByTime(500);
      fixture.detectChanges();
    },
  };
}

const press = (target: Element, key: string) =>
  target.dispatchEvent(new KeyboardEvent('keydown', { key, bubbles: true, cancelable: true }));
const panel = () => document.querySelector<HTMLElement>('.cdk-overlay-pane');
const rows = () => [...panel()!.querySelectorAll('button')];
const labels = () => rows().map(row => row.textContent.trim());
const saysNothingFound = () => panel()!.textContent.includes('search.noOptionsFound');

describe('ui-searchable-dropdown', () => {
  afterEach(() => vi.useRealTimers());

  it.each([
    ['GE', ['Germany', 'Georgia']],
    ['else', ['Elsewhere']],
    ['Ghana ', ['Ghana']],
    ['saka', ['Georgia']],
    ['country', []],
    ['', ['Germany', 'Georgia', 'Ghana', 'Elsewhere']],
  ])('searches %j in the labels as the user reads them', (text, found) => {
    const { open, search } = render();
    open();
    search('xyz');
    search(text);
    expect(labels()).toEqual(found);
    expect(saysNothingFound()).toBe(!found.length);
  });

  it('gives the form the whole record, closes, and opens with the last search again', () => {
    const { page, field, open, search, update } = render();
    open();
    search('gh');
    rows()[0]!.click();
    update();
    expect(panel()).toBeNull();
    expect([page.control.value, page.control.touched, field.value, document.activeElement]).toEqual([
      page.items()![2],
      true,
      'Ghana',
      field,
    ]);
    open();
    expect([panel()!.querySelector('input')!.value, labels()]).toEqual(['gh', ['Ghana']]);
    page.items.update(items => items!.slice(1));
    update();
    expect([field.value, labels()]).toEqual(['Ghana', ['Georgia', 'Ghana', 'Elsewhere']]);
  });

  it('shows a record of the form that is not listed', () => {
    const { page, field, update } = render();
    page.control.setValue({ value: 9, label: 'country.other', isLabelTranslatable: true });
    update();
    expect(field.value).toBe('Elsewhere');
  });

  it('tells an empty list from one that is still missing', () => {
    const { page, open, update, search } = render();
    page.items.set(null);
    update();
    open();
    expect([labels(), saysNothingFound()]).toEqual([[], false]);
    search('g');
    expect(saysNothingFound()).toBe(false);
    page.items.set([]);
    update();
    expect(saysNothingFound()).toBe(true);
  });

  it.each(['Enter', ' ', 'ArrowDown', 'ArrowUp'])('opens by %j, but not while disabled', key => {
    const { page, field, update } = render();
    field.focus();
    press(field, key);
    update();
    expect([document.activeElement, page.control.touched]).toEqual([panel()!.querySelector('input'), false]);
    press(document.activeElement!, 'Escape');
    page.control.disable();
    update();
    press(field, key);
    field.parentElement!.click();
    expect(panel()).toBeNull();
  });

  it('lets a mouse focus its field, which else would not get the focus back from the list', () => {
    const press = new MouseEvent('pointerdown', { bubbles: true, cancelable: true });
    render().field.dispatchEvent(press);
    expect(press.defaultPrevented).toBe(false);
  });

  it('chooses by the keys of its search field, which keep from the form around it', () => {
    const { page, field, open, update } = render();
    const onPageKey = vi.fn();
    document.addEventListener('keydown', onPageKey);
    open();
    const search = panel()!.querySelector('input')!;
    for (const key of ['Enter', 'ArrowDown', 'ArrowDown', 'ArrowDown', 'ArrowUp']) {
      press(search, key);
      update();
    }
    const list = document.getElementById(search.getAttribute('aria-controls')!)!;
    expect([list.role, search.getAttribute('aria-activedescendant')]).toEqual(['listbox', rows()[1]!.id]);
    press(search, 'Enter');
    document.removeEventListener('keydown', onPageKey);
    expect([page.control.value?.label, panel(), document.activeElement]).toEqual(['Georgia', null, field]);
    expect(onPageKey).not.toHaveBeenCalled();
  });

  it('chooses among what a text finds that was typed just before', () => {
    const { page, open } = render();
    open();
    const search = panel()!.querySelector('input')!;
    search.value = 'gh';
    search.dispatchEvent(new Event('input'));
    press(search, 'ArrowDown');
    press(search, 'Enter');
    expect(page.control.value?.label).toBe('Ghana');
  });

  it('creates the rows of a long list as the user gets to them', () => {
    const { page, open, update } = render();
    page.items.set(Array.from({ length: 100 }, (_, value) => ({ value, label: `Option ${value}` })));
    update();
    open();
    const list = rows()[0]!.parentElement!;
    const counts = [0, 0, 0].map(() => {
      const count = rows().length;
      list.dispatchEvent(new Event('scroll'));
      update();
      return count;
    });
    expect(counts).toEqual([40, 80, 100]);
  });
});
