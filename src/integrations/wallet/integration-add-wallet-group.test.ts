import { EnvironmentInjector, createEnvironmentInjector } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormControl } from '@angular/forms';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { fakeAddArea } from '../add/fake-add-area';
import { IntegrationAddWalletGroupService } from './integration-add-wallet-group.service';
import type { WalletPageQuery } from './wallet-page.service';
import { WalletPageService } from './wallet-page.service';

function open(query: WalletPageQuery) {
  const area = fakeAddArea();
  const [bitcoin] = area.blockchains.entries$.value;
  area.blockchains.entries$.next([{ ...bitcoin!, blockchainId: 21, image: { url: '', alttag: '' } }]);
  TestBed.configureTestingModule({ providers: area.providers });
  const page = createEnvironmentInjector(
    [WalletPageService, IntegrationAddWalletGroupService],
    TestBed.inject(EnvironmentInjector),
  );
  const group = page.get(IntegrationAddWalletGroupService);
  page.get(WalletPageService).query.set(query);
  TestBed.tick();
  return {
    ...area,
    group,
    leave: () => page.destroy(),
    add: (address: string) => {
      group.form.controls.assetNetworkWallet.setValue({ value: 21, label: 'Bitcoin' });
      group.form.controls.walletAddress.setValue(address);
      vi.advanceTimersByTime(0);
      TestBed.tick();
      group.continue();
      TestBed.tick();
    },
  };
}

const integration = (address: string, groupId?: number) => ({
  name: 'Bitcoin',
  type: 'blockchain',
  groupId,
  params: { address, blockchainId: 21, importFromDate: undefined },
  connectedBefore: 0,
});

beforeEach(() => vi.useFakeTimers());
afterEach(() => vi.useRealTimers());

it('makes a group with the first address, which all others join', () => {
  const { group, add, requests, saves, left } = open({ walletId: '4' });
  const { groupName, assetNetworkWallet, walletAddress } = group.form.controls;
  expect([groupName.value, assetNetworkWallet.value?.label]).toEqual(['Fox', 'Bitcoin']);
  groupName.setValue('Mine');
  group.continue();
  add('a');
  saves.createMany$.next({ data: { group: { id: 9 } } });
  TestBed.tick();
  expect([group.currentPage(), group.isCreationCompleted()]).toEqual(['wallet-group-name', true]);
  expect([groupName.disabled, groupName.value, walletAddress.value]).toEqual([true, 'Mine', '']);
  group.showAddress();
  expect(group.isContinueDisabled()).toBe(true);
  add('b');
  expect(requests).toEqual([
    { integrations: [integration('a')], group: { groupTypeId: 4, name: 'Mine' } },
    { integrations: [integration('b', 9)] },
  ]);
  saves.createMany$.next({ data: {} });
  TestBed.tick();
  group.continue();
  expect(left).toEqual([{ isOnboarding: false, name: 'Mine' }]);
});

it('adds addresses to a wallet that exists, also after a failure', () => {
  const { group, add, requests, saves } = open({ walletId: '4', createdWalletId: '7', name: 'Old' });
  expect([group.isCreationCompleted(), group.hasAdded(), group.isContinueDisabled()]).toEqual([
    true,
    false,
    false,
  ]);
  group.showAddress();
  add('a');
  saves.createMany$.error(new Error('offline'));
  TestBed.tick();
  const { groupName, walletAddress } = group.form.controls;
  expect([group.currentPage(), groupName.disabled, walletAddress.value]).toEqual([
    'wallet-address',
    true,
    'a',
  ]);
  expect(requests).toEqual([{ integrations: [integration('a', 7)] }]);
});

it('warns of an address that is connected already, and adds none a third time', () => {
  const { group, requests, duplicates, lookup } = open({ walletId: '4', createdWalletId: '7', name: 'Old' });
  const type = (address: string, duplicateCount: number) => {
    duplicates.count = duplicateCount;
    group.form.controls.walletAddress.setValue(address);
    vi.advanceTimersByTime(0);
    return [group.duplicateCount(), group.isContinueDisabled()];
  };
  group.showAddress();
  expect(type('b', 1)).toEqual([1, false]);
  expect(type('a', 2)).toEqual([2, true]);
  group.continue();
  // Its related chains may be new all the same.
  group.form.addControl('scan', new FormControl(true, { nonNullable: true }));
  group.continue();
  TestBed.tick();
  lookup.answer$.next([]);
  TestBed.tick();
  expect([lookup.queries.length, requests]).toEqual([1, []]);
  expect(type('b', 0)).toEqual([0, false]);
});

it.each([
  ['left', ['add-integration-success']],
  ['open', []],
])('tells of an added address by a message when its page was %s', (place, expected) => {
  const { group, add, leave, saves } = open({ walletId: '4' });
  group.showAddress();
  const messages: unknown[] = [];
  TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
  add('a');
  if (place === 'left') leave();
  saves.createMany$.next({ data: { group: { id: 9 } } });
  expect(messages).toEqual(expected);
});
