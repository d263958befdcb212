/*
 * Checks for each kind of catalogue entry which address its card leads to, including the variants
 * for announced sources, onboarding and platform.
 */
import type { EnvironmentRecord } from '@core/environment/environment-record';
import type { IntegrationCatalogueEntry } from '../catalogue-entry';
import { EXCEL_CATALOGUE_ENTRY } from '../catalogue-entry';
import { getCardLink } from './catalogue-card';

const fox = { id: 4, name: 'Fox', type: 'webWalletGroup' };

/**
 * The third element overrides the defaults of the test below, which are mobile and no onboarding.
 * Fox therefore opens on manual entry unless its case asks for the web.
 */
const cases: [object, string, { isOnboarding?: boolean; platform?: EnvironmentRecord['platform'] }?][] = [
  [{ id: 5, governmentIntegrationId: 5 }, 'government-upload?governmentIntegrationId=5'],
  [{ id: 3, blockchainId: 3 }, 'blockchain?blockchainId=3'],
  [{ id: 3, blockchainId: 3, isComingSoon: true }, 'future-blockchain?blockchainId=3'],
  [{ exchangeId: 2 }, 'exchange?exchangeId=2'],
  [{ exchangeId: 2, isComingSoon: true }, 'future-exchange?exchangeId=2'],
  [fox, 'wallet?walletId=4&name=Fox&selectedTabId=manual'],
  [fox, 'wallet?walletId=4&name=Fox&selectedTabId=connect', { platform: 'web' }],
  [{ ...fox, type: 'manualWalletGroup' }, 'wallet?walletId=4&name=Fox&selectedTabId=manual'],
  [{ id: 1, type: 'taxTool' }, '/integration/migration?id=1'],
  [{ id: 1, type: 'taxTool' }, '/setup/integration/migration?id=1', { isOnboarding: true }],
  [EXCEL_CATALOGUE_ENTRY, '/integration/add/excel?'],
  [EXCEL_CATALOGUE_ENTRY, '/setup/integration/add/excel?', { isOnboarding: true }],
];

it.each(cases)('leads from %j to %s', (entry, address, place = {}) => {
  const { link, queryParams } = getCardLink(entry as IntegrationCatalogueEntry, {
    isOnboarding: false,
    platform: 'mobile',
    ...place,
  });
  // The question mark is added even without parameters, hence the bare one behind the
  // spreadsheet's addresses. Parameters are compared as text, so their order counts.
  expect(`${link}?${new URLSearchParams({ ...queryParams }).toString()}`).toBe(address);
});
