import type { Flow } from '../../src/data/transactions/transactions.wire';
import type { LedgerEntry, TransactionRecord } from './records';
import { legsOf } from './records';
import { units } from './rounding';

/** One in, out or fee of an entry with what remains of the asset in that integration after it. */
export interface Movement {
  id: string;
  entry: LedgerEntry;
  record: TransactionRecord;
  flow: Flow;
  assetId: string;
  widgetId: number;
  time: number;
  diff: number;
  balance: number;
}

/** The ledger in the order of time. */
export function movementsOf(entries: LedgerEntry[]): Movement[] {
  const movements = entries.flatMap(entry =>
    entry.records
      .filter(record => !record.isExcluded)
      .flatMap(record =>
        legsOf(record).map(({ flow, leg }) => ({
          id: `${record.id}-${flow}`,
          entry,
          record,
          flow,
          assetId: leg.assetId,
          widgetId: record.widgetId,
          time: record.time,
          diff: flow === 'in' ? leg.amount : -leg.amount,
          balance: 0,
        })),
      ),
  );
  movements.sort((a, b) => a.time - b.time);
  const balances = new Map<string, number>();
  for (const movement of movements) {
    const key = `${movement.widgetId} ${movement.assetId}`;
    movement.balance = units((balances.get(key) ?? 0) + movement.diff);
    balances.set(key, movement.balance);
  }
  return movements;
}
