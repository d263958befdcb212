import type { DashboardHoldingTab } from '@core/navigation/navigation-routes';
import type { DsIconType } from '@design-system/icons/ds-icon-type';

/** What an entry of a row's details is about, and the tab of the dashboard where it has a row of its own. */
export interface DetailSubject {
  name: string;
  image?: string;
  /** In place of the picture. */
  icon?: DsIconType;
  /** A second name, such as that of a wallet within an exchange. */
  note?: string;
  tabId: DashboardHoldingTab;
  /** Finds it there, where the name wouldn't. */
  query?: string;
}
