/*
 * Shows one table with rows nested three levels deep and one in its empty state. Rows and header
 * do not know each other: columns line up because each full row repeats the widths and alignments
 * of the headers in the same order. Nesting is also spelled out twice, once on the row and once on
 * its first cell, which draws the connector. Two signals hold the state that a click can change.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { SortingDirection } from '@core/vocabulary/sorting';
import { TableCellAlign, TableCellWidth } from '@ui/vocabulary/table';
import type { TableColumnHeader, TableSorting } from './table-column-header';
import { TableCustomCellComponent } from './table-custom-cell.component';
import { TableHeaderComponent } from './table-header.component';
import { TableRowComponent } from './table-row.component';
import { TableComponent } from './table.component';

/** Tables for the component page of the development build. */
@Component({
  selector: 'app-gallery-table',
  imports: [TableComponent, TableCustomCellComponent, TableHeaderComponent, TableRowComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer rounded-lg border border-solid">
      <ui-table>
        <ui-table-header [headers]="headers" [sorting]="sorting()" (changeSort)="sorting.set($event)" />
        <ui-table-row [open]="isOpen()" (rowClick)="isOpen.set(!isOpen())">
          <ui-table-custom-cell cells>Main wallet</ui-table-custom-cell>
          <ui-table-custom-cell cells [align]="Align.Right">1,234.00 €</ui-table-custom-cell>
          <ui-table-custom-cell cells [width]="Width.Small">3</ui-table-custom-cell>
          <div detail>
            @for (name of ['Ethereum', 'Solana']; track name) {
              <ui-table-row [level]="2" [open]="$first">
                <ui-table-custom-cell cells [level]="2">{{ name }}</ui-table-custom-cell>
                <ui-table-custom-cell cells [align]="Align.Right">617.00 €</ui-table-custom-cell>
                <ui-table-custom-cell cells [width]="Width.Small">1</ui-table-custom-cell>
                <div detail>
                  @for (token of ['ETH', 'USDC']; track token) {
                    <ui-table-row [level]="3" [clickable]="false">
                      <ui-table-custom-cell cells [level]="3">{{ token }}</ui-table-custom-cell>
                    </ui-table-row>
                  }
                </div>
              </ui-table-row>
            }
          </div>
        </ui-table-row>
        <ui-table-row>
          <ui-table-custom-cell cells isLoading />
          <ui-table-custom-cell cells isLoading />
          <ui-table-custom-cell cells [width]="Width.Small" />
        </ui-table-row>
      </ui-table>
    </div>
    <div class="bg-qy-card-background border-qy-border-outer rounded-lg border border-solid">
      <ui-table empty />
    </div>
  `,
  host: { class: 'flex flex-col gap-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableGalleryComponent {
  protected readonly Align = TableCellAlign;
  protected readonly Width = TableCellWidth;
  /**
   * Bound to the first row alone. The rows at level 2 take open from $first, so Ethereum stays
   * open and Solana closed whatever is clicked.
   */
  protected readonly isOpen = signal(true);
  /**
   * Each request from the header replaces this whole value, which moves the icon; the rows are
   * fixed markup and keep their places. From name ascending, a click on Integration gives name
   * descending, and one on Value then gives value descending.
   */
  protected readonly sorting = signal<TableSorting>({
    sortBy: 'name',
    direction: SortingDirection.ASCENDING,
  });
  /**
   * Align and width must match the cells below: Value is right-aligned like the amounts, and # is
   * small like the counts. Without a sortKey, # asks for nothing when clicked.
   */
  protected readonly headers: TableColumnHeader[] = [
    { displayName: 'Integration', sortKey: 'name' },
    { displayName: 'Value', sortKey: 'value', inverseSort: true, align: TableCellAlign.Right },
    { displayName: '#', width: TableCellWidth.Small },
  ];
}
