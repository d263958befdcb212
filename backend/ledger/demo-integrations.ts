/*
 * Registers the demo integrations under fixed ids, by which the demo ledger books its
 * transactions. Every time is derived from `start` or `now`, so the clock is not read here.
 */
import { DAY } from './days';
import type { IntegrationStore } from './integration-store';

export const KRAKEN = 101;
export const BITVAVO = 102;
export const ETHEREUM = 103;
export const POLYGON = 104;
export const BITCOIN = 105;
export const SAVINGS_PLAN = 106;
export const SOLANA = 107;
export const COINBASE = 108;
const NORTHGATE = 109;
const BROWSER_WALLET = 201;

/** Its source reports a little more bitcoin than its transactions give. */
export const REPORTED_DIFFERENCE = { widgetId: BITCOIN, assetId: 'btc', amount: 0.002 };

export function addDemoIntegrations(store: IntegrationStore, start: number, now: number): void {
  // One day before the first month of data, so that each integration built with it is older than
  // its first transaction.
  const createdAt = start - DAY;
  // An eighth of a day, so the last sync lies three hours back.
  const lastSyncedAt = now - DAY / 8;
  // Spread into every blockchain wallet below; `as const` keeps the type a literal, where it would
  // otherwise widen to string.
  const wallet = { type: 'blockchain' as const, createdAt, lastSyncedAt };
  store.addGroup({ id: BROWSER_WALLET, name: 'Browser wallet', type: 'webWalletGroup', groupTypeId: 1 });
  store.add({
    id: KRAKEN,
    name: 'Kraken',
    type: 'exchange',
    exchangeId: 7,
    createdAt,
    lastSyncedAt,
    credentials: { key: 'demo-key-kraken', secret: 'demo-secret-kraken' },
    isFavorite: true,
  });
  store.add({
    id: BITVAVO,
    name: 'Bitvavo',
    type: 'exchangeCsv',
    exchangeId: 37,
    createdAt,
    lastImportAt: now - 2 * DAY,
  });
  // Ethereum and Polygon share one address and one group, because they are the same browser wallet
  // seen on two chains.
  const browserWallet = { address: '0x52908400098527886E0F7030069857D2E4169EE7', groupId: BROWSER_WALLET };
  store.add({ ...wallet, ...browserWallet, id: ETHEREUM, name: 'Ethereum', blockchainId: 19 });
  store.add({ ...wallet, ...browserWallet, id: POLYGON, name: 'Polygon', blockchainId: 139 });
  store.add({
    ...wallet,
    id: BITCOIN,
    name: 'Bitcoin',
    blockchainId: 21,
    address: 'bc1qar0srrr7xfkvy5l643lydnw9re59gtzzwf5mdq',
  });
  store.add({ id: SAVINGS_PLAN, name: 'Savings plan', type: 'manual', exchangeId: 1, createdAt });
  store.add({
    ...wallet,
    id: SOLANA,
    name: 'Solana',
    blockchainId: 150,
    address: '7EcDhSYGxXyscszYEp35KHN8vvw3svAuLKTzXwCFLtV',
  });
  // Access ended 30 days before `now`. The ledger has this account sold out and withdrawn by month
  // 9, so nothing later depends on it.
  store.add({
    id: COINBASE,
    name: 'Coinbase',
    type: 'exchange',
    exchangeId: 2,
    createdAt,
    isDeactivated: true,
    error: 'The access to your Coinbase account has expired.',
    accessEndsAt: now - 30 * DAY,
  });
  // Kept by hand for an exchange without an import, and still empty.
  store.add({ id: NORTHGATE, name: 'Northgate', type: 'manual', exchangeId: 301, createdAt: now - 7 * DAY });
}
