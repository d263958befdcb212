import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { DsButtonComponent } from '@design-system/display/button/button.component';
import { RowHeaderComponent } from './row-header.component';

/** A card that opens, for the component page of the development build. */
@Component({
  selector: 'app-gallery-row-header',
  imports: [DsButtonComponent, RowHeaderComponent],
  template: `
    <div class="bg-qy-card-background border-qy-border-outer rounded-lg border">
      <ui-row-header
        label="Bitcoin"
        class="flex! items-center justify-between rounded-lg p-4"
        [open]="isOpen()"
        (toggleRow)="isOpen.set(!isOpen())"
      >
        Bitcoin
        <ds-button (handleClick)="stars.set(stars() + 1)">Star {{ stars() }}</ds-button>
      </ui-row-header>
      @if (isOpen()) {
        <p class="border-qy-border-outer border-t p-4">Its details</p>
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RowHeaderGalleryComponent {
  protected readonly isOpen = signal(false);
  protected readonly stars = signal(0);
}
