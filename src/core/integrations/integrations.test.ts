import type { Integration, IntegrationGroupItem } from '../records/integration';
import { SharedIntegrationType } from '../vocabulary/integrations';
import { canIntegrationUploadCSV } from './exchange-capabilities';
import { mapIntegrationsToFilterOptions, mapIntegrationsToPickerOptions } from './integration-choices';
import { flattenIntegrations, resolveIntegrationType } from './integration-type';

const integration = (id: number, type: SharedIntegrationType, more: Partial<Integration> = {}) =>
  ({ id, name: `Source ${id}`, type, image: { url: `${id}.svg`, alttag: '' }, ...more }) as Integration;

describe('integrations', () => {
  it.each([
    ['manual', undefined, 'manual'],
    ['manual', 0, 'manual'],
    ['manual', 1, 'manual'],
    ['manual', 5, 'exchangeManual'],
    ['manual', 13, 'csv'],
    ['exchange', 12, 'csv'],
    ['exchange', 5, 'exchange'],
    ['blockchain', null, 'blockchain'],
  ] as const)('reads type %s of exchange %s as %s', (type, exchangeId, resolved) => {
    expect(resolveIntegrationType(type, exchangeId)).toBe(resolved);
  });

  it('flattens groups, and integrations of several wallets on demand', () => {
    const wallet = integration(2, SharedIntegrationType.BLOCKCHAIN, {
      children: [
        { id: 2, name: 'Main' },
        { id: 21, name: 'Savings' },
      ],
    });
    const group = {
      id: 9,
      type: SharedIntegrationType.WEB_WALLET_GROUP,
      widgets: [wallet],
    } as IntegrationGroupItem;
    const items = [integration(1, SharedIntegrationType.EXCHANGE), group];

    const names = (list: Integration[]) => list.map(({ id, name }) => [id, name]);
    expect(names(flattenIntegrations(items))).toEqual([
      [1, 'Source 1'],
      [2, 'Source 2'],
    ]);
    expect(names(flattenIntegrations(items, { flattenChildren: true }))).toEqual([
      [1, 'Source 1'],
      [2, 'Main'],
      [21, 'Savings'],
    ]);
  });

  it('offers a new manual integration first, then only groups with entries', () => {
    const values = (list: Integration[]) =>
      [...mapIntegrationsToPickerOptions(list)].map(([key, options]) => [
        key.split('.').at(-1),
        options.map(option => option.value),
      ]);
    expect(values([])).toEqual([['manual', ['NEW_MANUAL_INTEGRATION']]]);
    expect(
      values([
        integration(1, SharedIntegrationType.BLOCKCHAIN),
        integration(2, SharedIntegrationType.EXCEL),
        integration(3, SharedIntegrationType.EXCHANGE_MANUAL),
        integration(4, SharedIntegrationType.EXCHANGE),
      ]),
    ).toEqual([
      ['manual', ['NEW_MANUAL_INTEGRATION', 2]],
      ['exchange', [3, 4]],
      ['blockchain', [1]],
    ]);
    // The entry above is shared: a second list must not find the integrations of the first.
    expect(values([])).toEqual([['manual', ['NEW_MANUAL_INTEGRATION']]]);
  });

  it('nests the filter: a parent of wallets only opens, a group can be chosen', () => {
    const wallet = {
      id: 2,
      name: 'Ledger',
      type: 'blockchain',
      children: [{ id: 2, name: 'Ledger', type: 'blockchain', product: 'spot' }],
    } as const;
    const options = mapIntegrationsToFilterOptions({
      manual: [],
      blockchains: [{ ...wallet, children: [...wallet.children] }],
      exchanges: [],
      manualGroups: [
        {
          id: 7,
          name: 'mine',
          type: 'manualGroup',
          widgets: [{ id: 1, name: 'A', type: 'csv', image: 'a' }],
        },
      ],
      walletGroups: [],
    });
    expect([...options.keys()].map(key => key.split('.').at(-1))).toEqual(['blockchain', 'groups']);
    const [[parent], [group]] = [...options.values()] as [[unknown], [unknown]];
    expect(parent).toMatchObject({
      id: '2_parent',
      label: 'Ledger',
      initials: 'L',
      skipForSelect: true,
      defaultExpanded: true,
      subOptions: [{ id: 2, label: 'Spot', searchValue: 'Ledgerspot' }],
    });
    expect(group).toMatchObject({ id: 7, initials: 'M', subOptions: [{ id: 1, avatar: 'a' }] });
    expect(group).not.toHaveProperty('skipForSelect', true);
  });

  it('takes further files for file accounts and for some exchanges', () => {
    const { EXCHANGE, EXCHANGE_CSV } = SharedIntegrationType;
    expect(canIntegrationUploadCSV({ type: EXCHANGE_CSV })).toBe(true);
    expect(canIntegrationUploadCSV({ type: EXCHANGE, exchangeId: 355 })).toBe(true);
    expect(canIntegrationUploadCSV({ type: EXCHANGE, exchangeId: 7 })).toBe(false);
    expect(canIntegrationUploadCSV(undefined)).toBe(false);
  });
});
