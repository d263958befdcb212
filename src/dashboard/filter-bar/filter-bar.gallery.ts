import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { INTEGRATIONS_SORT_ITEMS, NFT_COLLECTIONS_SORT_ITEMS } from '../lists/sort-tables';
import type { DashboardFilter } from '../page/dashboard-tab';
import { DashboardFilterBarComponent } from './dashboard-filter-bar.component';

/** The filter bar of each tab, for the component page of the development build. */
@Component({
  selector: 'app-gallery-filter-bar',
  imports: [DashboardFilterBarComponent],
  template: `
    <div class="flex flex-col gap-4">
      <dashboard-filter-bar
        [showSyncButton]="true"
        [isSyncRunning]="isSyncing()"
        [sortItems]="integrations"
        [filter]="filter()"
        (filterChange)="filter.set($event)"
        (syncAll)="isSyncing.set(true)"
      />
      <dashboard-filter-bar [showSyncButton]="true" [isSyncRunning]="true" [sortItems]="integrations" />
      <dashboard-filter-bar
        [showErrorButton]="false"
        [showTemplateSwitch]="true"
        [sortItems]="collections"
        [filter]="filter()"
        (filterChange)="filter.set($event)"
      />
      <dashboard-filter-bar [showTemplateSwitch]="true" [loading]="true" [sortItems]="collections" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilterBarGalleryComponent {
  protected readonly integrations = INTEGRATIONS_SORT_ITEMS;
  protected readonly collections = NFT_COLLECTIONS_SORT_ITEMS;
  protected readonly filter = signal<DashboardFilter>({ isFavorite: true, isGalleryActive: true });
  protected readonly isSyncing = signal(false);
}
