/*
 * Three headings share two signals, the current key and its direction, and a click on one of them
 * updates both through sortBy.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { SortHeaderComponent } from './sort-header.component';

/** Column headings for the component page of the development build. */
@Component({
  selector: 'app-gallery-sort-header',
  imports: [SortHeaderComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer flex gap-6 rounded-lg border p-4">
      @for (key of ['Date', 'Incoming', 'Outgoing']; track key) {
        <ui-sort-header
          sortDir="DESC"
          [name]="key"
          [sortKey]="key"
          [currentSortKey]="current()"
          [currentSortDir]="direction()"
          (sortChange)="sortBy($event)"
        />
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SortHeaderGalleryComponent {
  protected readonly current = signal('Date');
  protected readonly direction = signal('ASC');

  protected sortBy(key: string): void {
    // Runs before the key is replaced, as it compares with the old one. From Date ASC, a click on
    // Date gives DESC and the next ASC; a move to Incoming starts at DESC.
    this.direction.update(direction => (key === this.current() && direction === 'DESC' ? 'ASC' : 'DESC'));
    this.current.set(key);
  }
}
