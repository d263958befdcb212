import type { Difference } from '../positions';
import type { StartingData } from '../starting-data';
import { PAYMENT_COINS } from './many-assets';
import { writeManyHoldings } from './many-holdings';
import { addManyIntegrations } from './many-integrations';
import { RareTransactions } from './rare-transactions';

/** A user with much of everything and the rare cases; answers what the sources report beyond the ledger. */
export function fillManyData(data: StartingData): Difference[] {
  const { marks } = data;
  addManyIntegrations(data);
  const differences = writeManyHoldings(data);
  new RareTransactions(data).write();
  marks.setFavorite('sol', true);
  marks.addGroup('Coins for payments, bought in better times and never sold since', PAYMENT_COINS);
  return differences;
}
