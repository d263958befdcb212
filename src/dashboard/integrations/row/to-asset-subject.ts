import { withNftIdentifier } from '@core/assets/asset-labels';
import { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import type { AssetBalance } from '@data/balances/holdings/asset-balance';
import type { DetailSubject } from '../../lists/detail-tables/detail-subject';

/** The asset that an integration holds. */
export const toAssetSubject = ({ asset }: AssetBalance): DetailSubject => {
  const { name, ticker, type, identifier, image } = asset;
  return {
    name: name ? withNftIdentifier(name, type, identifier) : ticker,
    image,
    tabId: DashboardHoldingTab.HOLDINGS,
    query: name || ticker,
  };
};

/** The asset, with the wallet where it is: one integration can have several. */
export const toWalletAssetSubject = (balance: AssetBalance): DetailSubject => ({
  ...toAssetSubject(balance),
  note: balance.widget && 'product' in balance.widget ? balance.widget.product : undefined,
});
