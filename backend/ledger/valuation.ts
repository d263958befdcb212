import type { Flow } from '../../src/data/transactions/transactions.wire';
import { assetById } from './assets';
import { dayOf } from './days';
import { priceOn } from './prices';
import type { TransactionRecord } from './records';
import { cents } from './rounding';

/** What things are worth in the reporting currency. */
export class Valuation {
  constructor(readonly currency: string) {}

  price(assetId: string, time: number): number {
    return priceOn(dayOf(time), assetId, this.currency);
  }

  /** The user's own rate first, then the market's price that day. */
  ofLeg(record: TransactionRecord, flow: Flow): number {
    const leg = record[flow];
    if (!leg) {
      return 0;
    }
    const rate = record.rates?.[flow];
    if (rate !== undefined) {
      return cents(rate * leg.amount);
    }
    return record.unpricedFlow === flow ? 0 : cents(this.price(leg.assetId, record.time) * leg.amount);
  }

  /**
   * Both sides of an exchange are worth the same. The user's rates count first; then money, whose value is
   * certain; then what was given.
   */
  ofExchange(out: TransactionRecord, incoming: TransactionRecord): number {
    if (incoming.rates?.in !== undefined) {
      return this.ofLeg(incoming, 'in');
    }
    const isPaidInMoney = incoming.in && assetById(incoming.in.assetId).type === 'fiat';
    const isBoughtWithMoney = out.out && assetById(out.out.assetId).type === 'fiat';
    return isPaidInMoney && !isBoughtWithMoney && out.rates?.out === undefined
      ? this.ofLeg(incoming, 'in')
      : this.ofLeg(out, 'out');
  }
}
