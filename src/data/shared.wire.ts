/** Wire types that several domains share: what the back ends send and are sent, before the client maps it. */

/** ISO 8601; without a zone it is UTC. */
export type Time = string;

/** Handed back to the server unchanged. */
export type Id = string | number;

export type SortDir = 'ASC' | 'DESC';

/** `page` counts from 1. */
export interface Meta {
  page: number;
  pageSize: number;
  total: number;
}

export interface FailedTransaction {
  error: string;
  rowIndex: number;
  message: string;
}

export interface Failure {
  message?: string | null;
  error?: string | null;
  errorKey?: string | null;
  data?: { message?: string | null; failedTransactions?: FailedTransaction[] | null } | null;
}

export type AssetType = 'fiat' | 'crypto' | 'nft' | 'commodity' | 'derivative';

export interface Asset {
  id: string;
  basketId: number;
  ticker: string;
  name?: string | null;
  basketType: AssetType;
  /** An absolute address. */
  image?: string | null;
  /** The number of an NFT. */
  identifier?: string | null;
  contractAddress?: string | null;
}

export interface TaxConfig {
  default: { type: AssetType };
}

export interface HoldingAsset extends Asset {
  /** Wins over `id`. */
  assetId?: string | null;
  /** Its type wins over `basketType`. */
  taxConfig?: TaxConfig | null;
  isFavorite: boolean;
  isSpam: boolean;
}
