import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { ListPaginationComponent } from './list-pagination.component';
import { getPageRange } from './page-range';
import { TablePaginationComponent } from './table-pagination.component';

function render<Bar extends ListPaginationComponent | TablePaginationComponent>(
  component: Type<Bar>,
  inputs: Record<string, unknown>,
) {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const fixture = TestBed.createComponent(component);
  Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
  fixture.detectChanges();
  const host = fixture.nativeElement as HTMLElement;
  const emitted: unknown[] = [];
  fixture.componentInstance.changePagination.subscribe((record: unknown) => emitted.push(record));
  const buttons = (selector: string) => [...host.querySelectorAll<HTMLButtonElement>(`${selector} button`)];
  return {
    host,
    emitted,
    setInput(name: string, value: unknown) {
      fixture.componentRef.setInput(name, value);
      fixture.detectChanges();
    },
    pageButtons: buttons('ui-page-buttons'),
    choose(label: string) {
      buttons('ui-page-size-button')[0]!.click();
      const items = [...document.querySelectorAll<HTMLElement>('ds-dropdown-item [role=menuitem]')];
      items.find(item => item.textContent.trim() === label)!.click();
    },
  };
}

describe('getPageRange', () => {
  it.each([
    [
      { page: 1, pageSize: 10, total: 0 },
      { firstItem: 0, lastItem: 0, pageCount: 0, progress: 100 },
    ],
    [
      { page: 3, pageSize: 20, total: 45 },
      { firstItem: 41, lastItem: 45, pageCount: 3, progress: 100 },
    ],
    [
      { page: 2, pageSize: 20, total: 45, pageCount: 8 },
      { firstItem: 21, lastItem: 40, pageCount: 8, progress: 25 },
    ],
  ])('of %o is %o', (paging, range) => expect(getPageRange(paging)).toEqual(range));
});

describe('ui-list-pagination', () => {
  const meta = { page: 4, pageSize: 10, total: 95, sortKey: 'name' };

  it('asks for pages and page sizes, and keeps the rest of the record', () => {
    const { pageButtons, choose, emitted } = render(ListPaginationComponent, { meta });
    pageButtons.forEach(button => button.click());
    choose('50');
    expect(emitted).toEqual([
      ...[1, 3, 5, 10].map(page => ({ ...meta, page })),
      { ...meta, page: 1, pageSize: 50 },
    ]);
  });

  it.each([
    [{ meta }, 'o o o o'],
    [{ meta, isLoading: true }, '- - - -'],
    [{}, '- - - -'],
    [{ meta: { ...meta, page: 10 } }, 'o o - -'],
    [{ meta: { ...meta, page: 1, total: 10 } }, '- - - -'],
    [{ meta: { ...meta, total: undefined, totalPages: 7 } }, 'o o o o'],
    [{ meta: { ...meta, totalPages: 0 } }, 'o o o o'],
  ])('with %o enables the buttons %s', (inputs, expected) => {
    const { pageButtons } = render(ListPaginationComponent, inputs);
    expect(pageButtons.map(button => (button.disabled ? '-' : 'o')).join(' ')).toBe(expected);
  });

  it.each([
    [{ meta }, true, true],
    [{ meta, pageSizeOptions: [{ label: '50', value: 50 }] }, true, false],
    [{ meta, hidePageSizeSelection: true }, false, false],
    [{ meta: { ...meta, total: undefined } }, false, false],
  ])('with %o shows the range: %s, the page sizes: %s', (inputs, hasRange, hasSizes) => {
    const { host } = render(ListPaginationComponent, inputs);
    expect(!!host.querySelector('ds-progress-bar')).toBe(hasRange);
    expect(!!host.querySelector('ui-page-size-button')).toBe(hasSizes);
  });
});

it.each([
  [ListPaginationComponent, { meta: { page: 1, pageSize: 10, total: 20 } }],
  [TablePaginationComponent, { pagination: { page: 1, size: 10, items: 20 } }],
])('%o keeps the focus over the load that it starts', (component, inputs) => {
  const { host, setInput, pageButtons, emitted } = render<ListPaginationComponent | TablePaginationComponent>(
    component,
    inputs,
  );
  document.body.append(host);
  const next = pageButtons[2]!;
  next.focus();
  next.click();
  setInput('isLoading', true);
  next.click();
  setInput('isLoading', false);
  expect([document.activeElement, next.disabled, emitted.length]).toEqual([next, false, 1]);
  host.remove();
});

describe('ui-table-pagination', () => {
  it('takes a page count of 0 at its word', () => {
    const pagination = { page: 1, size: 10, items: 45, pages: 0 };
    const { pageButtons } = render(TablePaginationComponent, { pagination });
    expect(pageButtons.every(button => button.disabled)).toBe(true);
  });

  it('goes back to the first page with a new size', () => {
    const pagination = { page: 2, size: 10, items: 45 };
    const { choose, emitted } = render(TablePaginationComponent, { pagination });
    choose('20');
    expect(emitted).toEqual([{ page: 1, size: 20, items: 45 }]);
  });
});
