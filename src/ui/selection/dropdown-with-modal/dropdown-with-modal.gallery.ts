import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { Breakpoint } from '@core/vocabulary/layout';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DropdownWithModalComponent } from './dropdown-with-modal.component';

/** Sort choices for the component page of the development build. */
@Component({
  selector: 'app-gallery-dropdown-with-modal',
  imports: [DropdownWithModalComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer flex flex-wrap items-center gap-4 rounded-lg border p-4"
    >
      <ui-dropdown-with-modal
        class="sm:w-64"
        [items]="items"
        [value]="sort()"
        (selectedItem)="sort.set($event)"
      />
      <ui-dropdown-with-modal
        [items]="items"
        [value]="sort()"
        [mobileBreakPoint]="always"
        (selectedItem)="sort.set($event)"
      />
      <ui-dropdown-with-modal class="sm:w-64" value="new" [items]="items" [disabled]="true" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DropdownWithModalGalleryComponent {
  protected readonly always = Breakpoint.DesktopXl;
  protected readonly sort = signal('new');
  protected readonly items = [
    { value: 'new', label: 'Newest first', icon: DsIconType.SORT_DESCENDING },
    { value: 'old', label: 'Oldest first', icon: DsIconType.SORT_ASCENDING },
    { value: 'name', label: 'Name', icon: DsIconType.TEXT },
  ];
}
