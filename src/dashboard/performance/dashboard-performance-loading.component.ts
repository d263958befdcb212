/*
 * Draws grey bars in place of labels and amounts while the figures are missing. The row height and
 * padding follow those of a figure's row, so the card hardly moves when the real rows arrive.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';

/** Keeps the place of the performance figures. */
@Component({
  selector: 'dashboard-performance-loading',
  imports: [DsLoadingRectangleComponent],
  template: `
    @for (row of rows; track row) {
      <div class="box-content flex h-11 items-center justify-between gap-4 py-2">
        <ds-loading-rectangle rawCssClasses="w-[200px]" [width]="Size.Zero" [height]="Size.Medium" />
        <ds-loading-rectangle rawCssClasses="w-[100px]" [width]="Size.Zero" [height]="Size.Medium" />
      </div>
    }
  `,
  host: { class: 'block divide-y divide-qy-border-outer' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardPerformanceLoadingComponent {
  protected readonly Size = DsComponentSize;
  /**
   * One entry for each row of the full list of figures; the distinct numbers only serve as track
   * keys.
   */
  protected readonly rows = [1, 2, 3, 4];
}
