import type { AssetAvatar } from '@core/assets/asset';
import type { Integration } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { MigratedWidget } from '@data/transactions/migration/migration';

/** What the server recognised counts more than the file that the integration was made of. */
export function getIntegrationType({
  detectedIntegrationType: detected,
  morphType,
}: MigratedWidget): SharedIntegrationType | undefined {
  if (detected?.exchangeId) return SharedIntegrationType.EXCHANGE;
  return detected?.blockchainId ? SharedIntegrationType.BLOCKCHAIN : morphType;
}

/** As the panel takes it that sets up the sync. The answer to the import knows nothing of balances and syncs. */
export function toIntegration(widget: MigratedWidget): Integration {
  const { widgetId, label, image, createdAt, latestActivity, transactionCount = 0 } = widget;
  return {
    id: widgetId,
    name: label,
    image: image ?? { url: '', alttag: '' },
    type: getIntegrationType(widget) ?? SharedIntegrationType.MANUAL,
    createdAt,
    latestTransactionAt: latestActivity,
    transactionCount,
    exchangeId: widget.detectedIntegrationType?.exchangeId ?? undefined,
    blockchainId: widget.detectedIntegrationType?.blockchainId ?? undefined,
    balance: 0,
    valueDifference: 0,
    mismatchedBalancesCount: 0,
    hasMismatch: false,
    isDeactivated: false,
    isFavorite: false,
    isSyncing: false,
    isUnderMaintenance: false,
    canSync: false,
    syncDisabled: false,
  };
}

/** What an integration holds, also what has no picture. */
export const toAssetIcons = (assets: MigratedWidget['assets']): AssetAvatar[] =>
  assets.map(({ basketId, image, name, ticker }, index) => ({
    id: `${basketId}-${index}`,
    imageUrl: image?.url ?? '',
    alt: name || ticker,
  }));
