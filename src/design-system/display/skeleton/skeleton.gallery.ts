/*
 * Shows the loading squares, each size with plain and with round corners, and then the loading
 * rectangles with one token for both width and height. A last rectangle spans the full width at
 * the default height.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsComponentCorner, DsComponentSize, DsComponentSizeExtended } from '@design-system/tokens/tokens';
import { DsLoadingRectangleComponent } from './loading-rectangle.component';
import { DsLoadingSquareComponent } from './loading-square.component';

/** Skeletons for the component page of the development build. */
@Component({
  selector: 'app-gallery-skeleton',
  imports: [DsLoadingRectangleComponent, DsLoadingSquareComponent],
  template: `
    <div class="flex flex-wrap items-center gap-4">
      @for (size of squares; track size) {
        <ds-loading-square [size]="size" />
        <ds-loading-square [size]="size" [corners]="Corner.Circle" />
      }
      @for (size of rectangles; track size) {
        <ds-loading-rectangle [width]="size" [height]="size" />
      }
      <ds-loading-rectangle [width]="Full.Full" />
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SkeletonGalleryComponent {
  protected readonly Corner = DsComponentCorner;
  protected readonly Full = DsComponentSizeExtended;
  /**
   * Just the sizes for which the square has classes.
   */
  protected readonly squares = [DsComponentSize.Small, DsComponentSize.Medium, DsComponentSize.Large];
  /**
   * Field initialisers run from top to bottom, so squares must stay declared above this line. The
   * result is five sizes; MediumLarge is not among them, as the rectangle has no height for it.
   */
  protected readonly rectangles = [...this.squares, DsComponentSize.SmallMedium, DsComponentSize.XLarge];
}
