import { TestBed } from '@angular/core/testing';
import { SnackbarService } from '@core/snackbar/snackbar.service';
import { WebWalletSlug } from '@core/vocabulary/integrations';
import type { WalletActivityItem } from '@data/integrations/wallet-activity/wallet-activity';
import { fakeAddArea } from '../add/fake-add-area';
import { WalletPageService } from '../wallet/wallet-page.service';
import type { WalletExtensions } from './browser-wallets';
import { BROWSER_WALLETS } from './browser-wallets';
import { IntegrationAddWebWalletService } from './integration-add-web-wallet.service';
import { WebWalletConnectionService } from './web-wallet-connection.service';

const ethereum = { request: () => Promise.resolve(['0xa', '0xb']) };
const key = { toBase58: () => 'sol' };
const keplr = {
  enable: () => Promise.resolve(),
  getOfflineSigner: () => ({ getAccounts: () => Promise.resolve([{ address: 'cosmos1' }]) }),
};

describe('the extensions', () => {
  it.each<[WebWalletSlug, WalletExtensions, string | null]>([
    [WebWalletSlug.METAMASK, { ethereum: { ...ethereum, isMetaMask: true } }, '0xa 19, 0xb 19'],
    [WebWalletSlug.METAMASK, { ethereum }, null],
    [WebWalletSlug.COINBASE, { ethereum }, '0xa 19, 0xb 19'],
    [
      WebWalletSlug.PHANTOM,
      { phantom: { solana: { connect: () => Promise.resolve({ publicKey: key }) }, ethereum } },
      'sol 150, 0xa 19, 0xa 139',
    ],
    [WebWalletSlug.KEPLR, { keplr }, 'cosmos1 137'],
    [WebWalletSlug.TRUST, { trustwallet: ethereum }, '0xa 19, 0xb 19'],
    [
      WebWalletSlug.SOLFLARE,
      { solflare: { connect: () => Promise.resolve(true), publicKey: key } },
      'sol 150',
    ],
    [WebWalletSlug.EXODUS, { exodus: { ethereum } }, '0xa 19, 0xb 19'],
    [WebWalletSlug.CRYPTO_COM, { deficonnect: { ethereum } }, '0xa 19, 0xb 19'],
    [WebWalletSlug.CRYPTO_COM, { deficonnect: {} }, null],
  ])('of %s are asked for the accounts', async (slug, extensions, accounts) => {
    const answer = await BROWSER_WALLETS[slug].readAccounts(extensions);
    const told = answer?.accounts.map(({ address, blockchainId }) => `${address} ${blockchainId}`).join(', ');
    expect(told ?? null).toBe(accounts);
  });
});

describe('the connection of a wallet', () => {
  function open(accounts: string[]) {
    vi.stubGlobal('ethereum', { isMetaMask: true, request: () => Promise.resolve(accounts) });
    const area = fakeAddArea();
    const walletPage = TestBed.configureTestingModule({
      providers: [
        ...area.providers,
        WalletPageService,
        WebWalletConnectionService,
        IntegrationAddWebWalletService,
      ],
    }).inject(WalletPageService);
    const [fox] = area.groups.entries$.value;
    area.groups.entries$.next([{ ...fox!, slug: 'metamask' }]);
    walletPage.query.set({ walletId: '4' });
    const flow = TestBed.inject(IntegrationAddWebWalletService);
    const messages: unknown[] = [];
    TestBed.inject(SnackbarService).addSnackbar$.subscribe(({ id }) => messages.push(id));
    TestBed.tick();
    const proceed = async () => {
      flow.continue();
      await new Promise(resolve => setTimeout(resolve));
      TestBed.tick();
    };
    return { ...area, flow, messages, proceed };
  }
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    [[], ['0xabcdef 19', '0xfedcba 19']],
    [[{ address: '0xfedcba', blockchainId: 139, hasTransactions: true }], ['0xfedcba 139']],
  ])('adds what the search for related chains finds, or the accounts as they are', async (found, added) => {
    const { flow, proceed, lookup, requests } = open(['0xabcdef', '0xfedcba']);
    await proceed();
    expect([flow.currentPage(), flow.form.value.groupName]).toEqual(['wallet-group-name', 'MetaMask']);
    await proceed();
    expect(lookup.queries).toEqual([{ blockchainId: 19, addresses: ['0xabcdef', '0xfedcba'] }]);
    lookup.answer$.next(found as WalletActivityItem[]);
    TestBed.tick();
    if (found.length) await proceed();
    const [{ integrations, group }] = requests as [
      { integrations: { params: { address: string; blockchainId: number } }[]; group: object },
    ];
    expect(integrations.map(({ params }) => `${params.address} ${params.blockchainId}`)).toEqual(added);
    expect(group).toEqual({ groupTypeId: 4, name: 'MetaMask' });
  });

  it('adds none that is connected already without a word', async () => {
    const { flow, proceed, lookup, requests, duplicates } = open(['0xabcdef', '0xfedcba']);
    duplicates.count = 1;
    await proceed();
    await proceed();
    lookup.answer$.next([]);
    TestBed.tick();
    const marked = flow.lookup.chains().filter(({ integrationAlreadyExists }) => integrationAlreadyExists);
    expect([flow.currentPage(), marked.length, flow.lookup.selected(), requests]).toEqual([
      'scan',
      2,
      [],
      [],
    ]);
  });

  it('has failed when the wallet shows no account', async () => {
    const { flow, proceed, messages } = open([]);
    await proceed();
    expect([flow.currentPage(), flow.isContinueDisabled(), messages]).toEqual([
      'wallet-group-connect',
      false,
      ['webWallet-connect-error'],
    ]);
  });
});
