/*
 * Adds hand-made transactions that show special shapes: summarised purchases, marked records, tax
 * cases, issues, linked pairs and spending without history. Each step states its day as a count
 * back from the end of the ledger, and record turns that into a full transaction, which add stores
 * alone and pair stores linked with a second one. The days, not the order of the calls, decide
 * what is available when, because balances are computed in order of time. Later steps spend what
 * writeStock brings in, so its amounts and days have to cover them.
 */
import type { Label, LinkedType, Source } from '../../../src/data/transactions/transactions.wire';
import { DAY, dayOf, HOUR } from '../days';
import { priceOn } from '../prices';
import type { Leg, TransactionRecord } from '../records';
import { units } from '../rounding';
import type { StartingData } from '../starting-data';
import { yearOf } from '../tax-years';
import { UNTRADED } from './many-assets';
import { NFT_WALLETS, NOTEBOOK, SPREADSHEET } from './many-integrations';

/**
 * Neither id nor time can be given, as record sets both; everything else in here replaces its
 * defaults.
 */
type Details = Partial<Omit<TransactionRecord, 'id' | 'time'>>;

/**
 * Other integrations count as 'blockchain' and get a transaction id.
 */
const SOURCES: Partial<Record<number, Source>> = { [NOTEBOOK]: 'core', [SPREADSHEET]: 'csv' };
const [CHAIN_WALLET = SPREADSHEET] = NFT_WALLETS;

const LONG_NOTE = `Bought from a neighbour, paid in cash.

The receipt is in the blue folder, together with the letter of the tax office from last spring and the list of all addresses that I used back then.`;

/** Transactions of every shape that an ordinary ledger has none of, most of them noted down by hand. */
export class RareTransactions {
  constructor(private readonly data: StartingData) {}

  /**
   * Running it twice would write everything twice.
   */
  write(): void {
    this.writeStock();
    this.writeSaleOfTwelve();
    this.writeMarked();
    this.writeTaxCases();
    this.writeIssues();
    this.writePairs();
    this.writeMissingHistory();
  }

  /** What all the others are paid from. Of some of it nobody knows any more when it was bought. */
  private writeStock(): void {
    // Has to pay for 8000 of ether, 2500 of usdc, twelve purchases of 150 and a spending of 25,
    // together 12,325 euros.
    this.add(1000, 'deposit', { in: { assetId: 'eur', amount: 15_000 } });
    this.buy(990, 'eth', 8000);
    this.buy(985, 'usdc', 2500);
    // The period of the earlier purchases, which ends before the 36 months of the ledger begin.
    const [start, end] = [this.at(1800), this.at(1100)];
    const stock = (assetId: string, amount: number, price: number, summary: TransactionRecord['summary']) =>
      this.add(980, 'nonTaxableIn', { in: { assetId, amount }, rates: { in: price }, summary });
    stock('dot', 120, 5.2, { method: 'AVERAGE_COST', start, end });
    stock('link', 60, 7.5, { method: 'FIFO', start });
    stock('atom', 80, 9.1, {});
    // Sells from the summarised stock, so that a booking refers to purchases known only by method
    // and period.
    this.sell(200, { assetId: 'dot', amount: 45 });
  }

  private writeSaleOfTwelve(): void {
    // Thirty days apart, from day 900 to day 570, all before the sale on day 300.
    const bought = Array.from({ length: 12 }, (_, index) => this.buy(900 - index * 30, 'btc', 150));
    // Selling exactly the sum uses up all twelve purchases. It is rounded because adding fractions
    // can leave a trace too much or too little.
    this.sell(300, { assetId: 'btc', amount: units(bought.reduce((sum, amount) => sum + amount, 0)) });
  }

  private writeMarked(): void {
    const editedAt = this.at(20);
    this.add(150, 'income', { in: { assetId: 'usdc', amount: 100 }, isExcluded: true });
    this.add(148, 'income', { in: { assetId: 'usdc', amount: 120 }, editedAt });
    this.add(146, 'gift', { in: { assetId: 'eth', amount: 0.05 }, notes: LONG_NOTE, hasUserNotes: true });
    this.add(144, 'staking', { in: { assetId: 'eth', amount: 0.01 }, rates: { in: 2000 } });
    this.add(142, 'cashback', { in: { assetId: 'usdc', amount: 3 }, hasUserType: true });
  }

  /** In the last full year, whose reports fill a page. */
  private writeTaxCases(): void {
    const lastYear = Date.UTC(yearOf(this.data.now) - 1, 0, 1);
    // Turns a day of last year into days before the end. With an end on 20 May 2026, 1 January
    // 2025 is 504 days back, so day 100 becomes 404, which is 11 April 2025.
    const inLastYear = (day: number) => (this.data.end - lastYear) / DAY - day;
    this.add(inLastYear(100), 'withholdingTaxRefund', { in: { assetId: 'eur', amount: 64.2 } });
    const fee = { assetId: 'link', amount: 0.5 };
    this.add(inLastYear(120), 'deposit', { in: { assetId: 'eth', amount: 0.1 }, fee });
  }

  private writeIssues(): void {
    const bitcoinCash = { assetId: 'bch', amount: 0.4 };
    this.add(130, 'hardfork', { in: bitcoinCash, reportedIssue: 'missingHardforkHistory' });
    const unknown = { assetId: UNTRADED, amount: 2 };
    this.add(128, 'hardfork', { in: unknown, reportedIssue: 'unknownHardforkAsset' });
    this.add(126, 'income', { in: { assetId: 'usdc', amount: 40 }, reportedIssue: 'implausibleTime' });
    // One coin that left here and came in there: a transfer that nobody has merged yet.
    const sent = { assetId: 'usdc', amount: 150 };
    this.add(124, 'withdrawal', { out: sent });
    // 0.02 of a day is about 29 minutes, so the coin arrives shortly after it left.
    this.add(124 - 0.02, 'deposit', { in: sent, widgetId: SPREADSHEET });
    const fee = { assetId: 'link', amount: 0.2 };
    this.add(122, 'spending', { out: { assetId: 'eth', amount: 0.01 }, fee, unpricedFlow: 'fee' });
    this.add(120, 'trade', {
      out: { assetId: 'atom', amount: 10 },
      in: { assetId: 'usdc', amount: 45 },
      unpricedFlow: 'out',
    });
    this.add(118, 'swap', { out: { assetId: 'atom', amount: 5 }, in: { assetId: 'usdc', amount: 22 } });
    this.add(116, 'otcsell', { out: { assetId: 'atom', amount: 4 } });
    this.add(114, 'tokenMigration', {
      out: { assetId: 'usdc', amount: 80 },
      in: { assetId: 'usdc.polygon', amount: 80 },
    });
  }

  private writePairs(): void {
    const eth = (amount: number): Leg => ({ assetId: 'eth', amount });
    const there = { widgetId: SPREADSHEET };
    const entered = { linkedOnCreate: true };
    // Moves ether from the notebook to the spreadsheet unless the details say otherwise. They are
    // spread last, so on day 78 the arriving 0.1 ether is replaced by 260 euros.
    const move = (
      day: number,
      amount: number,
      out: Details = {},
      incoming: Details = {},
      type?: LinkedType,
    ) => this.pair(day, { out: eth(amount), ...out }, { in: eth(amount), ...there, ...incoming }, type);

    move(90, 0.1);
    // The flag on both halves is what tells a pair entered as one from a pair merged by hand.
    move(88, 0.11, entered, entered);
    // Balances skip excluded records, so the 0.12 leaves the notebook but arrives nowhere.
    move(86, 0.12, {}, { isExcluded: true });
    move(84, 0.13, { fee: eth(0.001) }, { fee: eth(0.002) });
    move(82, 0.14, {}, { fee: eth(0.003) });
    move(80, 0.15, { rates: { out: 0 } });
    move(78, 0.1, {}, { in: { assetId: 'eur', amount: 260 } }, 'trade');
    // Both halves in one place, and without the ids of a chain.
    move(76, 0.05, { type: 'spending' }, { type: 'cashback', widgetId: NOTEBOOK }, 'tokenMigration');
    move(74, 0.02, { notes: 'To the wallet', hasUserNotes: true }, { widgetId: CHAIN_WALLET });
    const atom = { assetId: 'atom', amount: 3 };
    const usdc = { assetId: 'usdc', amount: 14 };
    this.pair(72, { out: atom, unpricedFlow: 'out' }, { in: usdc, ...there }, 'trade');
  }

  /** Before anything of it was bought, once in what was spent and once in the fee alone. */
  private writeMissingHistory(): void {
    // Six days before the first ether is bought, which takes the balance to -0.02.
    this.add(996, 'spending', { out: { assetId: 'eth', amount: 0.02 } });
    const fee = { assetId: 'usdc', amount: 1.5 };
    // The 25 euros are covered by the deposit on day 1000; only the fee lacks a purchase, as usdc
    // is first bought on day 985.
    this.add(995, 'spending', { out: { assetId: 'eur', amount: 25 }, fee });
  }

  /** Answers how much of the coin the money bought. */
  private buy(day: number, assetId: string, euros: number): number {
    // 150 euros at a price of 30,000 buy 0.005.
    const amount = units(euros / this.price(day, assetId));
    this.add(day, 'trade', { out: { assetId: 'eur', amount: euros }, in: { assetId, amount } });
    return amount;
  }

  private sell(day: number, out: Leg): void {
    // Proceeds are whole euros: 45 coins at 6.25 bring 281, not 281.25.
    const amount = Math.round(out.amount * this.price(day, out.assetId));
    this.add(day, 'trade', { out, in: { assetId: 'eur', amount } });
  }

  /**
   * The arrival is dated 0.01 of a day, about 14 minutes, after the departure. Both records are
   * built before either is stored, so nextId must not give the same id twice in a row.
   */
  private pair(day: number, out: Details, incoming: Details, type: LinkedType = 'transfer'): void {
    const sent = this.record(day, 'withdrawal', out);
    const arrived = this.record(day - 0.01, 'deposit', incoming);
    const link = { type, outId: sent.id, inId: arrived.id, isAutoLinked: false };
    this.data.transactions.addLinked(link, sent, arrived);
  }

  private add(day: number, type: Label, details: Details): void {
    this.data.transactions.add(this.record(day, type, details));
  }

  /**
   * Fills in what the details leave out. They are spread last and can therefore replace even the
   * type, as in the pair of day 76.
   */
  private record(day: number, type: Label, details: Details): TransactionRecord {
    const { widgetId = NOTEBOOK } = details;
    const source = SOURCES[widgetId] ?? 'blockchain';
    return {
      id: this.data.transactions.nextId(),
      widgetId,
      type,
      time: this.at(day),
      txId: source === 'blockchain' ? `0x${this.data.writer.random.hex(64)}` : '',
      notes: '',
      source,
      importedAt: this.at(day) + HOUR,
      ...details,
    };
  }

  private price(day: number, assetId: string): number {
    return priceOn(dayOf(this.at(day)), assetId, 'eur');
  }

  /** Ten in the morning, so many days before the end of the ledger. */
  private at(day: number): number {
    // Rounded because fractional days such as 123.98 need not give whole milliseconds.
    return Math.round(this.data.end - day * DAY + 10 * HOUR);
  }
}
