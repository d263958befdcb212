/*
 * Maps a catalogue entry to the route and query parameters of the page that adds it. The entry's
 * kind picks the route, and its id goes along as text so that the page can find the entry again.
 * Onboarding and platform matter only for some kinds.
 */
import type { EnvironmentRecord } from '@core/environment/environment-record';
import type { AddIntegrationQueryParams } from '@core/navigation/add-integration-query-params';
import { AddIntegrationRoute, NavigationRoutes } from '@core/navigation/navigation-routes';
import { SharedIntegrationType } from '@core/vocabulary/integrations';
import type { IntegrationCatalogueEntry } from '../catalogue-entry';
import { toKind } from '../catalogue-entry';

/** Where a card leads: below the catalogue, or to an address of its own. */
export interface CardLink {
  link: string;
  queryParams?: AddIntegrationQueryParams;
}

/** The page that adds this source, opened on it. */
export function getCardLink(
  catalogueEntry: IntegrationCatalogueEntry,
  { isOnboarding, platform }: { isOnboarding: boolean; platform: EnvironmentRecord['platform'] },
): CardLink {
  const { kind, entry } = toKind(catalogueEntry);
  // Needed only for the tax tool and the spreadsheet, whose links are full addresses: migration
  // becomes /setup/integration/migration in onboarding. The other links are segments that stay
  // below the current catalogue.
  const setup = isOnboarding ? NavigationRoutes.Setup : '';
  // Has no default on purpose of the return type: a kind without a case would let the function end
  // without a link, which strict type checks reject.
  switch (kind) {
    case 'government':
      return {
        link: AddIntegrationRoute.GOVERNMENT_UPLOAD,
        queryParams: { governmentIntegrationId: String(entry.governmentIntegrationId) },
      };
    case 'blockchain':
      // An announced chain changes only the page, not the parameter: id 3 leads to
      // future-blockchain with blockchainId 3.
      return {
        link: entry.isComingSoon ? AddIntegrationRoute.FUTURE_BLOCKCHAIN : AddIntegrationRoute.BLOCKCHAIN,
        queryParams: { blockchainId: String(entry.blockchainId) },
      };
    case 'exchange':
      return {
        link: entry.isComingSoon ? AddIntegrationRoute.FUTURE_EXCHANGE : AddIntegrationRoute.EXCHANGE,
        queryParams: { exchangeId: String(entry.exchangeId) },
      };
    case 'taxTool':
      return { link: setup + NavigationRoutes.Migration, queryParams: { id: String(entry.id) } };
    case 'excel':
      return { link: setup + entry.internalLink };
    case 'walletGroup': {
      // Browser wallets are connected where their extension is; elsewhere people enter their addresses.
      const isConnected = entry.type === SharedIntegrationType.WEB_WALLET_GROUP && platform === 'web';
      // Both conditions have to hold. Fox opens on connect on the web and on manual on mobile, and
      // a manual wallet group opens on manual everywhere.
      const selectedTabId = isConnected ? 'connect' : 'manual';
      return {
        link: AddIntegrationRoute.WALLET,
        queryParams: { walletId: String(entry.id), name: entry.name, selectedTabId },
      };
    }
  }
}
