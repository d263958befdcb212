import { DAY } from './days';
import type { IntegrationRecord } from './integration-store';
import type { LedgerWriter } from './ledger-writer';

/** How many transactions a new integration or an uploaded file brings. */
export const IMPORTED_ENTRIES = 20;

const COIN_OF_CHAIN: Partial<Record<number, string>> = {
  19: 'eth',
  21: 'btc',
  137: 'atom',
  139: 'pol',
  150: 'sol',
};

const USUAL_COINS = ['btc', 'eth', 'sol'];

const AMOUNT_OF_COIN: Partial<Record<string, number>> = { eth: 0.2, btc: 0.01, atom: 40, pol: 300, sol: 3 };

/** Writes the twenty transactions of the last ten months that an import finds. */
export function writeImportedEntries(
  writer: LedgerWriter,
  { id, blockchainId }: IntegrationRecord,
  now: number,
  coins = USUAL_COINS,
): void {
  const coin = blockchainId === undefined ? undefined : COIN_OF_CHAIN[blockchainId];
  for (let index = 0; index < IMPORTED_ENTRIES; index++) {
    const time = now - (IMPORTED_ENTRIES - index) * 15 * DAY - writer.random.between(0, DAY);
    if (coin) {
      writeChainEntry(writer, id, coin, time, index);
    } else {
      writeExchangeEntry(writer, id, coins, time, index);
    }
  }
}

/** A wallet that was filled, earns rewards and pays some fees. */
function writeChainEntry(writer: LedgerWriter, id: number, coin: string, time: number, index: number): void {
  const balance = writer.balance(id, coin);
  if (index % 5 === 0) {
    const amount = (AMOUNT_OF_COIN[coin] ?? 1) * writer.random.between(0.5, 1.5);
    writer.receive(time, id, 'nonTaxableIn', { assetId: coin, amount });
  } else if (index % 5 === 3) {
    writer.send(time, id, 'fee', { assetId: coin, amount: balance * 0.002 });
  } else {
    writer.receive(time, id, 'staking', { assetId: coin, amount: balance * 0.004 });
  }
}

/** Deposits of money, purchases with it and now and then a sale. */
function writeExchangeEntry(
  writer: LedgerWriter,
  id: number,
  coins: string[],
  time: number,
  index: number,
): void {
  const [sold = 'btc'] = coins;
  if (index % 5 === 0) {
    const amount = Math.round(writer.random.between(6, 20)) * 50;
    writer.receive(time, id, 'deposit', { assetId: 'eur', amount });
  } else if (index % 5 === 4) {
    writer.exchange(time, id, { assetId: sold, amount: writer.balance(id, sold) * 0.3 }, 'eur', 0.0025);
  } else {
    const wanted = coins[((index % 5) - 1) % coins.length] ?? sold;
    writer.exchange(time, id, { assetId: 'eur', amount: writer.balance(id, 'eur') * 0.45 }, wanted, 0.0025);
  }
}
