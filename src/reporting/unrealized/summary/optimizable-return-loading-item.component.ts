import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { DsCardComponent } from '@design-system/display/card/card.component';
import { DsLoadingRectangleComponent } from '@design-system/display/skeleton/loading-rectangle.component';
import { DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';

/** Keeps the place of a category that loads. */
@Component({
  selector: 'optimization-optimizable-return-loading-item',
  imports: [DsCardComponent, DsLoadingRectangleComponent],
  template: `
    @if (isMobile()) {
      <ds-loading-rectangle [width]="Size.Medium" [height]="Size.Medium" />
      <ds-card shadowRawCssClasses="" paddingClass="px-3 py-1 divide-y divide-qy-border-outer">
        @for (place of isTaxFree() ? [1] : [1, 2, 3]; track place) {
          <div class="flex h-10 items-center justify-between">
            <ds-loading-rectangle [width]="Size.Large" [height]="Size.SmallMedium" />
            <ds-loading-rectangle [width]="Size.Medium" [height]="Size.SmallMedium" />
          </div>
        }
      </ds-card>
    } @else {
      <ds-loading-rectangle [width]="Size.XLarge" [height]="Size.SmallMedium" />
      <div class="mb-7 flex flex-col items-center gap-2">
        @if (!isTaxFree()) {
          <ds-loading-rectangle [width]="Size.XLarge" [height]="Size.Medium" />
        }
        <ds-loading-rectangle [width]="Full" [height]="Size.Medium" />
      </div>
    }
  `,
  host: { 'aria-hidden': 'true', '[class]': `'flex flex-col gap-2 ' + (isMobile() ? '' : 'py-3')` },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OptimizableReturnLoadingItemComponent {
  readonly isTaxFree = input(false);
  readonly isMobile = input(false);

  protected readonly Size = DsComponentSize;
  protected readonly Full = DsComponentSizeExtended.Full;
}
