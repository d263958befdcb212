/*
 * Fills the given stores with the demo portfolio: first the integrations, created just before the
 * `DEMO_MONTHS` that lead up to `end`, then the transactions that refer to their ids. The bitcoin
 * surplus is returned instead of being written as a transaction.
 */
import { NIGHT_MOTHS } from './assets';
import { addMonths } from './days';
import { addDemoIntegrations, REPORTED_DIFFERENCE } from './demo-integrations';
import { DEMO_MONTHS, DemoLedger } from './demo-ledger';
import type { Difference } from './positions';
import type { StartingData } from './starting-data';

/** Three years of an ordinary user; answers what the sources report beyond it. */
export function fillDemoData({ integrations, marks, writer, end, now }: StartingData): Difference[] {
  addDemoIntegrations(integrations, addMonths(end, -DEMO_MONTHS), now);
  new DemoLedger(writer, end).write();
  marks.setFavorite('btc', true);
  marks.hiddenCollections.add(NIGHT_MOTHS);
  marks.addGroup('Proof of stake', ['ada', 'dot']);
  return [REPORTED_DIFFERENCE];
}
