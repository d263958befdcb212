/*
 * Switches between a skeleton and the projected content by the inherited isLoading. Content marked
 * [loading] replaces the default rectangle. The owner's content is created in both cases; the
 * switch decides which slot is rendered.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { TableCellComponent } from './table-cell.component';

/** A cell with any content, and a skeleton until that is there. */
@Component({
  selector: 'ui-table-custom-cell',
  imports: [DsLoadingRectangleComponent],
  template: `
    @if (isLoading()) {
      <ng-content select="[loading]">
        <ds-loading-rectangle [width]="FullWidth.Full" [height]="Size.Small" />
      </ng-content>
    } @else {
      <ng-content />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TableCustomCellComponent extends TableCellComponent {
  /**
   * Enums are held as fields because a template reaches members of its class.
   */
  protected readonly Size = DsComponentSize;
  protected readonly FullWidth = DsComponentSizeExtended;
}
