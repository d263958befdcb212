/*
 * Projects a column title into a cell that takes size, alignment and clicks from
 * TableCellComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TableCellComponent } from './table-cell.component';

@Component({
  selector: 'ui-table-header-cell',
  template: '<ng-content />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableHeaderCellComponent extends TableCellComponent {}
