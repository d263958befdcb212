import { DAY } from './days';
import { writeImportedEntries } from './imported-entries';
import type { Difference } from './positions';
import type { StartingData } from './starting-data';

/** One exchange account that only ever bought and sold: no rewards, so no income to be taxed. */
export function fillTradesData({ integrations, writer, now }: StartingData): Difference[] {
  const account = integrations.add({
    name: 'Kraken',
    type: 'exchange',
    exchangeId: 7,
    createdAt: now - 300 * DAY,
    lastSyncedAt: now - DAY / 8,
    credentials: { key: 'demo-key-kraken', secret: 'demo-secret-kraken' },
  });
  writeImportedEntries(writer, account, now);
  return [];
}
