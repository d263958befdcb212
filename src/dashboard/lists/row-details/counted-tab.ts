import type { BalanceDetail } from '@data/balances/holdings/balance-detail';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';

/**
 * The tab of a list that has entries, or none. The row may know (`isExpected`) that there are some before the list
 * does, or when that can't be loaded.
 */
export function toCountedTab<Id extends string | number>(
  tab: TableItemTab<Id>,
  detail: BalanceDetail | undefined,
  isExpected = false,
): TableItemTab<Id>[] {
  if (detail?.itemsCount) return [{ ...tab, labelPostfix: `(${detail.itemsCount})` }];
  const isKnown = !!detail?.isLoaded && !detail.loading;
  return isExpected && !isKnown ? [tab] : [];
}
