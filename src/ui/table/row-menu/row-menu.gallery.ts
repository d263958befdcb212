/*
 * Shows a row menu for one fixed record and prints what the menu last emitted, starting from
 * 'nothing'. The menu is handed a function from record to entries, not a finished list.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import type { RowMenuEntry } from './row-menu.component';
import { RowMenuComponent } from './row-menu.component';

/** A menu made of data, for the component page of the development build. */
@Component({
  selector: 'app-gallery-row-menu',
  imports: [RowMenuComponent],
  template: `
    <div
      class="bg-qy-card-background border-qy-border-outer flex items-center justify-between rounded-lg border p-4"
    >
      Chosen: {{ chosen() }}
      <ui-row-menu [record]="{ isFavorite: true }" [entries]="getEntries" (choose)="chosen.set($event)" />
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowMenuGalleryComponent {
  protected readonly chosen = signal('nothing');

  /**
   * The bound record has isFavorite true, so edit gets isDisabled false; with false it would be
   * disabled, while delete ignores the record.
   */
  protected readonly getEntries = ({ isFavorite }: { isFavorite: boolean }): RowMenuEntry[] => [
    { id: 'edit', label: 'action.edit', icon: DsIconType.PENCIL, isDisabled: !isFavorite },
    { id: 'delete', label: 'action.delete', icon: DsIconType.TRASH },
  ];
}
