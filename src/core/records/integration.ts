import type { ImageInfo } from '../images/image-info';
import type { SharedAssetType } from '../vocabulary/assets';
import type { SharedIntegrationType } from '../vocabulary/integrations';

/** An asset that an integration or a group holds. */
export interface IntegrationAsset {
  assetId: string;
  basketId?: number;
  /** An NFT's ticker and name carry " #" and its identifier. */
  ticker: string;
  name?: string;
  type: SharedAssetType;
  image: string;
}

/** One wallet of an integration that is made of several; the main one stands under the integration's own id. */
export interface IntegrationChild {
  id: number;
  name: string;
  product?: string;
}

/** One source of the user's data: an exchange account, a wallet, a file or what was entered by hand. */
export interface Integration {
  id: number;
  createdAt: Date;
  name: string;
  type: SharedIntegrationType;
  image: ImageInfo;
  /** The server's text of the last failure. */
  error?: string;
  isUnderMaintenance: boolean;
  transactionCount: number;
  /** Worth of what was synced, 0 when unknown; `valueSynced` tells the two apart. */
  balance: number;
  valueSynced?: number;
  /** Summed worth of the balance mismatches. */
  valueDifference: number;
  importFromDate?: Date;
  latestTransactionAt?: Date;
  balancesLastCrawledAt?: Date;
  transactionsLastCrawledAt?: Date;
  exchangeId?: number;
  blockchainId?: number;
  isSyncing: boolean;
  canSync: boolean;
  syncDisabled: boolean;
  hasMismatch: boolean;
  isFavorite: boolean;
  assets?: IntegrationAsset[];
  lastImportAt?: Date;
  mismatchedBalancesCount: number;
  explorerLinkWallet?: string;
  /** Null and absent differ: null is a chain whose height is not known yet. */
  lastBalanceBlockHeight?: number | null;
  lastTransactionBlockHeight?: number | null;
  helpcenterId?: string | number;
  isDeactivated: boolean;
  children?: IntegrationChild[];
}

/** A group of integrations as one entry of the integrations list. */
export interface IntegrationGroupItem {
  id: number;
  name: string;
  type: SharedIntegrationType;
  /** Id of the wallet product in the catalogue. */
  groupTypeId?: number;
  image: ImageInfo;
  transactionCount: number;
  valueSynced?: number;
  hasMismatch: boolean;
  /** At least one member failed. */
  hasError: boolean;
  latestTransactionAt?: Date;
  assets?: IntegrationAsset[];
  isFavorite: boolean;
  widgets: Integration[];
}

export type IntegrationListItem = Integration | IntegrationGroupItem;

/** One integration with what the edit panel shows beyond the list: credentials and the state of its single sign-on. */
export interface IntegrationDetail {
  id: number;
  createdAt: Date;
  name: string;
  type: SharedIntegrationType;
  image: ImageInfo;
  error?: string;
  transactionCount: number;
  balance: number;
  valueDifference: number;
  importFromDate?: Date;
  latestTransactionAt?: Date;
  balancesLastCrawledAt?: Date;
  transactionsLastCrawledAt?: Date;
  /** Absent when the integration belongs to no exchange, which the server writes as 1. */
  exchangeId?: number;
  blockchainId?: number;
  isFavorite: boolean;
  hasMismatch: boolean;
  explorerLinkWallet?: string;
  isSyncing: boolean;
  canSync: boolean;
  syncDisabled: boolean;
  isDeactivated: boolean;
  exchangeApiKey?: string;
  exchangeApiSecret?: string;
  exchangeApiCustom?: string;
  exchangeApiPassphrase?: string;
  blockchainWalletAddress?: string;
  ssoInfo?: { authExpiryDate: Date; reauthLink?: string };
}

/** An entry of the transactions list's integration filter, as the server sends it. */
export interface IntegrationFilterEntry {
  id: number;
  name: string;
  image?: string | null;
  type: `${SharedIntegrationType}`;
  product?: string | null;
  /** Members of a group. */
  widgets?: IntegrationFilterEntry[] | null;
  /** Wallets of one integration. */
  children?: IntegrationFilterEntry[] | null;
}

export interface IntegrationFilterList {
  manual: IntegrationFilterEntry[];
  blockchains: IntegrationFilterEntry[];
  exchanges: IntegrationFilterEntry[];
  manualGroups: IntegrationFilterEntry[];
  walletGroups: IntegrationFilterEntry[];
}
