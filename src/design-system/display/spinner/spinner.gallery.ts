/*
 * Lays out loading spinners in one wrapping row so that their variants can be compared by eye.
 * Three loops in the template vary one input at a time, first the status, then the size, then the
 * color, and leave the others at the spinner's own defaults. Each status appears twice, once with
 * its name as projected text and once bare.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsComponentColor, DsComponentSize } from '@design-system/tokens/tokens';
import { DsLoadingSpinnerComponent } from './loading-spinner.component';
import { DsSpinnerStatus } from './spinner-status';

/** Spinners for the component page of the development build. */
@Component({
  selector: 'app-gallery-spinner',
  imports: [DsLoadingSpinnerComponent],
  template: `
    <div class="flex flex-wrap gap-4">
      @for (status of statuses; track status) {
        <ds-loading-spinner [status]="status">{{ status }}</ds-loading-spinner>
        <ds-loading-spinner [status]="status" />
      }
      @for (size of sizes; track size) {
        <ds-loading-spinner [size]="size">{{ size }}</ds-loading-spinner>
      }
      @for (color of colors; track color) {
        <ds-loading-spinner [color]="color">{{ color }}</ds-loading-spinner>
      }
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SpinnerGalleryComponent {
  /**
   * The values come in the order of declaration: Loading, Complete, Error.
   */
  protected readonly statuses = Object.values(DsSpinnerStatus);
  /**
   * Listed by hand, so a size added to the enum does not turn up here by itself, unlike a status
   * or a color.
   */
  protected readonly sizes = [
    DsComponentSize.Small,
    DsComponentSize.Medium,
    DsComponentSize.Large,
    DsComponentSize.XLarge,
  ];
  protected readonly colors = Object.values(DsComponentColor);
}
