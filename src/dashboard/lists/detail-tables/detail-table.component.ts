import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { TranslatePipe } from '@ngx-translate/core';

/** The columns that the head and the lines of a table share. The last one ends at its right edge. */
export const DETAIL_COLUMNS =
  'grid grid-cols-[minmax(170px,1.1fr)_minmax(0,1fr)_minmax(0,1fr)_minmax(0,1fr)] large-text:grid-cols-[repeat(4,minmax(min-content,1fr))] items-center gap-4';

/** The details of a row on wide windows: a head, and the projected lines once they are there. */
@Component({
  selector: 'dashboard-detail-table',
  imports: [DsLoadingRectangleComponent, TranslatePipe],
  template: `
    <div class="text-qy-theme-fg-gray-dark border-qy-border-inner border-b pb-2 text-xs" [class]="columns">
      @for (key of header(); track key) {
        <span class="nth-4:text-right">{{ key | translate }}</span>
      }
    </div>
    @if (isLoading()) {
      <div class="flex flex-col gap-3 pt-3">
        <ds-loading-rectangle [width]="Full" [height]="Size.SmallMedium" />
        <ds-loading-rectangle [width]="Full" [height]="Size.SmallMedium" />
      </div>
    } @else {
      <ng-content />
    }
  `,
  host: { class: 'block text-sm' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailTableComponent {
  /** The text keys of the columns. */
  readonly header = input.required<readonly string[]>();
  readonly isLoading = input(false, { transform: booleanAttribute });

  protected readonly columns = DETAIL_COLUMNS;
  protected readonly Full = DsComponentSizeExtended.Full;
  protected readonly Size = DsComponentSize;
}
