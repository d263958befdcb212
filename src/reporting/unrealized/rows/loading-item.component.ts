import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsLoadingSquareComponent } from '@design-system/display/skeleton/loading-square.component';
import { DsComponentSize } from '@design-system/tokens/tokens';
import { WIDE_ROW } from './row-columns';

/** Keeps the place of a row that loads. */
@Component({
  selector: 'optimization-loading-item',
  imports: [DsCardComponent, DsLoadingRectangleComponent, DsLoadingSquareComponent],
  template: `
    <ds-card shadowRawCssClasses="">
      @if (isMobile()) {
        <div class="flex min-h-14 items-center justify-between px-4">
          <ds-loading-square [size]="Size.Large" />
          <ds-loading-square [size]="Size.Large" />
        </div>
      } @else {
        <div class="min-h-14 px-4" [class]="wideRow">
          @for (place of [1, 2, 3, 4]; track place) {
            <ds-loading-rectangle [width]="Size.Large" [height]="Size.SmallMedium" />
          }
          <ds-loading-rectangle class="ml-auto" [width]="Size.XLarge" [height]="Size.SmallMedium" />
        </div>
      }
    </ds-card>
  `,
  host: { class: 'block', 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptimizationLoadingItemComponent {
  readonly isMobile = input(true);

  protected readonly Size = DsComponentSize;
  protected readonly wideRow = WIDE_ROW;
}
