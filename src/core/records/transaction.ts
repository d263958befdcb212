import type { ImageInfo } from '../images/image-info';
import type { SharedAssetType } from '../vocabulary/assets';
import type { SharedIntegrationType } from '../vocabulary/integrations';
import type {
  IssueAssetPosition,
  IssueTarget,
  IssueTransactionType,
  IssueType,
} from '../vocabulary/transaction-issues';
import type { LinkedTransactionType, TransactionTypeEnum } from '../vocabulary/transaction-labels';
import type { ServiceSource } from '../vocabulary/transactions';

/** An asset that the answer does not describe has the id "1", an empty ticker and the type fiat, and nothing else. */
export interface TransactionAsset {
  assetId: string;
  basketId?: number;
  ticker: string;
  name?: string;
  image?: string;
  type: SharedAssetType;
}

/** The integration a transaction belongs to. */
export interface TransactionDepot {
  widgetId: number;
  name: string;
  image: ImageInfo;
  type: SharedIntegrationType;
  /** Holds ":TXHASH:" where the transaction's hash goes. */
  explorerLinkTx?: string;
  explorerLinkWallet?: string;
  walletAddress?: string;
}

export interface TransactionLeg {
  amount: number;
  asset: TransactionAsset;
}

/** What the server tells about an issue beside its kind; which members are there depends on the kind. */
export interface TransactionIssueData {
  assetId?: string | null;
  assetPosition?: `${IssueAssetPosition}` | null;
  missingAmount?: number | null;
  transactionIds?: string[] | null;
}

/** An issue as the views show it; those of the same leg are merged into one. */
export interface TransactionIssue {
  id: string | number;
  type: IssueType;
  data: TransactionIssueData;
  target?: IssueTarget;
  /** The shapes of transaction on which the issue is shown. */
  transactionType: IssueTransactionType[];
  missingValue?: { assetId: string }[];
  missingHistory?: { assetId: string; missingAmount: number }[];
}

export interface SingleTransaction {
  id: string;
  timestamp: Date;
  type: TransactionTypeEnum;
  serviceSource: ServiceSource;
  depot: TransactionDepot;
  /** Set when this single is already half of a pair. */
  linkedTransactionId?: string;
  inAmount?: number;
  outAmount?: number;
  feeAmount?: number;
  taxFeeGain?: number;
  taxFeeValue?: number;
  taxInValue?: number;
  taxOutGain?: number;
  taxOutValue?: number;
  incoming?: TransactionLeg;
  outgoing?: TransactionLeg;
  /** Absent for a fee of zero. */
  fee?: TransactionLeg;
  isExcluded: boolean;
  isSpam: boolean;
  importedAt: Date;
  updatedAt?: Date;
  editedAt?: Date;
  notes: string;
  hasUserNotes: boolean;
  hasUserType: boolean;
  linkedOnCreate: boolean;
  txId: string;
  explorerLink?: string;
  issues?: TransactionIssue[];
}

/** Two single transactions that belong together, such as a withdrawal here and its deposit there. */
export interface LinkedTransaction {
  /** The ids of the two singles, joined by ":". */
  id: string;
  type: LinkedTransactionType;
  isAutoLinked: boolean;
  out: SingleTransaction;
  in: SingleTransaction;
  issues?: TransactionIssue[];
}

/** An entry of the transactions list: exactly one of the two. */
export type TransactionListItem =
  { single: SingleTransaction; linked?: undefined } | { linked: LinkedTransaction; single?: undefined };
