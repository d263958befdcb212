import type { PurchaseSummary } from './records';
import { cents, units } from './rounding';

/** What came in, with its day and cost; transfers keep both. */
export interface Lot {
  id: string;
  assetId: string;
  widgetId: number;
  amount: number;
  cost: number;
  acquiredAt: number;
  /** The record that first brought it in. */
  transactionId: string;
  /** In place of the day, where it stands for several purchases. */
  summary?: PurchaseSummary;
}

export type NewLot = Omit<Lot, 'id' | 'assetId' | 'widgetId'>;

interface Pool {
  lots: Lot[];
  /** What went out without ever having come in: the next inflow makes up for it. */
  owed: number;
}

/** First in, first out, for each asset in each integration. */
export class LotBook {
  private readonly pools = new Map<string, Pool>();

  put(widgetId: number, assetId: string, arrivals: NewLot[], recordId: string): void {
    const pool = this.pool(widgetId, assetId);
    arrivals.forEach((arrival, index) => {
      const settled = Math.min(pool.owed, arrival.amount);
      pool.owed = units(pool.owed - settled);
      const amount = units(arrival.amount - settled);
      if (amount > 0) {
        const cost = cents((arrival.cost * amount) / arrival.amount);
        pool.lots.push({ ...arrival, id: `${recordId}.${index + 1}`, widgetId, assetId, amount, cost });
      }
    });
  }

  /** The oldest lots up to the amount, and how much of it no lot covers. */
  take(widgetId: number, assetId: string, amount: number): { parts: Lot[]; missing: number } {
    const pool = this.pool(widgetId, assetId);
    const parts: Lot[] = [];
    let missing = amount;
    for (let lot = pool.lots[0]; lot && missing > 0; lot = pool.lots[0]) {
      if (lot.amount <= missing) {
        parts.push(lot);
        pool.lots.shift();
        missing = units(missing - lot.amount);
      } else {
        const cost = cents((lot.cost * missing) / lot.amount);
        parts.push({ ...lot, amount: missing, cost });
        pool.lots[0] = { ...lot, amount: units(lot.amount - missing), cost: cents(lot.cost - cost) };
        missing = 0;
      }
    }
    pool.owed = units(pool.owed + missing);
    return { parts, missing };
  }

  left(): Lot[] {
    return [...this.pools.values()].flatMap(pool => pool.lots);
  }

  private pool(widgetId: number, assetId: string): Pool {
    const key = `${widgetId} ${assetId}`;
    const pool = this.pools.get(key) ?? { lots: [], owed: 0 };
    this.pools.set(key, pool);
    return pool;
  }
}
