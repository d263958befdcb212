import type { Signal, WritableSignal } from '@angular/core';
import { effect } from '@angular/core';
import type { TableItemTab } from '@ui/table/item-tabs/table-item-tabs.component';

/**
 * Lets a current tab that the strip doesn't list give way to the first one. Until the tabs are known it may be on its
 * way: whoever opens a row by its mismatch lands on a tab that an answer has yet to bring.
 */
export function leaveUnlistedTab<Id extends string | number>(
  currentTab: WritableSignal<Id>,
  tabs: Signal<readonly TableItemTab<Id>[]>,
  areTabsKnown: Signal<boolean>,
): void {
  effect(() => {
    const [first, ...others] = tabs();
    if (first && areTabsKnown() && ![first, ...others].some(({ id }) => id === currentTab())) {
      currentTab.set(first.id);
    }
  });
}
