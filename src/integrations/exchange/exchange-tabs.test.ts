import type { Exchange } from '@data/integrations/catalogue/catalogue';
import { getExchangeTabs } from './exchange-tabs';

it.each([
  ['connects accounts', { exchangeId: 2 }, false, 'connect-account api'],
  [
    'connects accounts and takes files',
    { exchangeId: 7, isCsvImportEnabled: true },
    false,
    'connect-account csv',
  ],
  ['has an API and files', { exchangeId: 6, isCsvImportEnabled: true }, false, 'api csv'],
  ['has files', { exchangeId: 16, isCsvImportEnabled: true }, false, 'csv'],
  ['takes the template', { exchangeId: 301, isManual: true }, false, 'csv'],
  ['has an API', { exchangeId: 302 }, false, 'api'],
  ['gets more files', { exchangeId: 6 }, true, 'csv'],
])('offers for an exchange that %s its ways to connect', (_name, exchange, isExisting, tabs) => {
  const offered = getExchangeTabs(exchange as Exchange, isExisting).map(({ id }) => id);
  expect(offered.join(' ')).toBe(tabs);
});
