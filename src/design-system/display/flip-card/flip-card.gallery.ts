import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DsFlipCardComponent } from './flip-card.component';

/** Flip cards for the component page of the development build. */
@Component({
  selector: 'app-gallery-flip-card',
  imports: [DsFlipCardComponent],
  template: `
    <div class="flex flex-wrap gap-4">
      <ds-flip-card #card>
        <div front class="p-4">Front: tap to turn</div>
        <div back class="p-4"><button type="button" (click)="card.flipped.set(false)">Turn back</button></div>
      </ds-flip-card>
      <ds-flip-card [flipped]="true" widthClass="w-40">
        <div front class="p-4">Front</div>
        <div back class="p-4">Narrow, turned</div>
      </ds-flip-card>
    </div>
  `,
  host: { class: 'block rounded-lg border border-qy-border-outer bg-qy-card-background p-4' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FlipCardGalleryComponent {}
