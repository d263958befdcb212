/*
 * Builds the demo transactions in two phases. The plan methods only queue closures with a time,
 * and `write` then sorts the queue and runs it from the oldest to the newest. Most amounts are
 * shares of a balance, which is asked of the writer when the step runs, so a step sees what the
 * earlier ones left. Random numbers come from the writer's generator in both phases, so adding,
 * removing or reordering a plan call shifts the draws that follow. The queue is not cleared, so
 * `write` should run once per instance.
 */
import type { Label } from '../../src/data/transactions/transactions.wire';
import { addMonths, dayOf } from './days';
import {
  BITCOIN,
  BITVAVO,
  COINBASE,
  ETHEREUM,
  KRAKEN,
  POLYGON,
  SAVINGS_PLAN,
  SOLANA,
} from './demo-integrations';
import type { LedgerWriter } from './ledger-writer';
import { floorPrice } from './prices';

/**
 * Months count from 0, the oldest, to 35, which stops at `end`. The fixed month numbers in the
 * plan methods rely on this span.
 */
export const DEMO_MONTHS = 36;

/** Where the coins of the main account go in turn. */
const TRANSFERS = [
  { assetId: 'btc', to: BITCOIN },
  { assetId: 'pol', to: POLYGON },
  { assetId: 'eth', to: ETHEREUM },
  { assetId: 'sol', to: SOLANA },
  { assetId: 'usdc', to: ETHEREUM },
];
/**
 * The last month with a transfer. Five targets take turns from month 1 on, so 27 months make five
 * full rounds plus one more for btc and pol.
 */
const TRANSFER_MONTHS = 27;

/**
 * A write that is planned but not done yet. It gets its time handed in, so the time used for
 * sorting and the time written are the same.
 */
interface Step {
  time: number;
  write: (time: number) => void;
}

/**
 * Three years of a user who saves: monthly deposits, purchases, some sales, coins moved to wallets, rewards.
 * What goes out is always a share of what is there.
 */
export class DemoLedger {
  private readonly steps: Step[] = [];

  /** `end` is the first moment after the data. */
  constructor(
    private readonly writer: LedgerWriter,
    private readonly end: number,
  ) {}

  write(): void {
    for (let month = 0; month < DEMO_MONTHS; month++) {
      this.planKraken(month);
      this.planBitvavo(month);
      this.planSavings(month);
      this.planRewards(month);
    }
    this.planTransfers();
    this.planBirds();
    this.planClosedAccount();
    this.planFees();
    this.planOtherLabels();
    this.planIssues();
    // Running in order of time is what makes the shares work: a sale or transfer that ran before
    // its purchase would find too little. The sort is stable, so steps of the same minute keep the
    // order in which they were planned.
    for (const step of this.steps.sort((a, b) => a.time - b.time)) {
      step.write(step.time);
    }
  }

  /** `part` is the share of the month that has passed. */
  private at(month: number, part: number, write: (time: number) => void): void {
    // Both borders are counted back from `end`: month 0 starts 36 months before it and month 35
    // stops at it.
    const start = addMonths(this.end, month - DEMO_MONTHS);
    const next = addMonths(this.end, month + 1 - DEMO_MONTHS);
    // Whole minutes into the month plus a scatter of up to ten hours. In a month of 30 days, a
    // part of 0.5 gives 21,600 minutes plus 0 to 600. Parts that differ by 0.02 or more keep their
    // order, since that is over 13 hours even in February, while 0.01 may swap. The latest part in
    // use, 0.97, leaves 20 hours in a month of 28 days, so no step slips into the next one.
    const minutes =
      Math.floor(((next - start) * part) / 60_000) + Math.floor(this.writer.random.between(0, 600));
    this.steps.push({ time: start + minutes * 60_000, write });
  }

  private planKraken(month: number): void {
    const { writer } = this;
    // The coin that this month's transfer takes away at 0.55, bought at 0.1 so that it is there in
    // time. Month 3, for example, buys eth because `transferOf(3)` sends eth. Month 0 needs both
    // eth and sol, so `kept` supplies the second one.
    const moved = month === 0 ? 'eth' : month <= TRANSFER_MONTHS ? this.transferOf(month).assetId : 'btc';
    const kept = month === 0 ? 'sol' : (['ada', 'dot', 'link', 'atom', 'btc', 'eth'][month % 6] ?? 'btc');
    this.deposit(KRAKEN, month, 10, 18);
    this.at(month, 0.1, time => this.buy(time, KRAKEN, moved, 0.5));
    this.at(month, 0.4, time => this.buy(time, KRAKEN, kept, 0.6));
    if (month >= 6) {
      // The coin is picked when the step runs, since what is held is not known while planning.
      this.at(month, 0.7, time => {
        const sold = this.pick(writer.heldCoins(KRAKEN, time, 25));
        // Every third month one coin is sold for another: for btc, or for eth if btc itself is
        // being sold, so that no coin is exchanged for itself. In the other months it goes for
        // euros.
        const wanted = month % 3 === 0 ? (sold === 'btc' ? 'eth' : 'btc') : 'eur';
        this.sell(time, KRAKEN, sold, wanted, writer.random.between(0.15, 0.4));
      });
    }
  }

  private planBitvavo(month: number): void {
    const { writer } = this;
    if (month % 3 === 0) {
      this.deposit(BITVAVO, month, 12, 24);
    }
    const wanted = ['btc', 'dot', 'eth', 'atom', 'link', 'sol'][month % 6] ?? 'btc';
    // The shares stretch one deposit over three months. Of 1000 euros, 350 are spent first, then
    // half of the remaining 650, then 80% of the remaining 325, which leaves 65.
    this.at(month, 0.3, time => this.buy(time, BITVAVO, wanted, [0.35, 0.5, 0.8][month % 3] ?? 0.5));
    // This holds in months 7, 12, 17, 22, 27 and 32; the lower bound keeps month 2 out.
    if (month >= 7 && month % 5 === 2) {
      this.at(month, 0.8, time => {
        const sold = this.pick(writer.heldCoins(BITVAVO, time, 25));
        this.sell(time, BITVAVO, sold, 'eur', writer.random.between(0.2, 0.5));
      });
    }
  }

  private planSavings(month: number): void {
    if (month % 3 === 0) {
      this.deposit(SAVINGS_PLAN, month, 6, 10);
    }
    const wanted = ['btc', 'xau', 'ada', 'eth'][month % 4] ?? 'btc';
    this.at(month, 0.5, time => {
      // The same three shares as for Bitvavo, so a quarterly deposit lasts until the next one.
      const amount = this.writer.balance(SAVINGS_PLAN, 'eur') * ([0.35, 0.5, 0.8][month % 3] ?? 0.5);
      this.writer.exchange(time, SAVINGS_PLAN, { assetId: 'eur', amount }, wanted);
    });
  }

  private planRewards(month: number): void {
    // Rewards are shares of the wallet's balance. They come at the end of the month, after the
    // transfers at 0.55 and 0.6, so even month 0 has coins to earn on.
    this.at(month, 0.96, time => this.reward(time, ETHEREUM, 'eth', 0.003));
    this.at(month, 0.97, time => this.reward(time, SOLANA, 'sol', 0.005));
  }

  private planTransfers(): void {
    const { writer } = this;
    const send = (time: number, assetId: string, to: number, notes?: [string, string]) => {
      // A rest of 5 to 30% stays on the exchange: of 2 eth, between 1.4 and 1.9 are sent.
      const amount = writer.balance(KRAKEN, assetId) * writer.random.between(0.7, 0.95);
      const minutes = Math.ceil(writer.random.between(5, 40));
      // The spread adds nothing when there are no notes, so the options then have no `notes` key
      // at all.
      writer.transfer(time, KRAKEN, to, { assetId, amount }, { minutes, ...(notes && { notes }) });
    };
    this.at(0, 0.55, time => send(time, 'eth', ETHEREUM));
    this.at(0, 0.6, time => send(time, 'sol', SOLANA));
    for (let month = 1; month <= TRANSFER_MONTHS; month++) {
      const { assetId, to } = this.transferOf(month);
      const notes: [string, string] = ['Moved to cold storage', 'From the exchange, checked'];
      this.at(month, 0.55, time => send(time, assetId, to, month === 6 ? notes : undefined));
    }
    // Over a bridge: the same coin has another asset id on the other chain.
    this.at(21, 0.2, time => {
      // By month 21 the transfers of months 5, 10, 15 and 20 have brought usdc to this wallet;
      // half of it crosses.
      const amount = writer.balance(ETHEREUM, 'usdc') * 0.5;
      writer.transfer(
        time,
        ETHEREUM,
        POLYGON,
        { assetId: 'usdc', amount },
        { assetId: 'usdc.polygon', minutes: 95 },
      );
    });
  }

  private planBirds(): void {
    const { writer } = this;
    // The price is the floor price on the day of the swap, or 0 if there is none for that day.
    const eth = (bird: string, time: number) => ({
      assetId: 'eth',
      amount: floorPrice(bird, dayOf(time)) ?? 0,
    });
    const gas = { assetId: 'eth', amount: 0.0004 };
    // The position in the list names the bird: month 12 buys bird1 and month 26 buys bird6.
    [12, 13, 16, 19, 23, 26].forEach((month, index) => {
      const bird = `bird${index + 1}`;
      this.at(month, 0.62, time =>
        writer.swap(time, ETHEREUM, eth(bird, time), { assetId: bird, amount: 1 }, gas),
      );
    });
    // Has to stay later than month 26, when bird6 is bought. The other five are kept.
    this.at(30, 0.62, time =>
      writer.swap(time, ETHEREUM, { assetId: 'bird6', amount: 1 }, eth('bird6', time), gas),
    );
  }

  private planClosedAccount(): void {
    const { writer } = this;
    for (const month of [1, 3, 5]) {
      this.deposit(COINBASE, month, 4, 8);
    }
    // One purchase in each of the months 1 to 6, each with 60% of the euros that are there.
    ['btc', 'eth', 'dot', 'btc', 'link', 'eth'].forEach((wanted, index) => {
      this.at(index + 1, 0.35, time => this.buy(time, COINBASE, wanted, 0.6));
    });
    // btc and eth were bought twice but appear once, because a share of 1 sells the whole balance.
    // The sales fall at 0.3, 0.4, 0.5 and 0.6 of month 8.
    ['btc', 'eth', 'dot', 'link'].forEach((sold, index) => {
      this.at(8, 0.3 + index / 10, time => this.sell(time, COINBASE, sold, 'eur', 1));
    });
    // After the last sale, so that all the proceeds are in the balance and the account ends up
    // without euros.
    this.at(9, 0.2, time => {
      const amount = writer.balance(COINBASE, 'eur');
      writer.send(time, COINBASE, 'withdrawal', { assetId: 'eur', amount });
    });
  }

  private planFees(): void {
    for (let index = 0; index < 6; index++) {
      // Months 4, 9, 14, 19, 24 and 29 on Ethereum, and the month after each on Polygon. The first
      // pol arrives there in month 2, so there is a balance to pay from.
      this.at(4 + index * 5, 0.75, time => this.spend(time, ETHEREUM, 'fee', 'eth', 0.004));
      this.at(5 + index * 5, 0.75, time => this.spend(time, POLYGON, 'fee', 'pol', 0.002));
    }
  }

  private planOtherLabels(): void {
    const { writer } = this;
    for (const month of [7, 17, 27]) {
      const amount = 1000 * month;
      this.at(month, 0.15, time => writer.receive(time, POLYGON, 'airdrop', { assetId: 'free', amount }));
    }
    // What comes in can be a fixed amount, since it needs no balance. What goes out further below
    // uses `spend`, which takes a share.
    const receive = (month: number, widgetId: number, type: Label, assetId: string, amount: number) =>
      this.at(month, 0.25, time => writer.receive(time, widgetId, type, { assetId, amount }));
    // As entries made by hand were marked before their source was called "core".
    const enterOld = (month: number, type: Label, assetId: string, amount: number) =>
      this.at(month, 0.25, time =>
        writer.receive(time, SAVINGS_PLAN, type, { assetId, amount }, { source: 'manual' }),
      );
    enterOld(9, 'income', 'usd', 250);
    enterOld(11, 'cashback', 'btc', 0.00021);
    receive(13, POLYGON, 'mining', 'pol', 18.5);
    receive(15, ETHEREUM, 'gift', 'moth1', 1);
    receive(16, ETHEREUM, 'bounties', 'link', 4.2);
    receive(18, ETHEREUM, 'lending', 'usdc', 6.35);
    receive(19, SAVINGS_PLAN, 'margin_trading_profit', 'eur', 42.5);
    receive(22, POLYGON, 'masternodes', 'pol', 25);
    this.at(20, 0.25, time => this.spend(time, SAVINGS_PLAN, 'margin_trading_loss', 'eur', 0.1));
    this.at(24, 0.25, time => this.spend(time, ETHEREUM, 'spending', 'usdc', 0.2));
    this.at(25, 0.25, time => this.spend(time, ETHEREUM, 'lost', 'link', 0.3));
    this.at(28, 0.25, time => this.spend(time, SAVINGS_PLAN, 'withdrawal', 'eur', 0.5));
    this.at(29, 0.25, time => this.spend(time, SAVINGS_PLAN, 'withholdingTax', 'eur', 0.05));
    this.at(31, 0.25, time => {
      const amount = writer.balance(SAVINGS_PLAN, 'xau') * 0.25;
      // The 0 is spelled out only to reach the last parameter, the label.
      writer.exchange(time, SAVINGS_PLAN, { assetId: 'xau', amount }, 'eur', 0, 'otcsell');
    });
  }

  /**
   * Plans entries that leave a question open, mostly one side of a movement without the other,
   * where `planTransfers` writes both sides in one call. The first step depends on `planSavings`,
   * which buys ada for the first time at 0.5 of month 2, after the 0.05 used here.
   */
  private planIssues(): void {
    const { writer } = this;
    // Before anything of it was ever bought; the next purchase makes up for it.
    this.at(2, 0.05, time =>
      writer.send(
        time,
        SAVINGS_PLAN,
        'nonTaxableOut',
        { assetId: 'ada', amount: 30 },
        { fee: { assetId: 'ada', amount: 0.3 } },
      ),
    );
    this.at(10, 0.66, time => writer.receive(time, POLYGON, 'deposit', { assetId: 'pol', amount: 40 }));
    this.at(14, 0.66, time => writer.loop(time, POLYGON, { assetId: 'pol', amount: 12 }));
    this.at(23, 0.66, time =>
      writer.receive(
        time,
        SAVINGS_PLAN,
        'nonTaxableIn',
        { assetId: 'dot', amount: 3.2 },
        { unpricedFlow: 'in' },
      ),
    );
    this.at(27, 0.66, time =>
      writer.receive(time, SAVINGS_PLAN, 'icoinflow', { assetId: 'link', amount: 2.5 }),
    );
    this.at(32, 0.66, time =>
      writer.receive(time, SAVINGS_PLAN, 'deposit', { assetId: 'eth', amount: 0.02 }),
    );
    this.at(33, 0.66, time => this.spend(time, POLYGON, 'withdrawal', 'pol', 0.1));
    this.at(34, 0.66, time => this.spend(time, SAVINGS_PLAN, 'withdrawal', 'btc', 0.1));
  }

  private transferOf(month: number): { assetId: string; to: number } {
    // Turns count from month 1: month 1 gives btc, month 5 usdc and month 6 btc again. Month 0
    // would give index -1 and land on the fallback, so callers treat it separately.
    return TRANSFERS[(month - 1) % TRANSFERS.length] ?? { assetId: 'btc', to: BITCOIN };
  }

  /** Fifties, as people save. */
  private deposit(widgetId: number, month: number, low: number, high: number): void {
    // The bounds count fifties: 10 to 18 means 500 to 900 euros. The amount is drawn while
    // planning, and the early part of 0.02 puts the deposit before the month's purchases.
    const amount = Math.round(this.writer.random.between(low, high)) * 50;
    this.at(month, 0.02, time => this.writer.receive(time, widgetId, 'deposit', { assetId: 'eur', amount }));
  }

  private buy(time: number, widgetId: number, wanted: string, share: number): void {
    const amount = this.writer.balance(widgetId, 'eur') * share;
    this.writer.exchange(time, widgetId, { assetId: 'eur', amount }, wanted, 0.0025);
  }

  private sell(time: number, widgetId: number, assetId: string, wanted: string, share: number): void {
    // A share of 1 empties the balance. `wanted` may be a coin as well as euros.
    const amount = this.writer.balance(widgetId, assetId) * share;
    this.writer.exchange(time, widgetId, { assetId, amount }, wanted, 0.0025);
  }

  private spend(time: number, widgetId: number, type: Label, assetId: string, share: number): void {
    this.writer.send(time, widgetId, type, {
      assetId,
      amount: this.writer.balance(widgetId, assetId) * share,
    });
  }

  private reward(time: number, widgetId: number, assetId: string, share: number): void {
    const amount = this.writer.balance(widgetId, assetId) * share;
    this.writer.receive(time, widgetId, 'staking', { assetId, amount });
  }

  private pick(assetIds: string[]): string {
    // An empty list gives index 0 and undefined, so btc is the answer even when nothing is held.
    return assetIds[Math.floor(this.writer.random.next() * assetIds.length)] ?? 'btc';
  }
}
