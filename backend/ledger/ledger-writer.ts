/*
 * Turns simple calls such as a purchase or a transfer into transaction records and puts them into
 * the store, while keeping a running balance for each asset in each integration. A call rounds its
 * legs where needed, then record builds the transaction and books its legs on the balances at
 * once. Single transactions go on to the store through add; transfers and loops build two records
 * first and hand both over with their link. Nothing here refuses an amount that is larger than the
 * balance, so balance or heldCoins has to be asked before something is sent.
 */
import type { Label, Source } from '../../src/data/transactions/transactions.wire';
import { assetById } from './assets';
import { dayOf, HOUR } from './days';
import { priceOn } from './prices';
import type { Random } from './random';
import type { Leg, TransactionRecord } from './records';
import { cents, units } from './rounding';
import type { TransactionStore } from './transaction-store';

/**
 * These are spread last in record, so they replace what it worked out itself, a fee among the legs
 * included. A source given here changes the stored source, but the txId still takes the form that
 * belongs to the integration's own source.
 */
type Extras = Partial<
  Pick<TransactionRecord, 'notes' | 'hasUserNotes' | 'unpricedFlow' | 'fee' | 'source' | 'rates'>
>;

/** Writes generated transactions and knows what is there, so that nothing goes out that never came in. */
export class LedgerWriter {
  /**
   * Keyed by widget id and asset id with a space between, which heldCoins splits again, so an
   * asset id must not contain a space.
   */
  private readonly balances = new Map<string, number>();

  constructor(
    private readonly store: TransactionStore,
    readonly random: Random,
    private readonly sourceOf: (widgetId: number) => Source,
    private readonly now: number,
    /** What the source's labels are called here, where the user said so. */
    private readonly labels: Partial<Record<Label, Label>> = {},
  ) {}

  /**
   * The state after everything written so far, whatever times those records carry. Zero for an
   * asset that was never booked.
   */
  balance(widgetId: number, assetId: string): number {
    return this.balances.get(`${widgetId} ${assetId}`) ?? 0;
  }

  /** Everything of value that the integration holds, money left out. */
  heldCoins(widgetId: number, time: number, worthAtLeast: number): string[] {
    // Time only picks the day of the price; the amounts are the present ones. Returning an empty
    // array from flatMap drops the entry, so other integrations, money and small holdings fall out
    // in one pass.
    return [...this.balances].flatMap(([key, amount]) => {
      const [widget, assetId = ''] = key.split(' ');
      const isWorthIt = amount * priceOn(dayOf(time), assetId, 'eur') >= worthAtLeast;
      return Number(widget) === widgetId && assetById(assetId).type !== 'fiat' && isWorthIt ? assetId : [];
    });
  }

  receive(time: number, widgetId: number, type: Label, leg: Leg, extras?: Extras): void {
    this.write(time, widgetId, type, { in: this.rounded(leg) }, extras);
  }

  /**
   * Lowers the balance without checking it, so it can go below zero.
   */
  send(time: number, widgetId: number, type: Label, leg: Leg, extras?: Extras): void {
    this.write(time, widgetId, type, { out: this.rounded(leg) }, extras);
  }

  /** Gives the leg for what it is worth that day in the other asset; a `feeRate` is a share of the money. */
  exchange(
    time: number,
    widgetId: number,
    given: Leg,
    wanted: string,
    feeRate = 0,
    type: Label = 'trade',
  ): void {
    // Rounded first, so that the incoming amount follows from what is really stored. With 1.5
    // given at a price of 2000 and the wanted asset at 50, the rate is 40 and 60 come in.
    const out = this.rounded(given);
    const price = priceOn(dayOf(time), given.assetId, 'eur') / priceOn(dayOf(time), wanted, 'eur');
    const incoming = this.rounded({ assetId: wanted, amount: out.amount * price });
    const isBuying = assetById(given.assetId).type === 'fiat';
    // When paying with money the fee comes on top in that money: 1000 given at a rate of 0.001
    // takes 1001 off the balance. Otherwise it is charged in the incoming asset. A fee that rounds
    // to zero is left out altogether.
    const feeLeg = isBuying ? out : incoming;
    const fee = this.rounded({ assetId: feeLeg.assetId, amount: feeLeg.amount * feeRate });
    this.write(time, widgetId, type, { out, in: incoming, ...(fee.amount > 0 && { fee }) });
  }

  /** Whole tokens change hands for a given amount. */
  swap(time: number, widgetId: number, out: Leg, incoming: Leg, fee: Leg): void {
    // Only the fee is rounded; both other legs are stored exactly as passed in.
    this.write(time, widgetId, 'trade', { out, in: incoming, fee: this.rounded(fee) });
  }

  transfer(
    time: number,
    from: number,
    to: number,
    leg: Leg,
    arrival: { assetId?: string; minutes: number; notes?: [string, string] },
  ): void {
    // The fee of 0.2 percent comes on top of the amount sent: for 10, the sender loses 10.02 and
    // the receiver gets 10. The sending balance has to cover both.
    const out = this.rounded(leg);
    const fee = this.rounded({ assetId: leg.assetId, amount: leg.amount * 0.002 });
    // The same amount arrives even if it does so under another asset id.
    const incoming = { assetId: arrival.assetId ?? out.assetId, amount: out.amount };
    const [outNotes, inNotes] = (arrival.notes ?? ['', '']).map(notes => ({
      notes,
      hasUserNotes: notes !== '',
    }));
    // Both halves are built before anything is stored, because the link needs their ids.
    const sent = this.record(time, from, 'withdrawal', { out, fee }, outNotes);
    const arrived = this.record(time + arrival.minutes * 60_000, to, 'deposit', { in: incoming }, inNotes);
    const link = { type: 'transfer' as const, outId: sent.id, inId: arrived.id, isAutoLinked: true };
    this.store.addLinked(link, sent, arrived);
  }

  /** Links two transactions of one wallet that have nothing to do with each other. */
  loop(time: number, widgetId: number, leg: Leg): void {
    // Both legs have the same asset, amount and integration, so the balance ends where it began.
    // Linked like this, the pair matches what transactionLoop in issues.ts looks for.
    const out = this.record(time, widgetId, 'spending', { out: this.rounded(leg) });
    const back = this.record(time + HOUR, widgetId, 'cashback', { in: this.rounded(leg) });
    this.store.addLinked(
      { type: 'tokenMigration', outId: out.id, inId: back.id, isAutoLinked: true },
      out,
      back,
    );
  }

  private write(
    time: number,
    widgetId: number,
    type: Label,
    legs: Pick<TransactionRecord, 'in' | 'out' | 'fee'>,
    extras?: Extras,
  ): void {
    this.store.add(this.record(time, widgetId, type, legs, extras));
  }

  /**
   * Books the legs as soon as it runs, so each result has to be stored exactly once or the
   * balances and the store drift apart. The import falls one to twelve hours after the transaction
   * but not after now: two hours before now with a draw of five gives now.
   */
  private record(
    time: number,
    widgetId: number,
    type: Label,
    legs: Pick<TransactionRecord, 'in' | 'out' | 'fee'>,
    extras?: Extras,
  ): TransactionRecord {
    const source = this.sourceOf(widgetId);
    const record: TransactionRecord = {
      id: this.store.nextId(),
      widgetId,
      type: this.labels[type] ?? type,
      // Clients hear and send whole milliseconds.
      time: Math.round(time),
      ...legs,
      txId:
        source === 'blockchain' ? `0x${this.random.hex(64)}` : source === 'core' ? '' : this.random.hex(16),
      notes: '',
      source,
      importedAt: Math.min(this.now, time + this.random.between(1, 12) * HOUR),
      ...extras,
    };
    // Reads the finished record instead of the legs passed in, so a fee that came with the extras
    // is counted too.
    this.count(widgetId, record.in, 1);
    this.count(widgetId, record.out, -1);
    this.count(widgetId, record.fee, -1);
    return record;
  }

  private count(widgetId: number, leg: Leg | undefined, sign: 1 | -1): void {
    if (leg) {
      const key = `${widgetId} ${leg.assetId}`;
      // Rounding after every step keeps floating point residue from piling up over many bookings.
      this.balances.set(key, units((this.balances.get(key) ?? 0) + sign * leg.amount));
    }
  }

  private rounded({ assetId, amount }: Leg): Leg {
    return { assetId, amount: assetById(assetId).type === 'fiat' ? cents(amount) : units(amount) };
  }
}
