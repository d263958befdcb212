import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { DEFAULT_META } from '@core/paging/page-meta';
import type { IntegrationListItem } from '@core/records/integration';
import { integration, integrationGroup } from '../integrations.fixture';
import { followSearch } from './search-follow';

const fresh = integration('Fresh');
const twin = integration('Fresh');
const group = integrationGroup('Fresh', [integration('Wallet')]);
const list = (query: string, integrations: IntegrationListItem[], loading = false) => ({
  filter: { query },
  integrations,
  isAnswered: true,
  loading,
  meta: { ...DEFAULT_META, total: integrations.length },
});
const found = list('Fresh', [fresh]);
const favorites = { query: 'Fresh', isFavorite: true };

it.each([
  ['all is gone', [found, list('Fresh', [], true), list('Fresh', [])], ['']],
  ['it has another name', [found, list('Fresh', [{ ...fresh, name: 'New' }])], ['New']],
  ['its group has', [list('Fresh', [group]), list('Fresh', [{ ...group, name: 'New' }], true)], ['New']],
  ['one of two has', [list('Fresh', [fresh, twin]), list('Fresh', [{ ...fresh, name: 'New' }, twin])], []],
  ['only the favorites are shown', [found, { ...list('Fresh', []), filter: favorites }], []],
  ['another search finds nothing', [found, list('Frosh', [], true), list('Frosh', [])], []],
  ['the search was for a part', [list('Fre', [fresh]), list('Fre', [{ ...fresh, name: 'New' }])], []],
])('searches, when %s, for what is there', async (_, lists, expected) => {
  const shown = signal(lists[0]!);
  const searches: string[] = [];
  TestBed.runInInjectionContext(() => followSearch(shown)).subscribe(query => searches.push(query));
  for (const next of lists) {
    shown.set(next);
    TestBed.tick();
  }
  await new Promise(resolve => setTimeout(resolve));
  expect(searches).toEqual(expected);
});
