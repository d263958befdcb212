import type { Source } from '../../src/data/transactions/transactions.wire';
import { NIGHT_MOTHS } from './assets';
import { Calculations } from './calculations';
import { addMonths, DAY, dayOf } from './days';
import { addDemoIntegrations, REPORTED_DIFFERENCE, SOLANA } from './demo-integrations';
import { DEMO_MONTHS, DemoLedger } from './demo-ledger';
import { Figures } from './figures';
import { writeImportedEntries } from './imported-entries';
import type { IntegrationRecord, IntegrationSeed } from './integration-store';
import { IntegrationStore } from './integration-store';
import { Jobs } from './jobs';
import { LedgerWriter } from './ledger-writer';
import { Marks } from './marks';
import type { Difference } from './positions';
import { Random } from './random';
import { legsOf } from './records';
import { units } from './rounding';
import { reportFigures, yearOf } from './tax-years';
import { TransactionStore } from './transaction-store';

interface PortfolioOptions {
  /** With three years of data, or as a new user starts. */
  kind: 'demo' | 'empty';
  now: () => Date;
  /** How long a sync or a calculation takes. */
  seconds: number;
  /** Id of the asset that is the reporting currency. */
  currency?: string;
  /** Milliseconds of real time; syncs and calculations end by it. */
  clock?: () => number;
}

const FIRST_IMPORT_SECONDS = 20;
const SIGN_IN_SYNC_SECONDS = 60;

/** Everything that one user owns: the ledger, its sources and what the user made of them. In memory only. */
export class Portfolio {
  readonly marks = new Marks();
  private readonly jobs: Jobs;
  private readonly transactionStore = new TransactionStore();
  private readonly integrationStore = new IntegrationStore();
  private readonly calculationState: Calculations;
  private readonly syncing = new Map<number, number>();
  private isFirstImportOver: boolean;
  private difference?: Difference;
  private reportingCurrency: string;
  private cached?: { day: number; figures: Figures };
  private imports = 0;

  constructor(private readonly options: PortfolioOptions) {
    this.jobs = new Jobs(options.clock ?? (() => Date.now()));
    this.calculationState = new Calculations(this.jobs, options.seconds, () => this.now());
    this.reportingCurrency = options.currency ?? 'eur';
    this.isFirstImportOver = options.kind === 'demo';
    if (options.kind === 'demo') {
      this.fill();
    }
  }

  now(): number {
    return this.options.now().getTime();
  }

  get transactions(): TransactionStore {
    this.jobs.settle();
    return this.transactionStore;
  }

  get integrations(): IntegrationStore {
    this.jobs.settle();
    return this.integrationStore;
  }

  get calculations(): Calculations {
    this.jobs.settle();
    return this.calculationState;
  }

  get currency(): string {
    return this.reportingCurrency;
  }

  set currency(assetId: string) {
    this.reportingCurrency = assetId;
    delete this.cached;
  }

  /** All figures of the ledger as it is now; kept until the next change or the next day's prices. */
  get figures(): Figures {
    this.jobs.settle();
    const now = this.now();
    if (this.cached?.day !== dayOf(now)) {
      const figures = new Figures({
        entries: this.transactionStore.entries(),
        differences: this.openDifferences(),
        currency: this.currency,
        now,
        isSpam: assetId => this.marks.isSpam(assetId),
      });
      this.cached = { day: dayOf(now), figures };
    }
    return this.cached.figures;
  }

  /** Every change that any figure may depend on goes through here. */
  change<T>(work: () => T): T {
    try {
      const result = work();
      this.calculationState.isOutdated = true;
      return result;
    } finally {
      delete this.cached;
    }
  }

  // Syncs and imports

  /** The first import of a new user runs, and nothing else is there to be seen. */
  get isFirstImport(): boolean {
    return this.isAnySyncing && !this.isFirstImportOver;
  }

  get hasFinishedFirstImport(): boolean {
    this.jobs.settle();
    return this.isFirstImportOver;
  }

  get isAnySyncing(): boolean {
    this.jobs.settle();
    return this.syncing.size > 0;
  }

  isSyncing(widgetId: number): boolean {
    this.jobs.settle();
    return this.syncing.has(widgetId);
  }

  /** One integration is still busy when the user comes back. */
  signedIn(): void {
    if (this.integrations.find(SOLANA)) {
      this.sync(SOLANA, SIGN_IN_SYNC_SECONDS);
    }
  }

  sync(widgetId: number, seconds = this.options.seconds, finished?: () => void): void {
    this.syncing.set(widgetId, (this.syncing.get(widgetId) ?? 0) + 1);
    this.jobs.after(seconds, () => {
      const others = (this.syncing.get(widgetId) ?? 1) - 1;
      if (others > 0) {
        this.syncing.set(widgetId, others);
      } else {
        this.syncing.delete(widgetId);
      }
      const integration = this.integrationStore.find(widgetId);
      if (integration) {
        integration.lastSyncedAt = this.now();
        finished?.();
      }
    });
  }

  /**
   * Adds an integration. One with a source fetches its transactions first; the first of a new user always
   * does, since there has to be something to look at.
   */
  addIntegration(seed: Omit<IntegrationSeed, 'createdAt'>, hasSource: boolean): IntegrationRecord {
    const integration = this.integrations.add({ ...seed, createdAt: this.now() });
    if (!this.isFirstImportOver) {
      this.sync(integration.id, FIRST_IMPORT_SECONDS, () => {
        this.isFirstImportOver = true;
        this.importEntries(integration);
      });
    } else if (hasSource) {
      this.connect(integration);
    }
    return integration;
  }

  /** Fetches the transactions of an integration that has none yet; others are only brought up to date. */
  connect(integration: IntegrationRecord): void {
    const isEmpty = !this.transactions.hasEntriesOf(integration.id);
    this.sync(integration.id, this.options.seconds, () => {
      if (isEmpty) {
        this.importEntries(integration);
      }
    });
  }

  /** Reads a file for an integration: its transactions are there at once. `coins` are the assets in it. */
  importFile(integration: IntegrationRecord, coins?: string[]): void {
    integration.lastImportAt = this.now();
    // A new integration of a new user gets them at the end of the first import.
    if (this.isFirstImportOver) {
      this.importEntries(integration, coins);
    }
  }

  removeIntegration(id: number): void {
    this.change(() => {
      for (const { records } of this.transactions.entries()) {
        records
          .filter(record => record.widgetId === id)
          .forEach(record => this.transactionStore.remove(record.id));
      }
      this.integrationStore.remove(id);
      this.syncing.delete(id);
    });
  }

  private importEntries(integration: IntegrationRecord, coins?: string[]): void {
    this.imports++;
    const random = new Random(`import ${this.imports} of ${integration.id}`);
    this.change(() => writeImportedEntries(this.writer(random), integration, this.now(), coins));
  }

  // Demo data

  private fill(): void {
    const end = dayOf(this.now()) * DAY;
    addDemoIntegrations(this.integrationStore, addMonths(end, -DEMO_MONTHS), this.now());
    new DemoLedger(this.writer(new Random('demo ledger')), end).write();
    this.difference = REPORTED_DIFFERENCE;
    this.marks.setFavorite('btc', true);
    this.marks.hiddenCollections.add(NIGHT_MOTHS);
    this.marks.addGroup('Proof of stake', ['ada', 'dot']);

    const yesterday = this.now() - DAY;
    const thisYear = yearOf(this.now());
    const years = new Set(this.figures.entries.map(entry => yearOf(entry.time)));
    for (const year of [...years].filter(each => each < thisYear)) {
      this.calculationState.finish(this.calculationState.ofYear(year), yesterday);
      this.calculationState.addReport(year, reportFigures(this.figures, year), yesterday);
    }
    this.calculationState.finish(this.calculationState.overall, yesterday);
  }

  private writer(random: Random): LedgerWriter {
    return new LedgerWriter(this.transactionStore, random, id => this.sourceOf(id), this.now());
  }

  private sourceOf(widgetId: number): Source {
    const type = this.integrationStore.find(widgetId)?.type ?? 'manual';
    return type === 'exchange' || type === 'blockchain' || type === 'manual' ? type : 'csv';
  }

  /** What balancing transactions made up for is no difference any more, until one of them goes. */
  private openDifferences(): Difference[] {
    if (!this.difference || !this.integrationStore.find(this.difference.widgetId)) {
      return [];
    }
    const { widgetId, assetId, amount } = this.difference;
    const balanced = this.transactionStore
      .entries()
      .flatMap(entry => entry.records)
      .filter(record => record.balancesSource && !record.isExcluded)
      .flatMap(legsOf)
      .reduce((sum, { flow, leg }) => sum + (flow === 'in' ? leg.amount : -leg.amount), 0);
    const open = units(amount - balanced);
    return open === 0 ? [] : [{ widgetId, assetId, amount: open }];
  }
}
