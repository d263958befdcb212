import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import type { Blockchain } from '@data/integrations/catalogue/catalogue';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { fakeAddArea } from '../add/fake-add-area';
import { IntegrationAddBlockchainService } from './integration-add-blockchain.service';

const found = (blockchainId: number, rest: Partial<WalletActivityItem> = {}) =>
  ({
    blockchainId,
    name: String(blockchainId),
    address: '0x123456',
    hasTransactions: true,
    hasError: false,
    duplicateCount: 0,
    ...rest,
  }) as WalletActivityItem;

function open() {
  const area = fakeAddArea();
  const ethereum = { blockchainId: 19, name: 'Ethereum', addressRegex: /^0x/, isPublic: true } as Blockchain;
  area.blockchains.entries$.next([ethereum]);
  TestBed.configureTestingModule({ providers: [...area.providers, IntegrationAddBlockchainService] });
  const page = TestBed.inject(IntegrationAddBlockchainService);
  page.blockchainId.set('19');
  TestBed.tick();
  return { ...area, page, ethereum };
}

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('adds an address under the name that was typed, whatever the catalogue does meanwhile', () => {
  const { page, requests, saves, left, blockchains, ethereum } = open();
  const { address, name } = page.form.controls;
  expect(name.value).toBe('Ethereum');
  address.setValue('bc1');
  expect(page.isContinueDisabled()).toBe(true);
  address.setValue('0x12');
  name.setValue('Mine');
  blockchains.entries$.next([{ ...ethereum }]);
  TestBed.tick();
  // Nobody knows yet whether it is connected.
  page.continue();
  expect(requests).toEqual([]);
  vi.advanceTimersByTime(0);
  page.continue();
  page.continue();
  const params = { address: '0x12', blockchainId: 19, importFromDate: undefined };
  expect(requests).toEqual([{ name: 'Mine', type: 'blockchain', params, connectedBefore: 0 }]);
  saves.createIntegration$.next({ widgetId: 1, name: 'Mine 2' });
  expect(left).toEqual([{ isOnboarding: false, name: 'Mine 2' }]);
});

const ONE = ['Ethereum'];
const connected = found(19, { duplicateCount: 1, integrationAlreadyExists: true });
it.each([
  [
    'the chains in use, each by its name',
    [found(19), found(139), found(5, { hasError: true })],
    0,
    ['139 (0x1...456)', '19 (0x1...456)'],
  ],
  ['nothing when the address alone is connected already', [connected], 1, []],
  ['nothing when only the search knows that', [connected], 0, []],
  ['the address alone without a choice', [found(19, { hasTransactions: false })], 0, ONE],
  ['the address alone when nothing is found', [], 1, ONE],
  ['nothing that is there twice already', [], 2, []],
  ['nothing that is there twice on each chain', [found(19, { duplicateCount: 2, hasError: true })], 2, []],
])('looks for related chains and adds %s', (_name, chains, duplicateCount, names) => {
  const { page, requests, lookup, duplicates } = open();
  duplicates.count = duplicateCount;
  page.form.controls.address.setValue('0x123456');
  // No pause: a pasted address is complete.
  vi.advanceTimersByTime(0);
  expect([page.duplicateCount(), page.isContinueDisabled()]).toEqual([duplicateCount, duplicateCount > 1]);
  page.form.addControl('scan', new FormControl(true, { nonNullable: true }));
  page.continue();
  TestBed.tick();
  expect(lookup.queries).toEqual([{ blockchainId: 19, addresses: ['0x123456'] }]);
  lookup.answer$.next(chains);
  TestBed.tick();
  if (chains.length) {
    // The question is gone with its form.
    page.form.removeControl('scan');
    page.continue();
  }
  const sent = requests.flatMap(request => {
    const { integrations, name } = request as { integrations?: { name: string }[]; name?: string };
    return integrations?.map(each => each.name) ?? name;
  });
  expect(sent).toEqual(names);
});
