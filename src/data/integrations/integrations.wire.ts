import type { Asset, Id, Meta, SortDir, Time } from '../shared.wire';

export type IntegrationType =
  | 'csv'
  | 'excel'
  | 'blockchain'
  | 'blockchainCsv'
  | 'manual'
  | 'exchange'
  | 'exchangeManual'
  | 'exchangeCsv'
  | 'governmentCsv';

export type GroupType = 'manualGroup' | 'manualWalletGroup' | 'webWalletGroup';

/** A wallet of an integration; the main one stands under the integration's own id. */
export interface IntegrationChild {
  id: number;
  name: string;
  product: string;
}

export interface Integration {
  id: number;
  name: string;
  image: string;
  createdAt: Time;
  /** "manual" with an exchange reads as "exchangeManual", exchange 12 or 13 as "csv". */
  type: IntegrationType;
  /** 1 = none. */
  exchangeId?: number | null;
  blockchainId?: number | null;
  /** Text of the last failure, shown as it is. */
  error?: string | null;
  transactionCount: number;
  valueSynced?: number | null;
  valueDifference?: number | null;
  mismatchedBalancesCount: number;
  isSyncing: boolean;
  canSync: boolean;
  syncDisabled: boolean;
  isUnderMaintenance: boolean;
  hasMismatch: boolean;
  isFavorite: boolean;
  isDeactivated?: boolean | null;
  importFromDate?: Time | null;
  latestTransactionTimestamp?: Time | null;
  lastImportAt?: Time | null;
  balancesLastCrawledAt?: Time | null;
  transactionsLastCrawledAt?: Time | null;
  lastBalanceBlockHeight?: number | null;
  lastTransactionBlockHeight?: number | null;
  explorerLinkWallet?: string | null;
  helpcenterId?: Id | null;
  assets?: Asset[] | null;
  /** Never empty. */
  children?: IntegrationChild[] | null;
}

export interface IntegrationGroup {
  id: number;
  name: string;
  type: GroupType;
  /** Id of the wallet group in the catalogue. */
  groupTypeId?: number | null;
  image: string;
  transactionCount: number;
  valueSynced: number;
  latestTransactionTimestamp?: Time | null;
  hasMismatch: boolean;
  isFavorite: boolean;
  assets?: Asset[] | null;
  widgets?: Integration[] | null;
}

export interface IntegrationsQuery {
  page: number;
  pageSize: number;
  isFavorite?: boolean | null;
  hasMismatch?: boolean | null;
  q?: string | null;
  isAboveThreshold: true;
  sortKey?: 'valueSynced' | 'label' | 'latestActivity' | null;
  sortDir?: SortDir | null;
  hasError?: boolean | null;
  isDeactivated?: boolean | null;
}

export interface IntegrationsAnswer {
  data: (Integration | IntegrationGroup)[];
  meta: Meta;
  isAnyWidgetSyncing: boolean;
  finishedInitialSync: boolean;
}

export interface IntegrationCountsAnswer {
  overall: number;
  deactivated: number;
}

/** `isAnyWidgetSyncing` without `finishedInitialSync` is the first import. */
export interface IntegrationsSyncingStatusAnswer {
  isAnyWidgetSyncing: boolean;
  finishedInitialSync: boolean;
}

export interface FilterEntry {
  id: number;
  name: string;
  image?: string | null;
  type: IntegrationType | GroupType;
  product?: string | null;
  widgets?: FilterEntry[] | null;
  children?: FilterEntry[] | null;
}

export interface IntegrationFilterListAnswer {
  manual: FilterEntry[];
  blockchains: FilterEntry[];
  exchanges: FilterEntry[];
  manualGroups: FilterEntry[];
  walletGroups: FilterEntry[];
}

/** Credentials come masked. */
export interface IntegrationDetail extends Integration {
  exchangeApiKey?: string | null;
  exchangeApiSecret?: string | null;
  exchangeApiCustom?: string | null;
  exchangeApiPassphrase?: string | null;
  walletAddress?: string | null;
  ssoInfo?: { authExpiryDate: Time; reauthLink?: string | null } | null;
}

export interface IntegrationAnswer {
  data: IntegrationDetail;
}

export interface ExchangeCredentials {
  key?: string | null;
  secret?: string | null;
  customerId?: string | null;
  passphrase?: string | null;
}

/** Credentials are sent for "exchange" only; "" means unchanged. */
export interface UpdateIntegrationBody {
  name: string;
  params?: (ExchangeCredentials & { importFromDate?: Time | null; syncDisabled?: boolean | null }) | null;
}

export interface BlockchainParams {
  address: string;
  blockchainId: number;
  importFromDate?: Time | null;
}

export interface ExchangeParams extends ExchangeCredentials {
  exchangeId: number;
  importFromDate?: Time | null;
}

/** From manual or files to synced; a null date is the whole history. */
export type UpdateIntegrationTypeBody =
  | { type: 'blockchain'; params: { address: string; blockchainId: number; importFromDate: Time | null } }
  | { type: 'exchange' | 'exchangeCsv' | 'manual'; params: ExchangeParams };

// Groups of integrations

export interface IntegrationGroupMembers {
  id: number;
  name: string;
  image: string;
  widgetIds: number[];
}

export interface IntegrationGroupsAnswer {
  data: IntegrationGroupMembers[];
}

/** `groupId` names an existing group, `name` a new manual one, `name` and `groupTypeId` a new wallet group. */
export interface AddIntegrationToGroupBody {
  widgetId: number;
  groupId?: number | null;
  groupTypeId?: number | null;
  name?: string | null;
}

export interface UpdateIntegrationGroupBody {
  widgetIds: number[];
  name: string;
}

// Catalogue

export type ExchangeField = 'key' | 'secret' | 'passphrase' | 'customerId';

export interface Exchange {
  id: number;
  name: string;
  image: string;
  helpcenterId?: Id | null;
  isPublic: boolean;
  isCrawlerEnabled: boolean;
  isCsvImportEnabled: boolean;
  isManual: boolean;
  isComingSoon: boolean;
  /** As a list or in one text ("key,secret"). */
  requiredFields?: string | ExchangeField[] | null;
  mostImportedRanking?: number | null;
  priorityRank?: number | null;
  votes: number;
  userVoteId?: Id | null;
}

export interface ExchangesAnswer {
  exchanges: Exchange[];
}

export type ExchangeSsoProvider = 'coinbase' | 'kraken';

export interface ExchangeSsoLink {
  url: string;
  state: object;
}

export type ExchangeSsoLinksAnswer = Record<ExchangeSsoProvider, ExchangeSsoLink>;

/** What the client adds to `ExchangeSsoLink.state` before it opens the address. */
export interface ExchangeSsoState {
  name: string;
  isOnboarding: boolean;
  importFromDate?: Time | null;
}

export interface Blockchain {
  id: number;
  name: string;
  slug: string;
  ticker: string;
  image: string;
  helpcenterId?: Id | null;
  isPublic: boolean;
  isCrawlerEnabled: boolean;
  isManual: boolean;
  isComingSoon: boolean;
  /** "evm", "cosmos" or another. */
  integrationFamily: string;
  /** Slashes around the expression are allowed. */
  config?: { address_regex?: string | null } | null;
  mostImportedRanking?: number | null;
  priorityRank?: number | null;
  votes: number;
  userVoteId?: Id | null;
}

export interface BlockchainsAnswer {
  blockchains: Blockchain[];
}

export interface WalletActivityQuery {
  addresses: string[];
  blockchainId: number;
}

export interface WalletActivity {
  name: string;
  blockchainId: number;
  address: string;
  hasTransactions: boolean;
  hasError: boolean;
  explorerLinkWallet?: string | null;
  image: string;
  integrationAlreadyExists: boolean;
  duplicateCount: number;
}

export interface WalletActivityAnswer {
  data: WalletActivity[];
}

export interface WalletGroup {
  id: number;
  name: string;
  image: string;
  slug: string;
  type: GroupType;
  isPublic: boolean;
  helpcenterId?: Id | null;
  mostImportedRanking?: number | null;
  priorityRank?: number | null;
}

export interface WalletGroupsAnswer {
  walletGroups: WalletGroup[];
}

/** Another tax tool whose history can be imported. */
export interface Competitor {
  id: number;
  name: string;
  slug: string;
  image: string;
  isPublic: boolean;
  isUnderMaintenance: boolean;
  helpcenterId?: Id | null;
  createdAt: Time;
  updatedAt: Time;
}

export interface CompetitorsAnswer {
  competitors: Competitor[];
}

export interface GovernmentUpload extends Competitor {
  mostImportedRanking?: number | null;
  priorityRank?: number | null;
}

export interface GovernmentUploadsAnswer {
  governmentUploads: GovernmentUpload[];
}

// Creation

export interface NewIntegration {
  name: string;
  type?: IntegrationType | null;
  groupId?: number | null;
  params?: BlockchainParams | ExchangeParams | null;
}

/** Both ids are the integration's. */
export interface CreateIntegrationAnswer {
  data: { id: number; widgetId: number; name: string };
}

export interface CreateIntegrationsBody {
  integrations: NewIntegration[];
  group?: { name: string; groupTypeId: number } | null;
}

export interface CreateIntegrationsAnswer {
  data: { group?: { id: number } | null };
}

export type CheckIntegrationExistsBody =
  | { type: 'exchange'; params: { exchangeId: number; key: string } }
  | { type: 'blockchain'; params: { blockchainId: number; address: string } };

export interface CheckIntegrationExistsAnswer {
  duplicateCount: number;
}

export type VoteBody = { exchangeId: number } | { blockchainId: number };

export interface VoteAnswer {
  userVoteId: Id;
}
