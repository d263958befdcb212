import type { Label, Source } from '../../src/data/transactions/transactions.wire';
import { Calculations } from './calculations';
import { DAY, dayOf } from './days';
import { fillDemoData } from './demo-data';
import { SOLANA } from './demo-integrations';
import { Figures } from './figures';
import { writeImportedEntries } from './imported-entries';
import type { IntegrationRecord, IntegrationSeed } from './integration-store';
import { IntegrationStore } from './integration-store';
import { Jobs } from './jobs';
import { LedgerWriter } from './ledger-writer';
import { fillManyData } from './many/many-data';
import { writeManyReports } from './many/many-reports';
import { Marks } from './marks';
import type { Difference } from './positions';
import { Random } from './random';
import { legsOf } from './records';
import { units } from './rounding';
import { calculateStartingTaxes } from './starting-calculations';
import { fillTradesData } from './trades-data';
import { TransactionStore } from './transaction-store';

export type PortfolioKind = 'demo' | 'many' | 'trades' | 'empty';

export interface PortfolioOptions {
  /** With three years of data, with much of everything, with trades alone, or as a new user starts. */
  kind: PortfolioKind;
  now: () => Date;
  /** How long a sync or a calculation takes. */
  seconds: number;
  /** Id of the asset that is the reporting currency. */
  currency?: string;
  /** Where the taxes are paid. */
  country?: string;
  /** Whether the taxes of the data were calculated before; so they were unless this is false. */
  isCalculated?: boolean;
  /** Milliseconds of real time; syncs and calculations end by it. */
  clock?: () => number;
}

/** What the user said about the names in a file. */
interface FileContent {
  /** The assets in it. */
  coins?: string[];
  /** By the label that its transactions would have otherwise. */
  labels?: Partial<Record<Label, Label>>;
}

const STARTING_DATA = { demo: fillDemoData, many: fillManyData, trades: fillTradesData };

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
  private differences: Difference[] = [];
  private reportingCurrency: string;
  private cached?: { day: number; figures: Figures };
  private imports = 0;

  constructor(private readonly options: PortfolioOptions) {
    this.jobs = new Jobs(options.clock ?? (() => Date.now()));
    this.calculationState = new Calculations(this.jobs, options.seconds, () => this.now());
    this.reportingCurrency = options.currency ?? 'eur';
    this.isFirstImportOver = options.kind !== 'empty';
    if (options.kind !== 'empty') {
      this.fill(options.kind);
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
        integration.lastImportAt = this.now();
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

  /** Reads a file for an integration: its transactions are there at once. */
  importFile(integration: IntegrationRecord, content?: FileContent): void {
    integration.lastImportAt = this.now();
    // A new integration of a new user gets them at the end of the first import.
    if (this.isFirstImportOver) {
      this.importEntries(integration, content);
    }
  }

  /** The integrations of a history that was kept elsewhere. Who brings one along has no first import to wait for. */
  importHistory(seeds: Omit<IntegrationSeed, 'createdAt'>[], content: FileContent): IntegrationRecord[] {
    this.isFirstImportOver = true;
    const integrations = seeds.map(seed => this.addIntegration(seed, false));
    integrations.forEach(integration => this.importFile(integration, content));
    return integrations;
  }

  removeIntegration(id: number): void {
    const places = [id, ...this.integrationStore.walletsOf(id).map(wallet => wallet.id)];
    this.change(() => {
      for (const { records } of this.transactions.entries()) {
        records
          .filter(record => places.includes(record.widgetId))
          .forEach(record => this.transactionStore.remove(record.id));
      }
      this.integrationStore.remove(id);
      this.syncing.delete(id);
    });
  }

  private importEntries(integration: IntegrationRecord, { coins, labels }: FileContent = {}): void {
    this.imports++;
    const random = new Random(`import ${this.imports} of ${integration.id}`);
    this.change(() => writeImportedEntries(this.writer(random, labels), integration, this.now(), coins));
  }

  // Demo data

  private fill(kind: keyof typeof STARTING_DATA): void {
    this.differences = STARTING_DATA[kind]({
      integrations: this.integrationStore,
      transactions: this.transactionStore,
      marks: this.marks,
      writer: this.writer(new Random(`${kind} ledger`)),
      end: dayOf(this.now()) * DAY,
      now: this.now(),
    });

    if (this.options.isCalculated === false) {
      this.calculationState.isOutdated = true;
      return;
    }
    if (kind === 'many') {
      writeManyReports(this.calculationState, this.figures);
    }
    calculateStartingTaxes(this.calculationState, this.figures, this.options.country);
  }

  private writer(random: Random, labels?: FileContent['labels']): LedgerWriter {
    return new LedgerWriter(this.transactionStore, random, id => this.sourceOf(id), this.now(), labels);
  }

  private sourceOf(widgetId: number): Source {
    const { type, lastImportAt } = this.integrationStore.find(widgetId) ?? {};
    if (type === 'manual') {
      // The client calls entered by hand what has this source.
      return lastImportAt === undefined ? 'core' : 'csv';
    }
    return type === 'exchange' || type === 'blockchain' ? type : 'csv';
  }

  /** What balancing transactions made up for is no difference any more, until one of them goes. */
  private openDifferences(): Difference[] {
    const balancing = this.transactionStore
      .entries()
      .flatMap(entry => entry.records)
      .filter(record => record.balancesSource && !record.isExcluded);
    return this.differences
      .filter(({ widgetId }) => this.integrationStore.find(widgetId))
      .map(({ widgetId, assetId, amount }) => {
        const balanced = balancing
          .filter(record => record.widgetId === widgetId)
          .flatMap(legsOf)
          .filter(({ leg }) => leg.assetId === assetId)
          .reduce((sum, { flow, leg }) => sum + (flow === 'in' ? leg.amount : -leg.amount), 0);
        return { widgetId, assetId, amount: units(amount - balanced) };
      })
      .filter(({ amount }) => amount !== 0);
  }
}
