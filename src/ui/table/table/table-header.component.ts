/*
 * Draws one cell for each header and turns a click in it into a request for an order. The click
 * reaches sort, which compares the column with the sorting input and emits through changeSort. No
 * order is kept here: until the owner passes a new sorting back in, the icon stays and another
 * click repeats the same request.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { SortingDirection } from '@core/vocabulary/sorting';
import { DsIconType } from '@design-system/icons/ds-icon-type';
import { DsIconComponent } from '@design-system/icons/ds-icon.component';
import { DsComponentSize, DsComponentTypes } from '@design-system/tokens/tokens';
import { TableCellAlign, TableCellWidth } from '@ui/vocabulary/table';
import type { TableColumnHeader, TableSorting } from './table-column-header';
import { TableHeaderCellComponent } from './table-header-cell.component';

/** The titles of a table. It asks for another order; its owner sorts. */
@Component({
  selector: 'ui-table-header',
  imports: [DsIconComponent, NgTemplateOutlet, TableHeaderCellComponent],
  template: `
    @for (header of headers(); track $index) {
      <ui-table-header-cell
        [class.clickable]="header.sortKey"
        [class.cursor-pointer]="header.sortKey"
        [align]="header.align ?? Align.Left"
        [width]="header.width ?? Width.Dynamic"
        (cellClick)="sort(header)"
      >
        @if (header.templateRef; as template) {
          <ng-container [ngTemplateOutlet]="template" />
        } @else if (header.sortKey) {
          <!-- For the keyboard: the click itself counts anywhere in the cell. -->
          <button type="button" class="flex min-w-0 cursor-pointer items-center gap-2 -outline-offset-2">
            <span class="truncate">{{ header.displayName }}</span>
            @if (sorting()?.sortBy === header.sortKey) {
              <ds-icon [iconType]="getSortIcon(header)" [type]="Type.Secondary" [size]="Size.Small" />
            }
          </button>
        } @else {
          <span class="truncate">{{ header.displayName }}</span>
        }
      </ui-table-header-cell>
    }
  `,
  host: { class: 'flex h-14 items-center border-b border-solid border-qy-border-outer' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableHeaderComponent {
  readonly headers = input<readonly TableColumnHeader[]>([]);
  /**
   * Null or absent means that no column is current: no icon shows, and a click asks for the
   * natural direction of its column.
   */
  readonly sorting = input<TableSorting | null>();

  readonly changeSort = output<TableSorting>();

  protected readonly Align = TableCellAlign;
  protected readonly Width = TableCellWidth;
  protected readonly Type = DsComponentTypes;
  protected readonly Size = DsComponentSize;

  protected sort({ sortKey, inverseSort }: TableColumnHeader): void {
    // Cells without a sort key pass their clicks on too, so they are dropped here.
    if (!sortKey) return;
    const sorting = this.sorting();
    // The current column flips its direction; another one starts in its natural direction. Coming
    // from name, a column with inverseSort first asks for DESCENDING, then for ASCENDING. An
    // absent inverseSort is undefined and leads to ASCENDING.
    const isDescendingNext =
      sorting?.sortBy === sortKey ? sorting.direction !== SortingDirection.DESCENDING : inverseSort;
    this.changeSort.emit({
      sortBy: sortKey,
      direction: isDescendingNext ? SortingDirection.DESCENDING : SortingDirection.ASCENDING,
    });
  }

  protected getSortIcon({ inverseSort }: TableColumnHeader): DsIconType {
    const isDescending = this.sorting()?.direction === SortingDirection.DESCENDING;
    // The icon shows whether the order is the natural one, not the raw direction: descending with
    // inverseSort compares true with true and gives SORT_ASCENDING. The double negation is needed
    // because undefined would not equal false.
    return isDescending === !!inverseSort ? DsIconType.SORT_ASCENDING : DsIconType.SORT_DESCENDING;
  }
}
