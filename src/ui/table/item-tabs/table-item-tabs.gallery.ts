/*
 * Shows two sets of tabs side by side, one with icons and one in plain text with projected content
 * after it. Both read and write the same signal, so a click in one set moves the marking in the
 * other as well.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { TableItemTabsComponent } from './table-item-tabs.component';

/** Tabs of list items for the component page of the development build. */
@Component({
  selector: 'app-gallery-table-item-tabs',
  imports: [TableItemTabsComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex flex-wrap gap-8 rounded-lg border p-4">
      <ui-table-item-tabs [tabs]="withIcons" [currentTab]="current()" (setTab)="current.set($event)" />
      <ui-table-item-tabs [tabs]="plain" [currentTab]="current()" (setTab)="current.set($event)">
        <span class="text-qy-theme-fg-gray-dark px-2 text-xs">Projected</span>
      </ui-table-item-tabs>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableItemTabsGalleryComponent {
  /**
   * Starts on 'a', which both sets contain. Choosing 'c', which only the first has, leaves the
   * second without a current tab.
   */
  protected readonly current = signal('a');
  protected readonly withIcons = [
    { id: 'a', label: 'Details', icon: DsIconType.LIST },
    { id: 'b', label: 'Ledger', icon: DsIconType.DATABASE, labelPostfix: '12' },
    { id: 'c', label: 'Cost basis', icon: DsIconType.CALCULATOR },
  ];
  /**
   * Without icons the labels stay on phones too, where the long one shows how a name is cut off.
   */
  protected readonly plain = [
    { id: 'a', label: 'Breakdown' },
    { id: 'b', label: 'A long name of a tab', labelPostfix: '(3)' },
  ];
}
