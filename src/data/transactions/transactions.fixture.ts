import type { LedgerAnswer, ListParts, Single } from './transactions.wire';

/** What answers hold beside their rows: two assets and the integration 7. */
export const parts: ListParts = {
  assets: [
    { id: 'btc', basketId: 1, ticker: 'BTC', name: 'Bitcoin', basketType: 'crypto' },
    { id: 'punk', basketId: 2, ticker: 'PUNK', basketType: 'nft', identifier: '12' },
  ],
  widgets: [
    {
      id: 7,
      name: 'Wallet',
      image: 'wallet.svg',
      type: 'blockchain',
      explorerLinkTx: 'https://explorer.example/tx/:TXHASH:?from=:TXHASH:',
    },
  ],
  meta: { page: 1, pageSize: 10, total: 1, sortKey: 'timestamp', sortDir: 'DESC' },
};

export const single = (changes: Partial<Single> = {}): Single => ({
  id: 't1',
  timestamp: '2024-05-01T10:00:00Z',
  type: 'deposit',
  widgetId: 7,
  inAssetId: 'btc',
  inAmount: 1,
  isExcluded: false,
  isSpam: false,
  hasUserNotes: false,
  hasUserType: false,
  linkedOnCreate: false,
  importedAt: '2024-05-02T10:00:00Z',
  notes: '',
  txId: '',
  serviceSource: 'blockchain',
  ...changes,
});

/** What the deposit above did to the balance. */
export const ledgerItem: LedgerAnswer['data'][number] = {
  id: 1,
  flow: 'in',
  diff: 1,
  balance: 3,
  timestamp: '2024-05-01T10:00:00Z',
  assetId: 'btc',
  widgetId: 7,
  transactionId: 't1',
  transaction: { single: single() },
};
