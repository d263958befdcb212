/*
 * Shows the tab strips in their main variants: on top of a card, with labels on mobile, floating,
 * disabled, inside a bordered card, and paginated. The first four strips share one current signal,
 * so a choice in one moves the highlight in the others that contain the same id. The strip of
 * states has a fixed current tab and no handler, and the paginated one keeps its own year.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DisabledState } from '@core/vocabulary/layout';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { PaginatedTabsComponent } from './paginated-tabs/paginated-tabs.component';
import type { TabId, TabItem } from './tab-item';
import { TabsComponent } from './tabs.component';

/** Tab strips for the component page of the development build. */
@Component({
  selector: 'app-gallery-tabs',
  imports: [PaginatedTabsComponent, TabsComponent],
  template: `
    <div>
      <ui-tabs [tabs]="tabs" [currentTabId]="current()" (selectTab)="current.set($event)" />
      <div
        class="bg-qy-card-background border-qy-theme-border-gray-lighter h-16 rounded-b-xl border border-solid"
      ></div>
    </div>
    <div>
      <ui-tabs
        isLabelShownOnMobile
        [tabs]="tabs.slice(0, 2)"
        [currentTabId]="current()"
        (selectTab)="current.set($event)"
      />
      <div
        class="bg-qy-card-background border-qy-theme-border-gray-lighter h-16 rounded-b-xl border border-solid"
      ></div>
    </div>
    <ui-tabs
      isFloating
      isLabelShownOnMobile
      [isIconShownOnMobile]="false"
      [tabs]="tabs.slice(0, 3)"
      [currentTabId]="current()"
      (selectTab)="current.set($event)"
    />
    <ui-tabs
      disabled
      isFloating
      isLabelShownOnMobile
      [tabs]="tabs.slice(0, 2)"
      [currentTabId]="current()"
      (selectTab)="current.set($event)"
    />
    <div class="bg-qy-card-background border-qy-border-outer overflow-hidden rounded-xl border border-solid">
      <ui-tabs
        hasBottomBorder
        isLabelShownOnMobile
        [hasOuterBorder]="false"
        [tabs]="states"
        [currentTabId]="2"
      />
      <div class="h-16"></div>
    </div>
    <div class="bg-qy-card-background border-qy-border-outer overflow-hidden rounded-xl border border-solid">
      <ui-paginated-tabs [tabs]="years" [(currentTabId)]="year" />
      <div class="h-16"></div>
    </div>
  `,
  host: { class: 'flex flex-col gap-6' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabsGalleryComponent {
  /**
   * Starts on the first tab, which every slice of the list below contains, so each of the four
   * strips opens with a visible current tab.
   */
  protected readonly current = signal<TabId>('holdings');
  /**
   * Strips show the first two, the first three or all four of these, so order matters: the third
   * has the lock as its postfix icon and appears only in the longer strips.
   */
  protected readonly tabs: TabItem[] = [
    { id: 'holdings', label: 'Holdings', icon: DsIconType.COLLECTION, labelPostfix: '(12)' },
    { id: 'nfts', label: 'NFTs', icon: DsIconType.PHOTOGRAPH, badge: 'New' },
    {
      id: 'mismatches',
      label: 'Mismatches',
      icon: DsIconType.EXCLAMATION,
      postfixIcon: DsIconType.LOCK_FILL,
    },
    { id: 'integrations', label: 'Integrations', icon: DsIconType.SERVER },
  ];
  /**
   * Bound both ways, so the paginated strip writes the chosen year straight back into this signal.
   * The start value must be one of the ids below.
   */
  protected readonly year = signal<TabId>(2021);
  /**
   * Twelve consecutive years, 2014 to 2025: index 0 gives 2014 and index 11 gives 2025. The ids
   * are numbers while the labels are strings.
   */
  protected readonly years: TabItem[] = Array.from({ length: 12 }, (_, index) => ({
    id: 2014 + index,
    label: String(2014 + index),
  }));
  /**
   * One tab for each state. The template fixes the current id at 2, the only tab here without a
   * disabled state. The last needs both loadingPostfix and the loading state to show a skeleton in
   * place of its postfix.
   */
  protected readonly states: TabItem[] = [
    { id: 1, label: 'Disabled', labelPostfix: '(3)', disabledState: DisabledState.DISABLED },
    { id: 2, label: 'Current' },
    {
      id: 3,
      label: 'Loading',
      labelPostfix: '(3)',
      loadingPostfix: true,
      disabledState: DisabledState.LOADING,
    },
  ];
}
