import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TableEmptyStateComponent } from './table-empty-state.component';

/** The frame of a table: its header and rows, or a picture while there is nothing to show. */
@Component({
  selector: 'ui-table',
  imports: [TableEmptyStateComponent],
  template: `
    @if (empty()) {
      <ui-table-empty-state />
    } @else {
      <ng-content />
    }
  `,
  host: { class: 'block w-full' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableComponent {
  readonly empty = input(false, { transform: booleanAttribute });
}
