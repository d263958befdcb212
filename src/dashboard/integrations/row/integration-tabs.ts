import type { Integration } from '@core/records/integration';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';

/** A number is the id of one of the integration's wallets. */
export type IntegrationTab = DashboardTableItemTab | number;

/** The wallets beside the main one, which has the integration's own id. */
export const getFurtherWallets = ({ id, children = [] }: Integration) =>
  children.filter(child => child.id !== id);

export const getIntegrationTabs = (
  integration: Integration,
  mismatches: BalanceDetail | undefined,
  spam: BalanceDetail | undefined,
): TableItemTab<IntegrationTab>[] => [
  {
    id: DashboardTableItemTab.BREAKDOWN,
    label: integration.children?.length
      ? 'integrations.table.mainWalletTabLabel'
      : 'holding.item.menuTab.breakdown',
    icon: DsIconType.PIE_CHART,
  },
  ...getFurtherWallets(integration).map(({ id, name, product }) => ({
    id,
    label: product || name,
    icon: DsIconType.PIE_CHART,
  })),
  ...toCountedTab(
    DashboardTableItemTab.MISMATCHED_BALANCE,
    'holding.item.menuTab.mismatchedBalance',
    DsIconType.EXCLAMATION_TRIANGLE,
    mismatches,
    integration.hasMismatch,
  ),
  ...toCountedTab(DashboardTableItemTab.SPAM, 'holding.item.menuTab.spam', DsIconType.BAN, spam),
];

/** The integration may tell that a list has entries before the list does, or when that can't be loaded. */
const toCountedTab = (
  id: DashboardTableItemTab,
  label: string,
  icon: DsIconType,
  detail: BalanceDetail | undefined,
  isExpected = false,
): TableItemTab<IntegrationTab>[] => {
  if (detail?.itemsCount) return [{ id, label, icon, labelPostfix: `(${detail.itemsCount})` }];
  const isKnown = !!detail?.isLoaded && !detail.loading;
  return isExpected && !isKnown ? [{ id, label, icon }] : [];
};
