import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ExternalLinkComponent } from './external-link.component';

/** Links out of the app for the component page of the development build. */
@Component({
  selector: 'app-gallery-external-link',
  imports: [ExternalLinkComponent],
  template: `
    <div class="bg-qy-card-background flex flex-col gap-3 rounded-xl p-4">
      @for (color of ['lavender', 'blue', 'inherited']; track color) {
        <ui-external-link link="https://www.quillory.example" [color]="color" />
      }
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ExternalLinkGalleryComponent {}
