import { withNftIdentifier } from '@core/assets/asset-labels';
import { getAssetImage } from '@core/images/cdn-images';
import type { TransactionAsset, TransactionDepot } from '@core/records/transaction';
import { SharedAssetType } from '@core/vocabulary/assets';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import { toEnum } from '@core/vocabulary/to-enum';
import type { Asset } from '@data/shared.wire';
import type { ListParts, TransactionWidget } from '../transactions.wire';

/** Transactions name assets and integrations by id; the answer describes each of them once, beside the list. */
export type AnswerParts = Pick<ListParts, 'assets' | 'widgets'>;

/** An asset that the answer does not describe becomes a nameless placeholder: the rest of the list is still right. */
export function toTransactionAsset(
  assetId: string | null | undefined,
  assets: readonly Asset[],
): TransactionAsset {
  const asset = assets.find(({ id }) => id === assetId);
  if (!asset) {
    return { assetId: '1', ticker: '', type: SharedAssetType.Fiat };
  }
  const { id, basketId, ticker, name, image, basketType, identifier } = asset;
  return {
    assetId: id,
    basketId,
    ticker: withNftIdentifier(ticker, basketType, identifier),
    name: name ?? undefined,
    image: getAssetImage(image, name || ticker, basketType).url,
    type: toEnum<SharedAssetType>(basketType),
  };
}

export function toTransactionDepot(
  widgetId: number,
  widgets: readonly TransactionWidget[],
): TransactionDepot {
  const widget = widgets.find(({ id }) => id === widgetId);
  if (!widget) {
    throw new Error(`Integrations with id ${widgetId} cannot be found in response`);
  }
  const { name, image, type, explorerLinkTx, explorerLinkWallet, walletAddress } = widget;
  return {
    widgetId,
    name,
    image: { url: image, alttag: name },
    type: toEnum<SharedIntegrationType>(type),
    explorerLinkTx: explorerLinkTx ?? undefined,
    explorerLinkWallet: explorerLinkWallet ?? undefined,
    walletAddress: walletAddress ?? undefined,
  };
}
