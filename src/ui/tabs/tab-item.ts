import type { DisabledState } from '@core/vocabulary/layout';
import type { DsIconType } from '@design-system/icons/ds-icon-type';

export type TabId = string | number;

export interface TabItem {
  id: TabId;
  /** A translation key, or a finished text. */
  label: string;
  icon?: DsIconType;
  /** Stands right after the label, such as a count; a translation key or a finished text. */
  labelPostfix?: string;
  postfixIcon?: DsIconType;
  /** A translation key. */
  badge?: string;
  /** While the tab is loading, a skeleton stands in for the postfix. */
  loadingPostfix?: boolean;
  /** Absent means enabled. */
  disabledState?: DisabledState;
}
