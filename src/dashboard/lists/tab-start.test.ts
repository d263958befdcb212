import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HoldingsSortOption } from '@core/vocabulary/sorting';
import { injectTabStart } from './tab-start';

const START = {
  filter: { query: 'co' },
  meta: { page: 1, pageSize: 50, total: 60 },
  loading: false,
  isAnswered: true,
  hasFailed: false,
};
const list = signal(START);

@Component({ template: '' })
class TabComponent {
  readonly margin = injectTabStart(list);
}

it.each([
  ['a search', { filter: { query: 'coin' } }, true],
  ['another order', { filter: { query: 'co', sortKey: HoldingsSortOption.LABEL_ASC } }, true],
  ['a page turn', { meta: { page: 2, pageSize: 50, total: 60 } }, true],
  ['a search that fails', { filter: { query: 'coin' }, isAnswered: false, hasFailed: true }, true],
  ['a reload', { meta: { page: 1, pageSize: 50, total: 61 } }, false],
  ['a reload that fails', { isAnswered: false, hasFailed: true }, false],
])('a scrolled tab after %s', async (_, change, isAtStart) => {
  const scroll = vi.spyOn(Element.prototype, 'scrollIntoView');
  list.set({ ...START, isAnswered: false });
  const fixture = TestBed.createComponent(TabComponent);
  const set = async (state: Partial<typeof START>) => {
    list.update(current => ({ ...current, ...state }));
    await fixture.whenStable();
  };
  await set({ loading: true });
  await set(START);
  await set({ filter: { ...START.filter, ...('filter' in change && change.filter) }, loading: true });
  expect(scroll).not.toHaveBeenCalled();
  await set({ ...change, loading: false });
  expect(scroll).toHaveBeenCalledTimes(Number(isAtStart));
});
