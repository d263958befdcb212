/*
 * Defines the ids of all integrations and registers them with their groups, sync times and special
 * states. The wallet list is computed once when the module loads, and the sets of paused,
 * deactivated and grouped wallets are picked from it by chain and position. The exported ids tie
 * the ledger to this list: the purchases and rare transactions are written to them. Changing the
 * length or order of the wallets or chains therefore moves these states to other wallets.
 */
import { addMonths, DAY } from '../days';
import { inTurn } from '../grouping';
import type { IntegrationStore } from '../integration-store';
import { Random } from '../random';
import type { StartingData } from '../starting-data';

/**
 * The purchases are laid out in months counted from the start, the latest beginning in month 28,
 * so a much shorter span would push them past the end.
 */
export const MANY_MONTHS = 36;

/** Kept by hand. */
export const NOTEBOOK = 1001;
/** Filled from files, for an exchange that is no longer public. */
export const OLD_EXCHANGE = 1002;
/** Has two wallets beside its main one. */
export const SEVERAL_WALLETS = 1003;
/**
 * This and the next are wallets inside SEVERAL_WALLETS, attached through parentId; removing the
 * parent removes their transactions too.
 */
export const MARGIN_WALLET = 1101;
export const FUTURES_WALLET = 1102;
export const MISMATCHED = 1004;
export const FAILING = 1005;
export const BITVAVO = 1006;
export const BITPANDA = 1007;
export const LIGHTHOUSE = 1008;
export const FJORDBIT = 1009;
export const AUTHORITY_FILE = 1010;
export const LONG_NAMED_PLACE = 1011;
export const SPREADSHEET = 1012;
/**
 * Both bounds are included, which makes 48 wallets. Ids in this range belong to them alone.
 */
const FIRST_WALLET = 1013;
const LAST_WALLET = 1060;

const COLD_STORAGE = 1201;
const BROWSER_WALLET = 1202;

interface Chain {
  name: string;
  blockchainId: number;
  coin: string;
  /** Start, length after it and letters of its addresses. */
  address: [string, number, string];
}

const HEX = '0123456789abcdef';
/**
 * The Bech32 letters, without 1, b, i and o. Addresses are drawn from such sets at random, so they
 * have the right shape but no computed checksum.
 */
const BECH = '023456789acdefghjklmnpqrstuvwxyz';
const BASE58 = '123456789ABCDEFGHJKLMNPQRSTUVWXYZabcdefghijkmnopqrstuvwxyz';

const SOLANA: Chain = { name: 'Solana', blockchainId: 150, coin: 'sol', address: ['', 44, BASE58] };
const CHAINS: Chain[] = [
  { name: 'Ethereum', blockchainId: 19, coin: 'eth', address: ['0x', 40, HEX] },
  { name: 'Bitcoin', blockchainId: 21, coin: 'btc', address: ['bc1q', 38, BECH] },
  { name: 'Polygon', blockchainId: 139, coin: 'pol', address: ['0x', 40, HEX] },
  { name: 'Cosmos', blockchainId: 137, coin: 'atom', address: ['cosmos1', 38, BECH] },
];

/** Ten of Solana, then the other chains in turn. */
export const WALLETS = Array.from({ length: LAST_WALLET - FIRST_WALLET + 1 }, (_, index) => {
  const isSolana = index < 10;
  const chain = isSolana ? SOLANA : inTurn(CHAINS, index - 10);
  // Index 17 is the eighth wallet after Solana: 7 picks Cosmos, and 7 / 4 rounded down plus 1
  // makes it "Cosmos 2" with id 1030.
  const number = isSolana ? index + 1 : Math.floor((index - 10) / CHAINS.length) + 1;
  return { id: FIRST_WALLET + index, chain, name: `${chain.name} ${number}` };
});

/**
 * Ids come in rising order, so position 4 is the wallet numbered 5. A name that no chain has gives
 * an empty list, not an error.
 */
const walletsOf = (name: string): number[] =>
  WALLETS.filter(({ chain }) => chain.name === name).map(({ id }) => id);

export const SOLANA_WALLETS = walletsOf('Solana');
/** Both hold tokens of all collections. */
export const NFT_WALLETS = walletsOf('Ethereum').slice(0, 2);
/** Added a moment ago: its source has not answered yet. */
export const UNANSWERED = LAST_WALLET;

const PAUSED = walletsOf('Polygon')[4];
/**
 * Cosmos 3, Cosmos 4 and Bitcoin 5; the last is also the fifth member of the cold storage group.
 */
const DEACTIVATED = [...walletsOf('Cosmos').slice(2, 4), ...walletsOf('Bitcoin').slice(4, 5)];
/** With the last of those that are deactivated. */
const GROUP_OF = new Map([
  ...walletsOf('Bitcoin')
    .slice(0, 5)
    .map(id => [id, COLD_STORAGE] as const),
  ...[...walletsOf('Ethereum').slice(1, 4), ...walletsOf('Polygon').slice(0, 2)].map(
    id => [id, BROWSER_WALLET] as const,
  ),
]);

/** Sixty integrations, three of them deactivated and ten in two groups: a list of fifty rows. */
export function addManyIntegrations({ integrations, end, now }: StartingData): void {
  // One day before month 0, so that each integration is older than the first transaction in it.
  const createdAt = addMonths(end, -MANY_MONTHS) - DAY;
  addExchanges(integrations, createdAt, now);
  addFiles(integrations, createdAt, now);

  // A seed of its own keeps the addresses the same for every portfolio and leaves the draws of the
  // ledger writer untouched.
  const random = new Random('addresses of many');
  integrations.addGroup({ id: COLD_STORAGE, name: 'Cold storage', type: 'manualGroup' });
  integrations.addGroup({
    id: BROWSER_WALLET,
    name: 'Browser wallet',
    type: 'webWalletGroup',
    groupTypeId: 1,
    isFavorite: true,
  });
  for (const { id, name, chain } of WALLETS) {
    const groupId = GROUP_OF.get(id);
    const [start, length, letters] = chain.address;
    // Steps of two hours: id 1013 leaves 13 and was synced 26 hours ago, and none is more than 38
    // hours back.
    const syncedAt = now - (id % 20) * (DAY / 12);
    integrations.add({
      id,
      name,
      type: 'blockchain',
      blockchainId: chain.blockchainId,
      address: start + random.text(length, letters),
      createdAt,
      ...(id !== UNANSWERED && { lastSyncedAt: syncedAt, lastImportAt: syncedAt }),
      isDeactivated: DEACTIVATED.includes(id),
      syncDisabled: id === PAUSED,
      ...(groupId && { groupId }),
    });
  }
}

/**
 * Fields written after the spread replace the shared ones, which is how the failing exchange gets
 * its older sync time. The margin and futures wallets are built from a separate base without
 * credentials or sync times, as they hang on their parent.
 */
function addExchanges(integrations: IntegrationStore, createdAt: number, now: number): void {
  const credentials = { key: 'many-key', secret: 'many-secret' };
  const exchange = {
    type: 'exchange' as const,
    createdAt,
    credentials,
    lastSyncedAt: now - DAY / 8,
    lastImportAt: now - DAY / 8,
  };
  integrations.add({ ...exchange, id: SEVERAL_WALLETS, name: 'Kraken', exchangeId: 7, isFavorite: true });
  const wallet = { name: 'Kraken', type: 'exchange' as const, exchangeId: 7, createdAt };
  integrations.add({ ...wallet, id: MARGIN_WALLET, parentId: SEVERAL_WALLETS, product: 'Margin' });
  integrations.add({ ...wallet, id: FUTURES_WALLET, parentId: SEVERAL_WALLETS, product: 'Futures' });
  integrations.add({ ...exchange, id: MISMATCHED, name: 'Binance', exchangeId: 6 });
  integrations.add({
    ...exchange,
    id: FAILING,
    name: 'Coinbase',
    exchangeId: 2,
    lastSyncedAt: now - 9 * DAY,
    lastImportAt: now - 9 * DAY,
    error: 'Coinbase refused the key: it lacks the permission to read transactions.',
  });
  integrations.add({
    ...exchange,
    id: LIGHTHOUSE,
    name: 'Lighthouse',
    exchangeId: 302,
    credentials: { ...credentials, passphrase: 'many-passphrase', customerId: 'many-customer' },
  });
  integrations.add({ ...exchange, id: FJORDBIT, name: 'Fjordbit', exchangeId: 303 });
}

function addFiles(integrations: IntegrationStore, createdAt: number, now: number): void {
  // The import time decides more than a date on display: Portfolio gives transactions of a manual
  // integration the source 'csv' if it has one and 'core' if not. That is why the notebook and the
  // coins on paper are added without it.
  const file = { createdAt, lastImportAt: now - 40 * DAY };
  integrations.add({ id: NOTEBOOK, name: 'Notebook', type: 'manual', createdAt });
  integrations.add({ ...file, id: OLD_EXCHANGE, name: 'Old Mill Exchange', type: 'manual', exchangeId: 304 });
  integrations.add({ ...file, id: BITVAVO, name: 'Bitvavo', type: 'exchangeCsv', exchangeId: 37 });
  integrations.add({ ...file, id: BITPANDA, name: 'Bitpanda', type: 'exchangeCsv', exchangeId: 16 });
  integrations.add({ ...file, id: AUTHORITY_FILE, name: 'Tax authority data file', type: 'governmentCsv' });
  integrations.add({
    id: LONG_NAMED_PLACE,
    name: 'Coins on paper in the safe of my grandparents, counted again every year on New Year’s Day',
    type: 'manual',
    createdAt,
  });
  integrations.add({ ...file, id: SPREADSHEET, name: 'Spreadsheet', type: 'manual', exchangeId: 1 });
}
