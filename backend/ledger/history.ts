import { holdingAssetOf } from './assets';
import { DAY, dayOf, HOUR } from './days';
import { carriesLots } from './labels';
import type { Movement } from './movements';
import type { Difference } from './positions';
import { priceOn } from './prices';
import { Random } from './random';
import { cents, units } from './rounding';

export interface HistoryPoint {
  time: number;
  value: number;
}

/**
 * What was held at any time and what it was worth. A point that lies full days before now has the prices of
 * its day; between two of them the prices pass from the one day's to the next day's.
 */
export class History {
  private readonly steps: { time: number; key: string; diff: number }[];

  constructor(
    movements: Movement[],
    differences: Difference[],
    private readonly currency: string,
  ) {
    const keyOf = (widgetId: number, assetId: string) => `${widgetId} ${holdingAssetOf(assetId).id}`;
    this.steps = movements.map(({ entry, flow, time, widgetId, assetId, diff }) => ({
      // Coins on their way belong to the user too.
      time: flow === 'in' && carriesLots(entry.type) ? Math.min(time, entry.time) : time,
      key: keyOf(widgetId, assetId),
      diff,
    }));
    for (const { widgetId, assetId, amount } of differences) {
      const first = movements.find(movement => movement.widgetId === widgetId);
      if (first) {
        this.steps.push({ time: first.time, key: keyOf(widgetId, assetId), diff: amount });
      }
    }
    this.steps.sort((a, b) => a.time - b.time);
  }

  /** A point for every day, from the first transaction (or `days` ago, if that is later) to now. */
  daily(now: number, days = Infinity): HistoryPoint[] {
    return this.series(now, DAY, days);
  }

  hourly(now: number, days: number): HistoryPoint[] {
    return this.series(now, HOUR, days * 24);
  }

  private series(now: number, step: number, count: number): HistoryPoint[] {
    const first = this.steps[0];
    if (!first) {
      return [];
    }
    const length = Math.min(count, Math.ceil((now - first.time) / step));
    const amounts = new Map<string, number>();
    const points: HistoryPoint[] = [];
    let next = 0;
    for (let back = length; back >= 0; back--) {
      const time = now - back * step;
      for (let change = this.steps[next]; change && change.time <= time; change = this.steps[next]) {
        amounts.set(change.key, units((amounts.get(change.key) ?? 0) + change.diff));
        next++;
      }
      points.push({ time, value: this.valueOf(amounts, time, now) });
    }
    return points;
  }

  private valueOf(amounts: Map<string, number>, time: number, now: number): number {
    const daysBack = (now - time) / DAY;
    const before = dayOf(now) - Math.ceil(daysBack);
    const progress = Math.ceil(daysBack) - daysBack;
    if (progress === 0) {
      return this.valueAtPricesOf(before, amounts);
    }
    // Prices never move in a straight line, yet end where the day does.
    const wobble = new Random(`hour ${Math.floor(time / HOUR)}`).between(-1, 1) * progress * (1 - progress);
    const way = progress + wobble;
    const from = this.valueAtPricesOf(before, amounts);
    const to = this.valueAtPricesOf(before + 1, amounts);
    return cents(from + (to - from) * way);
  }

  private valueAtPricesOf(day: number, amounts: Map<string, number>): number {
    let value = 0;
    for (const [key, amount] of amounts) {
      if (amount !== 0) {
        const assetId = key.slice(key.indexOf(' ') + 1);
        value += cents(amount * priceOn(day, assetId, this.currency));
      }
    }
    return cents(value);
  }
}
