import type { Integration } from '@core/records/integration';
import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import { DashboardTableItemTab } from '@data/dashboard/dashboard-tabs';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';
import { toCountedTab } from '../../lists/row-details/counted-tab';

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
  ...toCountedTab(MISMATCHES_TAB, mismatches, integration.hasMismatch),
  ...toCountedTab(SPAM_TAB, spam),
];

const MISMATCHES_TAB = {
  id: DashboardTableItemTab.MISMATCHED_BALANCE,
  label: 'holding.item.menuTab.mismatchedBalance',
  icon: DsIconType.EXCLAMATION_TRIANGLE,
};
const SPAM_TAB = {
  id: DashboardTableItemTab.SPAM,
  label: 'holding.item.menuTab.spam',
  icon: DsIconType.BAN,
};
