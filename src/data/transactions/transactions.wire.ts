import type { IntegrationType } from '../integrations/integrations.wire';
import type { Asset, AssetType, HoldingAsset, Id, Meta, SortDir, TaxConfig, Time } from '../shared.wire';

export type Label =
  | 'airdrop'
  | 'bounties'
  | 'currency_loan_interest'
  | 'deposit'
  | 'gift'
  | 'hardfork'
  | 'icoinflow'
  | 'lending'
  | 'margin_trading_fee'
  | 'margin_trading_loss'
  | 'margin_trading_profit'
  | 'masternodes'
  | 'mining'
  | 'nonTaxableIn'
  | 'nonTaxableOut'
  | 'otcbuy'
  | 'otcsell'
  | 'security_token_distribution'
  | 'spending'
  | 'staking'
  | 'swap'
  | 'trade'
  | 'transfer'
  | 'tokenMigration'
  | 'autoBalancingIn'
  | 'autoBalancingOut'
  | 'fee'
  | 'lost'
  | 'cashback'
  | 'income'
  | 'withdrawal'
  | 'withholdingTax'
  | 'withholdingTaxRefund';

/** Both additions mean "gift"; answers never hold them. */
export type SentLabel = Label | 'giftInflow' | 'giftOutflow';

export type LinkedType = 'transfer' | 'trade' | 'tokenMigration';
export type Direction = 'inflow' | 'outflow' | 'inAndOutflow';
export type Flow = 'in' | 'out' | 'fee';
export type Source = 'exchange' | 'blockchain' | 'manual' | 'core' | 'csv';

export type IssueType =
  | 'missingValue'
  | 'missingHistory'
  | 'missingHardforkHistory'
  | 'unknownHardforkAsset'
  | 'transactionLoop'
  | 'unsupportedLabel'
  | 'unlinkedInflow'
  | 'unlinkedOutflow'
  | 'undefinedIssue';

export interface Issue {
  id: Id;
  type: IssueType;
  data: {
    /** With missingValue and missingHistory. */
    assetId?: string | null;
    /** With missingHistory, as `missingAmount`. */
    assetPosition?: Flow | null;
    missingAmount?: number | null;
    /** With transactionLoop. */
    transactionIds?: string[] | null;
  };
}

export interface TaxFigures {
  inValue: number;
  outValue: number;
  outGain: number;
  feeValue: number;
  feeGain: number;
}

export interface Single {
  id: string;
  timestamp: Time;
  type: Label;
  /** Must stand in the answer's widgets, else the whole answer fails. */
  widgetId: number;
  inAssetId?: string | null;
  inAmount?: number | null;
  outAssetId?: string | null;
  outAmount?: number | null;
  feeAssetId?: string | null;
  feeAmount?: number | null;
  isExcluded: boolean;
  isSpam: boolean;
  hasUserNotes: boolean;
  hasUserType: boolean;
  linkedOnCreate: boolean;
  importedAt: Time;
  updatedAt?: Time | null;
  editedAt?: Time | null;
  notes: string;
  txId: string;
  serviceSource: Source;
  taxFigures?: TaxFigures | null;
  issues?: Issue[] | null;
}

export interface Linked {
  /** The two single ids joined by ":". */
  id: string;
  type: LinkedType;
  isAutoLinked: boolean;
  out: Single;
  in: Single;
  /** Those of the sides are not read. */
  taxFigures?: TaxFigures | null;
  issues?: Issue[] | null;
}

/** Some answers say of a single that it has no partner. */
export type Entry = { single: Single; linked?: null } | { linked: Linked };

export interface TransactionWidget {
  id: number;
  name: string;
  image: string;
  type: IntegrationType;
  /** Holds ":TXHASH:". */
  explorerLinkTx?: string | null;
  explorerLinkWallet?: string | null;
  walletAddress?: string | null;
}

/** What both lists answer beside `data`. */
export interface ListParts {
  assets: Asset[];
  widgets: TransactionWidget[];
  meta: Meta & {
    sortKey: string;
    sortDir: SortDir;
    /** When `returnFilters` is true. */
    filters?: { issues: Partial<Record<IssueType, number>> } | null;
  };
}

export type TransactionSortKey = 'timestamp' | 'totalGain' | 'value' | 'costBasis' | 'importedAt';

/** `hasCustomRates` and `hasUserNotes` false mean "no filter", `isSpam` false means "without spam". */
export interface TransactionFilter {
  sortDir?: SortDir | null;
  sortKey?: TransactionSortKey | null;
  basketTypes?: AssetType[] | null;
  dateEnd?: Time | null;
  dateStart?: Time | null;
  widgetIds?: number[] | null;
  hasCustomRates: boolean;
  isEdited?: true | null;
  isExcluded?: true | null;
  isLinked?: true | null;
  isAutoLinked?: true | null;
  isSpam: boolean;
  hasUserNotes: boolean;
  excludeFeeTransactions?: true | null;
  issues?: IssueType[] | null;
  types?: SentLabel[] | null;
  typeDirections?: Direction[] | null;
  assetIds?: string[] | null;
  basketIds?: number[] | null;
  transactionIds?: string[] | null;
  flows?: Flow[] | null;
  serviceSource?: Source[] | null;
  /** Keys of tax categories. */
  taxCategories?: string[] | null;
}

export interface TransactionsAnswer extends ListParts {
  data: Entry[];
}

export interface LedgerQuery extends TransactionFilter {
  page: number;
  pageSize: number;
  returnFilters: boolean;
}

export interface LedgerItem {
  id: Id;
  flow: Flow;
  /** With its sign. */
  diff: number;
  /** What remains after it. */
  balance: number;
  timestamp: Time;
  assetId: string;
  widgetId: number;
  transactionId: string;
  transaction: Entry;
}

export interface LedgerAnswer extends ListParts {
  data: LedgerItem[];
}

export interface IssueCountAnswer {
  data: { transactionsWithIssues: number; totalNumberOfTransactions: number };
}

// Changes

/** One side of a request; an asset is named by its id or its basket. */
export interface Side {
  /** Updates of a single only. */
  id?: string | null;
  widgetId: string;
  type: SentLabel;
  timestamp: Time;
  /** Absent notes stay as they are. */
  notes?: string | null;
  inAmount?: number | null;
  inAssetId?: string | null;
  inBasketId?: number | null;
  outAmount?: number | null;
  outAssetId?: string | null;
  outBasketId?: number | null;
  feeAmount?: number | null;
  feeAssetId?: string | null;
  feeBasketId?: number | null;
  txId?: string | null;
}

export interface LinkedSides {
  type: LinkedType;
  out: Side;
  in: Side;
}

/** Members without a value are left out. */
export type CreateTransactionBody = { single: Side } | { linked: LinkedSides } | Record<string, never>;

/** The whole record from the form, where null clears a member, or `type` or `notes` alone from the list. */
export type UpdateTransactionBody =
  | { single: Partial<Side>; isConvert?: boolean | null }
  | {
      linked: { id: string; type?: LinkedType | null; out: Partial<Side>; in: Partial<Side> };
      isConvert?: boolean | null;
    };

/** A single becomes a linked pair. */
export interface ConvertTransactionBody {
  linked: LinkedSides & { id: string };
  isConvert: true;
}

export interface TransactionIdsBody {
  transactionIds: string[];
}

export interface DeleteTransactionsAnswer {
  transactionIds: string[];
}

/** Of excluding, including and resetting. */
export interface ChangedTransactionsAnswer {
  data: { transactionIds: string[] };
}

export interface LinkTransactionsBody {
  transactionIdA: string;
  transactionIdB: string;
  linkedType: LinkedType;
}

export interface RelabelTransactionsBody {
  transactionIds: string[];
  type: SentLabel;
}

// Cost basis and prices

export interface CostBasis {
  id: string;
  flow: Flow;
  assetId: string;
  taxable: boolean;
  /** Shown as it is, "Transfer" as "Receive" or "Send". */
  label?: string | null;
  amount?: number | null;
  price?: number | null;
  value?: number | null;
  feeValue?: number | null;
  costBasis?: number | null;
  proceeds?: number | null;
  gain?: number | null;
  timestamp?: Time | null;
  /** This and the two acquisition times count without a `timestamp`. */
  costBasisMethod?: string | null;
  acquisitionTimeStart?: Time | null;
  acquisitionTimeEnd?: Time | null;
  previousIncomings?: CostBasis[] | null;
}

export interface CostBasisAnswer {
  data: CostBasis[];
}

/** By single id: value of one unit of that leg's asset. */
export type CustomRates = Record<string, { in?: number | null; out?: number | null; fee?: number | null }>;

export interface CustomRatesAnswer {
  data: CustomRates;
}

export interface PriceQuery {
  targetBasketId: number;
  timestamp: Time;
}

/** One unit of the asset in the asked currency. */
export interface PriceAnswer {
  price: number;
}

// Imports

export interface CurrencyItem {
  userInput: string;
  /** The proposed match. */
  asset?: (HoldingAsset & { taxConfig: TaxConfig }) | null;
}

/** One of the two ids. */
export interface CurrencyMapping {
  userInput: string;
  assetId?: string | null;
  basketId?: number | null;
}

/** Texts beside the files of an upload to an exchange. */
export interface UploadForm {
  widgetId?: Id | null;
  name?: string | null;
}

/** A new integration, or an existing one. */
export type UploadAnswer = { createdWidgetId: number } | { importedTransactions: number };

export interface GovernmentUploadAnswer {
  importedTransactions: number;
}

/** Texts beside the files of an upload for a manual exchange or chain. */
export interface ManualUploadForm {
  integrationName?: string | null;
  integrationId?: Id | null;
}

export interface ManualUploadAnswer {
  currencies: CurrencyItem[];
}

/** Completes the upload before it. */
export interface StoreManualUploadBody {
  currencyMappings: CurrencyMapping[];
}

// Migration

export interface MigrationLabel {
  originalType: string;
  originalTypeDisplayName: string;
  direction: Direction;
  transactionCount: number;
  /** The proposed label. */
  type?: Label | null;
}

export interface MigrationUploadAnswer {
  currencies: CurrencyItem[];
  transactionLabels: MigrationLabel[];
}

/** Completes the upload before it. */
export interface StoreMigrationBody {
  currencyMappings: CurrencyMapping[];
  labelMappings: { originalType: string; type?: SentLabel }[];
}

export interface MigratedWidget {
  widgetId: number;
  label: string;
  createdAt: Time;
  latestActivity?: Time | null;
  morphId: Id;
  /** An `IntegrationType` in upper case with "_": "EXCHANGE_CSV". */
  morphType: string;
  transactionCount?: number | null;
  assets: { basketId: number; name: string; ticker: string; image?: string | null }[];
  detectedIntegrationType?: { exchangeId?: number | null; blockchainId?: number | null } | null;
}

export interface StoreMigrationAnswer {
  widgets: MigratedWidget[];
}
