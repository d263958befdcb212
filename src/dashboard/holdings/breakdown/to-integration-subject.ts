import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import type { DetailSubject } from '../../lists/detail-tables/detail-subject';

/** The integration, or group of them, that holds the asset. */
export const toIntegrationSubject = ({ widget }: AssetBalance): DetailSubject => ({
  name: widget?.name ?? '',
  image: widget?.img.url,
  tabId: DashboardHoldingTab.INTEGRATIONS,
});
