/*
 * Checks sorting, filtering and the lookup of a page's entry against one small catalogue. The
 * entries hold just the fields by which the code tells kinds apart, plus ranks and a ticker where
 * a case needs them.
 */
import { signal } from '@angular/core';
import type { Exchange } from '@data/integrations/catalogue/catalogue';
import type { IntegrationCatalogueEntry } from './catalogue-entry';
import { EXCEL_CATALOGUE_ENTRY, sortCatalogue } from './catalogue-entry';
import { IntegrationFilterService, IntegrationFilterType } from './integration-filter.service';
import { findPageEntry } from './page-entry';

const entry = (name: string, rest: object = {}) => ({ name, ...rest }) as IntegrationCatalogueEntry;
/**
 * Bitcoin and Fox share rank 2, so their order here must survive the sort. The tax office's rank 0
 * counts as no rank.
 */
const catalogue = [
  entry('Coinhub', { exchangeId: 1 }),
  entry('Bitcoin', { blockchainId: 2, ticker: 'BTC', mostImportedRanking: 2 }),
  entry('Fox', { type: 'webWalletGroup', mostImportedRanking: 2 }),
  entry('Tax office', { governmentIntegrationId: 3, mostImportedRanking: 0 }),
  entry('Taxer', { type: 'taxTool' }),
  EXCEL_CATALOGUE_ENTRY,
];

describe('catalogue', () => {
  it('puts what most people import first, and everything else by name', () => {
    const names = sortCatalogue(catalogue).map(({ name }) => name);
    // The spreadsheet entry sorts by its translation key, which is why it comes before Coinhub.
    expect(names).toEqual([
      'Bitcoin',
      'Fox',
      'addIntegration.filterOption.excel',
      'Coinhub',
      'Tax office',
      'Taxer',
    ]);
  });

  // The four groups are Fox, the tax office, Taxer and the spreadsheet. "btc" matches by ticker
  // alone, and "hub " only once its blank is trimmed.
  it.each([
    ['ALL', '', 6],
    ['ALL', 'btc', 1],
    ['WALLET', 'BTC', 1],
    ['WALLET', 'coinhub', 0],
    ['EXCHANGE', 'hub ', 1],
    ['GROUPS', '', 4],
    ['TAX_TOOL', '', 1],
    ['EXCEL', 'filteroption', 1],
  ] as const)('keeps under %s and "%s" %i entries', (type, query, count) => {
    const filter = { type: IntegrationFilterType[type], query };
    expect(new IntegrationFilterService().filterIntegrations(filter, catalogue)).toHaveLength(count);
  });

  it('finds what an address names, and keeps it when the address changes under the page', () => {
    const id = signal<unknown>('1');
    const entries = signal<Exchange[]>([]);
    const isLoading = signal(true);
    const page = findPageEntry({ id, entries, isLoading, getId: ({ exchangeId }) => exchangeId });
    const seen = [page().status];
    entries.set([catalogue[0] as Exchange]);
    seen.push(page().status);
    // Losing both id and entries must not drop the entry found. Only another id does: 7 is waiting
    // while the list loads, and absent once it has loaded without it.
    id.set(undefined);
    entries.set([]);
    seen.push(page().status);
    id.set('7');
    seen.push(page().status);
    isLoading.set(false);
    seen.push(page().status);
    expect(seen).toEqual(['waiting', 'found', 'found', 'waiting', 'absent']);
  });
});
