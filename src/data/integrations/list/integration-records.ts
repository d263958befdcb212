import { withNftIdentifier } from '@core/assets/asset-labels';
import { parseOptionalServerTime, parseServerTime } from '@core/dates/dates';
import { getAssetImage } from '@core/images/cdn-images';
import {
  NO_EXCHANGE,
  isIntegrationGroupType,
  resolveIntegrationType,
} from '@core/integrations/integration-type';
import type {
  Integration,
  IntegrationAsset,
  IntegrationDetail,
  IntegrationGroupItem,
  IntegrationListItem,
} from '@core/records/integration';
import type { SharedAssetType } from '@core/vocabulary/assets';
import type { SharedIntegrationType } from '@core/vocabulary/integrations';
import { toEnum } from '@core/vocabulary/to-enum';
import type * as wire from '@data/integrations/integrations.wire';
import type { Asset } from '@data/shared.wire';

export function mapIntegrationListItem(item: wire.Integration | wire.IntegrationGroup): IntegrationListItem {
  return isGroup(item) ? mapGroup(item) : mapIntegration(item);
}

const isGroup = (item: wire.Integration | wire.IntegrationGroup): item is wire.IntegrationGroup =>
  isIntegrationGroupType(item.type);

function mapGroup(group: wire.IntegrationGroup): IntegrationGroupItem {
  const widgets = (group.widgets ?? []).map(mapIntegration);
  return {
    id: group.id,
    name: group.name,
    type: toEnum<SharedIntegrationType>(group.type),
    groupTypeId: group.groupTypeId ?? undefined,
    image: { url: group.image, alttag: group.name },
    transactionCount: group.transactionCount,
    valueSynced: group.valueSynced,
    hasMismatch: group.hasMismatch,
    hasError: widgets.some(widget => widget.error),
    latestTransactionAt: parseOptionalServerTime(group.latestTransactionTimestamp),
    assets: group.assets?.map(mapIntegrationAsset),
    isFavorite: group.isFavorite,
    widgets,
  };
}

function mapIntegration(integration: wire.Integration): Integration {
  return {
    ...mapCommon(integration),
    isUnderMaintenance: integration.isUnderMaintenance,
    valueSynced: integration.valueSynced ?? undefined,
    exchangeId: integration.exchangeId ?? undefined,
    assets: integration.assets?.map(mapIntegrationAsset),
    lastImportAt: parseOptionalServerTime(integration.lastImportAt),
    mismatchedBalancesCount: integration.mismatchedBalancesCount,
    lastBalanceBlockHeight: integration.lastBalanceBlockHeight,
    lastTransactionBlockHeight: integration.lastTransactionBlockHeight,
    helpcenterId: integration.helpcenterId ?? undefined,
    children: integration.children ?? undefined,
  };
}

export function mapIntegrationDetail(detail: wire.IntegrationDetail): IntegrationDetail {
  const { exchangeId, ssoInfo } = detail;
  return {
    ...mapCommon(detail),
    exchangeId: exchangeId === NO_EXCHANGE ? undefined : (exchangeId ?? undefined),
    exchangeApiKey: detail.exchangeApiKey ?? undefined,
    exchangeApiSecret: detail.exchangeApiSecret ?? undefined,
    exchangeApiCustom: detail.exchangeApiCustom ?? undefined,
    exchangeApiPassphrase: detail.exchangeApiPassphrase ?? undefined,
    blockchainWalletAddress: detail.walletAddress ?? undefined,
    ssoInfo: ssoInfo
      ? {
          authExpiryDate: parseServerTime(ssoInfo.authExpiryDate),
          reauthLink: ssoInfo.reauthLink ?? undefined,
        }
      : undefined,
  };
}

/** What an entry of the list and the detail have in common. */
function mapCommon(integration: wire.Integration) {
  return {
    id: integration.id,
    createdAt: parseServerTime(integration.createdAt),
    name: integration.name,
    type: resolveIntegrationType(integration.type, integration.exchangeId),
    image: { url: integration.image, alttag: integration.name },
    error: integration.error ?? undefined,
    transactionCount: integration.transactionCount,
    balance: integration.valueSynced ?? 0,
    valueDifference: integration.valueDifference ?? 0,
    importFromDate: parseOptionalServerTime(integration.importFromDate),
    latestTransactionAt: parseOptionalServerTime(integration.latestTransactionTimestamp),
    balancesLastCrawledAt: parseOptionalServerTime(integration.balancesLastCrawledAt),
    transactionsLastCrawledAt: parseOptionalServerTime(integration.transactionsLastCrawledAt),
    blockchainId: integration.blockchainId ?? undefined,
    isSyncing: integration.isSyncing,
    canSync: integration.canSync,
    syncDisabled: integration.syncDisabled,
    hasMismatch: integration.hasMismatch,
    isFavorite: integration.isFavorite,
    explorerLinkWallet: integration.explorerLinkWallet ?? undefined,
    isDeactivated: integration.isDeactivated ?? false,
  };
}

function mapIntegrationAsset(asset: Asset): IntegrationAsset {
  const { id, basketId, ticker, name, basketType, image, identifier } = asset;
  return {
    assetId: id,
    basketId,
    ticker: withNftIdentifier(ticker, basketType, identifier),
    name: name ? withNftIdentifier(name, basketType, identifier) : undefined,
    type: toEnum<SharedAssetType>(basketType),
    image: getAssetImage(image, name || ticker, basketType).url,
  };
}
