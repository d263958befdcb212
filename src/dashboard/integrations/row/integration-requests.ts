import type { AddIntegrationQueryParams } from '@core/navigation/add-integration-query-params';
import { NavigationRoutes } from '@core/navigation/navigation-routes';
import type { Integration } from '@core/records/integration';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { IntegrationSyncSidebarData } from '@data/store/global-store';
import { canCsvExchangeSetupApi } from './integration-menu';
import type { MismatchFixRequest } from './mismatch-fix-request';

/** Under these an integration's transactions are booked: a source of several wallets has one for each. */
export const getTransactionWidgetIds = ({ id, children }: Integration): number[] =>
  children?.length ? children.map(child => child.id) : [id];

/** Asks to mend all that doesn't match. */
export const toBulkFix = (integration: Integration): MismatchFixRequest => ({
  isBulkFix: true,
  summarizedDifferenceValue: integration.valueDifference,
  affectedAssetsCount: integration.mismatchedBalancesCount,
  widgetId: integration.id,
});

export function toSyncSidebarData(integration: Integration): IntegrationSyncSidebarData {
  const setUpApiForCsvExchange = canCsvExchangeSetupApi(integration);
  return {
    integration,
    prefilledType: setUpApiForCsvExchange ? SharedIntegrationType.EXCHANGE : undefined,
    setUpApiForCsvExchange,
    assetIcons: integration.assets?.map(({ assetId, name, ticker, image }) => ({
      id: assetId,
      alt: name || ticker,
      imageUrl: image,
    })),
  };
}

/** The page that adds files to an integration which the user keeps by hand. */
export function toUploadLink({ id, name, type, exchangeId }: Integration): {
  url: string;
  queryParams: AddIntegrationQueryParams;
} {
  const queryParams = { integrationId: String(id), integrationName: name };
  return type === SharedIntegrationType.EXCHANGE_MANUAL
    ? {
        url: NavigationRoutes.AddIntegrationExchange,
        queryParams: { exchangeId: exchangeId ? String(exchangeId) : undefined, ...queryParams },
      }
    : { url: NavigationRoutes.AddIntegrationManual, queryParams };
}
