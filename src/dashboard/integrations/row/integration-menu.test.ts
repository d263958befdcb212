import { SharedAssetType } from '@core/vocabulary/assets';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import { integration } from '../integrations.fixture';
import type { IntegrationPlace } from './integration-menu';
import { getIntegrationMenu } from './integration-menu';
import { getTransactionWidgetIds, toSyncSidebarData } from './integration-requests';

const { BLOCKCHAIN, EXCHANGE_CSV, EXCHANGE_MANUAL, MANUAL, MANUAL_GROUP } = SharedIntegrationType;

describe('the menu of an integration', () => {
  const common = ['edit', 'showTransactions'];
  const ids = (change: Parameters<typeof integration>[1], place: Partial<IntegrationPlace> = {}) =>
    getIntegrationMenu({
      integration: integration('Main', change),
      isDeactivated: false,
      isInGroup: false,
      ...place,
    }).map(({ id }) => id);

  it.each([
    ['an exchange', {}, ['addToGroup', 'syncNow', 'syncMissing', 'deactivate']],
    ['one that has no missing transactions', { exchangeId: 16 }, ['addToGroup', 'syncNow', 'deactivate']],
    ['a paused one', { syncDisabled: true }, ['addToGroup', 'deactivate']],
    ['a syncing one', { isSyncing: true, canSync: false, hasMismatch: true }, ['addToGroup']],
    [
      'an entry by hand',
      { type: MANUAL, canSync: false },
      ['addToGroup', 'setUpSync', 'uploadFile', 'deactivate'],
    ],
    [
      'an exchange by hand',
      { type: EXCHANGE_MANUAL, canSync: false },
      ['addToGroup', 'uploadFile', 'deactivate'],
    ],
    ['files', { type: EXCHANGE_CSV, canSync: false }, ['addToGroup', 'deactivate']],
    [
      'files of an exchange with an API',
      { type: EXCHANGE_CSV, canSync: false, exchangeId: 37 },
      ['addToGroup', 'setUpSync', 'deactivate'],
    ],
    [
      'a chain with mismatches and a guide',
      {
        type: BLOCKCHAIN,
        canSync: false,
        hasMismatch: true,
        explorerLinkWallet: 'https://a.example',
        helpcenterId: 3,
      },
      ['fixMismatches', 'showInExplorer', 'addToGroup', 'deactivate', 'openGuide'],
    ],
    [
      'several wallets with mismatches',
      { canSync: false, hasMismatch: true, children: [{ id: 1, name: 'Spot' }] },
      ['addToGroup', 'deactivate'],
    ],
  ])('of %s', (_, change, entries) => {
    expect(ids(change)).toEqual([...common, ...entries]);
  });

  it('offers little for a deactivated one, and nothing that would turn a syncing one on', () => {
    const change = { hasMismatch: true, explorerLinkWallet: 'https://a.example', type: MANUAL };
    expect(ids(change, { isDeactivated: true, isInGroup: true })).toEqual([...common, 'activate']);
    expect(ids({ ...change, isSyncing: true }, { isDeactivated: true })).toEqual(common);
  });

  it('names what a member is taken out of, and where files can be added', () => {
    const labels = (exchangeId: number, parentGroupType: SharedIntegrationType) =>
      getIntegrationMenu({
        integration: integration('Main', { exchangeId, canSync: false }),
        isDeactivated: false,
        isInGroup: true,
        parentGroupType,
      }).map(({ label }) => label.split('.').at(-1));
    expect(labels(4, MANUAL_GROUP)).toEqual(['editOrUpload', 'showAll', 'removeFromGroup', 'deactivate']);
    expect(labels(9, SharedIntegrationType.WEB_WALLET_GROUP)).toEqual([
      'edit',
      'showAll',
      'removeFromWallet',
      'deactivate',
    ]);
  });
});

it('sets up the sync of an exchange that was connected by files as that of an exchange', () => {
  const asset = { assetId: 'a', ticker: 'BTC', type: SharedAssetType.Crypto, image: 'btc.svg' };
  const files = integration('Main', { type: EXCHANGE_CSV, exchangeId: 6, assets: [asset] });
  expect(toSyncSidebarData(files)).toEqual({
    integration: files,
    prefilledType: 'exchange',
    setUpApiForCsvExchange: true,
    assetIcons: [{ id: 'a', alt: 'BTC', imageUrl: 'btc.svg' }],
  });
  expect(toSyncSidebarData(integration('By hand', { type: MANUAL }))).toMatchObject({
    prefilledType: undefined,
    setUpApiForCsvExchange: false,
    assetIcons: undefined,
  });
});

it.each([
  [undefined, [5]],
  [[], [5]],
  [
    [
      { id: 5, name: 'Spot' },
      { id: 6, name: 'Margin' },
    ],
    [5, 6],
  ],
])('finds the transactions of an integration with the wallets %j under %j', (children, expected) => {
  expect(getTransactionWidgetIds(integration('Main', { id: 5, children }))).toEqual(expected);
});
