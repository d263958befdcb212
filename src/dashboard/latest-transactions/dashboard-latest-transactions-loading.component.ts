import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize } from '@design-system/tokens/tokens';

/** Keeps the place of the latest transactions. */
@Component({
  selector: 'dashboard-latest-transactions-loading',
  imports: [DsLoadingRectangleComponent],
  template: `
    @for (row of rows; track row) {
      <div class="box-content flex h-11 items-center gap-3 py-2">
        <div class="flex flex-col gap-1">
          <ds-loading-rectangle rawCssClasses="w-[78px]" [width]="Size.Zero" [height]="Size.Small" />
          <ds-loading-rectangle rawCssClasses="w-[60px]" [width]="Size.Zero" [height]="Size.Small" />
        </div>
        <div class="ml-auto flex min-w-0 flex-col items-end gap-1">
          <ds-loading-rectangle rawCssClasses="w-[180px]" [width]="Size.Zero" [height]="Size.Small" />
          <ds-loading-rectangle rawCssClasses="w-[100px]" [width]="Size.Zero" [height]="Size.Small" />
        </div>
        <ds-loading-rectangle
          class="phablet:inline-block hidden"
          rawCssClasses="w-14 shrink-0"
          [width]="Size.Zero"
          [height]="Size.Large"
        />
      </div>
    }
  `,
  host: { class: 'block divide-y divide-qy-border-outer' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DashboardLatestTransactionsLoadingComponent {
  protected readonly Size = DsComponentSize;
  protected readonly rows = [1, 2, 3, 4];
}
