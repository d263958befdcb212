import type { Asset } from '../assets/asset';
import { getAssetFilterId } from '../assets/asset-identity';
import { TransactionStatusFilter } from '../vocabulary/transactions';

/** Query parameters that open the transactions page on one asset. */
export interface TransactionAssetQueryParams {
  asset: string[];
  transactionIds?: string[];
  status?: TransactionStatusFilter[];
}

export const getTransactionAssetQueryParams = ({
  asset,
  transactionIds,
}: {
  asset: Pick<Asset, 'assetId' | 'basketId' | 'type'> & Partial<Pick<Asset, 'isSpam'>>;
  transactionIds?: string[];
}): TransactionAssetQueryParams => ({
  asset: [getAssetFilterId(asset)],
  transactionIds,
  // Spam is hidden there unless it is asked for.
  status: asset.isSpam ? [TransactionStatusFilter.SPAM] : undefined,
});
