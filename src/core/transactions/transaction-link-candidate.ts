import type { SingleTransaction } from '../records/transaction';
import type { SharedAssetType } from '../vocabulary/assets';

/** What is compared to tell whether two single transactions can become a pair. */
export interface TransactionLinkCandidate {
  widgetId: number;
  /** Set when the single is half of a pair already. */
  linkedTransactionId?: string;
  timestamp: Date;
  inAmount?: number;
  inAssetId?: string;
  inBasketId?: number;
  inTaxConfig?: SharedAssetType;
  outAmount?: number;
  outAssetId?: string;
  outBasketId?: number;
  outTaxConfig?: SharedAssetType;
}

export const mapTransactionToLinkCandidate = ({
  depot,
  linkedTransactionId,
  timestamp,
  incoming,
  outgoing,
}: SingleTransaction): TransactionLinkCandidate => ({
  widgetId: depot.widgetId,
  linkedTransactionId,
  timestamp,
  inAmount: incoming?.amount,
  inAssetId: incoming?.asset.assetId,
  inBasketId: incoming?.asset.basketId,
  inTaxConfig: incoming?.asset.type,
  outAmount: outgoing?.amount,
  outAssetId: outgoing?.asset.assetId,
  outBasketId: outgoing?.asset.basketId,
  outTaxConfig: outgoing?.asset.type,
});
